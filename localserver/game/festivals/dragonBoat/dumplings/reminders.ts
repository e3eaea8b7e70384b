import { CmdRemindType } from '../../../../../src/netProto/CmdInterface';
import { signIns, waitingRecipes } from './trade';
import type { Reminders } from '../../../reminders';

export const reminders: Reminders = {
  [CmdRemindType.activity_dragon_boat_sign]: signIns.waiting,
  [CmdRemindType.activity_dragon_boat_exchage]: waitingRecipes,
};
