import { boughtToday } from '../../activities/chosenPacks';
import { magicStore } from '../../activities/magicCabin';
import type { Handlers } from '../../requests';

/** Activities that sell packs. */
export const answers: Handlers = {
  CmdActivitySelectGiftbagReqMsg: (_, { store }) => ({ tlCmdActivitySelectGiftbagRecharge: boughtToday(store) }),

  CmdActivityMagicCabinExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: magicStore.rows(store) }),
  CmdActivityMagicCabinExchangeReqMsg: ({ num, refId }, { store }) => magicStore.exchange(store, refId, num),
};
