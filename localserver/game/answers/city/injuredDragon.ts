import { keyOf } from '../../city/buildings';
import { remove } from '../../city/removing';
import { payDiamonds, reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';

const KEY = 'shoushangdejulong';
const HELPED = 1;

/** The dragon that lies in each new city. Players who can't share the game can only pay for its bandages. */
export const answers: Handlers = {
  CmdShareSaveDargonInfoReqMsg: () => ({ status: 0 }),

  CmdShareSaveDargonTakeRewardReqMsg({ baseBuildingId, type }, { store }) {
    const dragon = store.get('CmdBaseBuilding', String(baseBuildingId));
    if (!dragon || keyOf(dragon) !== KEY || type === HELPED) throw new Refusal(keyed('no_such'));
    payDiamonds(store, settingOf('saveDragonConsume'));
    remove(store, [dragon]);
    return reward(store, settingOf('saveDragonReward'));
  },
};
