import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import { canHangUp, waitingForAll, waitingForOwn } from './lanterns';
import { counter, signIns } from './trade';
import type { Reminders } from '../../reminders';
import { SWEET } from './goods';

export const reminders: Reminders = {
  [CmdRemindType.activity_halloween_sign]: signIns.waiting,
  [CmdRemindType.activity_halloween_exchange]: (store) => counter.countWaiting(store, SWEET),
  [CmdRemindType.activity_halloween_lamp]: canHangUp,
  [CmdRemindType.activity_halloween_lamp_player]: waitingForOwn,
  [CmdRemindType.activity_halloween_lamp_league]: waitingForAll,
};
