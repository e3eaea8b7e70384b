import { keyOf } from '../../city/buildings';
import { remove } from '../../city/removing';
import { payDiamonds, reward } from '../../goods';
import { DRAGON, stateOfDragon } from '../../people/dragonHelp';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { settingOf } from '../../settings';

/** `type` of a reward for which a friend has done the work. */
const BY_FRIEND = 1;

/** The dragon that lies in each new city. Players who can't share the game can only pay for its bandages. */
export const answers: Handlers = {
  CmdShareSaveDargonInfoReqMsg: (_, { store }) => stateOfDragon(store),

  CmdShareSaveDargonTakeRewardReqMsg({ baseBuildingId, type }, { store }) {
    const dragon = store.get('CmdBaseBuilding', String(baseBuildingId));
    if (!dragon || keyOf(dragon) !== DRAGON || (type === BY_FRIEND && !stateOfDragon(store).status))
      throw new Refusal(keyed('no_such'));
    if (type !== BY_FRIEND) payDiamonds(store, settingOf('saveDragonConsume'));
    remove(store, [dragon]);
    return reward(store, settingOf('saveDragonReward'));
  },
};
