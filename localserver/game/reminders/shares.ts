import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { waitingGuests, waitsForShare } from '../people/sharing';
import type { Reminders } from '../reminders';

export const reminders: Reminders = {
  [CmdRemindType.activity_share]: (store) => Number(waitsForShare(store)) + waitingGuests(store),
};
