import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import { ofWeek } from '../newcomers/cornucopia';
import { welcomeFor } from '../newcomers/flags';
import { heroGifts, signIn } from '../newcomers/logins';
import { dayGifts, thanks } from '../newcomers/purchases';
import { heroes, levels, parts } from '../newcomers/races';
import { heroBook, weekBook } from '../newcomers/tasks';
import type { Reminders } from '../reminders';
import type { Store } from '../Store';

/** Counts as long as there is a button for it. */
const during =
  (flag: keyof ReturnType<typeof welcomeFor>, count: (store: Store) => number) =>
  (store: Store): number =>
    welcomeFor(store)[flag] ? count(store) : 0;

export const reminders: Reminders = {
  [CmdRemindType.activity_taskSevenDay]: during('taskSevenDay', weekBook.waiting),
  [CmdRemindType.activity_signin]: during('signin', signIn.waiting),
  [CmdRemindType.noob_hero]: during('noobHero', heroGifts.waiting),
  [CmdRemindType.noob_recharge]: dayGifts.waiting,
  [CmdRemindType.noob_welfare]: thanks.waiting,
  [CmdRemindType.noob_cornucopia]: during('noobCornucopia', ofWeek.waiting),
  [CmdRemindType.task_Hero]: during('taskHero', heroBook.waiting),
  [CmdRemindType.rank_player_level]: levels.waiting,
  [CmdRemindType.rank_hero_fight_power]: heroes.waiting,
  [CmdRemindType.rank_soldier_compoment]: parts.waiting,
};
