import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import { gifts } from './gifts';
import { waitingDraws } from './packs';
import { isOn, waitingChests, waitingToHang } from './tree';
import type { Reminders } from '../../reminders';

export const reminders: Reminders = {
  [CmdRemindType.activity_chrismas2020_sign]: gifts.waiting,
  [CmdRemindType.activity_chrismas2020_privilege]: (store) => (isOn(store) ? waitingDraws(store) : 0),
  [CmdRemindType.activity_chrismas2020_tree_dressup]: waitingToHang,
  [CmdRemindType.activity_chrismas2020_tree_reward]: waitingChests,
};
