/*
 * Ties five Teachers' Day reminders to functions that count what waits in a player's store. Those
 * of gifts and shop are passed without their object, so they must work without its this.
 */
import { CmdRemindType } from '../../../../src/netProto/CmdInterface';
import type { Reminders } from '../../reminders';
import { waitingForFeathers, waitingSpells } from './counters';
import { gifts } from './gifts';
import { countChests } from './jigsaw';
import { shop } from './packs';

export const reminders: Reminders = {
  [CmdRemindType.activity_teachers_day_sign]: gifts.waiting,
  [CmdRemindType.activity_teachers_day_privilege]: shop.waiting,
  [CmdRemindType.activity_teachers_day_exchange]: waitingForFeathers,
  [CmdRemindType.activity_teachers_day_exchange_collect]: waitingSpells,
  [CmdRemindType.activity_teachers_day_task]: countChests,
};
