import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { login, thanks } from '../trade/presents';

export const reminders: Reminders = {
  [CmdRemindType.present_login]: login.countWaiting,
  [CmdRemindType.present_recharge]: thanks.countWaiting,
};
