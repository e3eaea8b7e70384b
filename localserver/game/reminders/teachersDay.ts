import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { waitingForFeathers, waitingSpells } from '../teachersDay/counters';
import { gifts } from '../teachersDay/gifts';
import { countChests } from '../teachersDay/jigsaw';
import { shop } from '../teachersDay/packs';

export const reminders: Reminders = {
  [CmdRemindType.activity_teachers_day_sign]: gifts.waiting,
  [CmdRemindType.activity_teachers_day_privilege]: shop.waiting,
  [CmdRemindType.activity_teachers_day_exchange]: waitingForFeathers,
  [CmdRemindType.activity_teachers_day_exchange_collect]: waitingSpells,
  [CmdRemindType.activity_teachers_day_task]: countChests,
};
