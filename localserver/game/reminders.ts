import { CmdRemindType } from '../../src/netProto/CmdInterface';
import { now } from '../protocol';
import { findBuilding, infoOf } from './city/buildings';
import { newReports } from './mails';
import type { Store } from './Store';

const BANK = 'jinrongzhongxin';

/** How much waits for a player, by the kinds that have badges. */
const reminders = new Map<CmdRemindType, (store: Store) => number>([
  [CmdRemindType.mail_battle, newReports],
  [
    CmdRemindType.activity_funancial_reward,
    (store) => {
      const bank = findBuilding(store, BANK);
      return Number(!!bank && infoOf(store, bank, BANK).endTime <= now());
    },
  ],
]);

/** Tells a player what has begun or ceased to wait for him. */
export function remind(store: Store): void {
  for (const [cmdRemindType, count] of reminders) {
    const number = count(store);
    const known = store.get('CmdRemind', String(cmdRemindType))?.number ?? 0;
    if (number !== known) store.put('CmdRemind', { cmdRemindType, number }, cmdRemindType);
  }
}
