import { CmdRemindType } from '../../src/netProto/CmdInterface';
import type { Equip } from '../veteran';

/** Something goes on at every edge of his screen. */
export const equip: Equip = ({ store }) => {
  const reminders = [[CmdRemindType.mail_system, 2]] as const;
  for (const [cmdRemindType, number] of reminders) store.put('CmdRemind', { cmdRemindType, number }, cmdRemindType);
};
