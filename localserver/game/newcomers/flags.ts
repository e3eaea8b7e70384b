import type { CmdGameActivity } from '../../../src/netProto/messages';
import { isRaided } from '../contests/dragonRaid';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { hasHeroGifts, mayStillSign } from './logins';
import { hasDayGifts, hasThanks } from './purchases';
import { hasBook, weekBook } from './tasks';
import { dayHere, WEEK } from './week';

/** What there is for a player because he is new here, and whether a dragon attacks him. */
export const welcomeFor = (store: Store): Partial<CmdGameActivity> => {
  const isNew = dayHere(store) <= WEEK;
  return {
    signin: mayStillSign(store),
    taskSevenDay: hasBook(store),
    noobRecharge: hasDayGifts(store),
    noobHero: hasHeroGifts(store),
    noobWelfare: hasThanks(store),
    noobCornucopia: isNew,
    taskHero: isNew,
    magicDragon: isRaided(store),
  };
};

interface Told {
  readonly welcome: string;
  readonly reminders: string;
}

/** What each client knows. */
const known = new WeakMap<Session, Told>();

/** Tells a player who is there what has ended, and what he can claim by now. */
export function tellNewcomer(session: Session): void {
  const { store } = session;
  const [cmdGameActivity, tlCmdTaskSevenDayRemind] = [welcomeFor(store), weekBook.reminders(store)];
  const told = { welcome: JSON.stringify(cmdGameActivity), reminders: JSON.stringify(tlCmdTaskSevenDayRemind) };
  const before = known.get(session);
  known.set(session, told);
  if (before?.welcome !== told.welcome) session.push('CmdGameActivityBroMsg', { cmdGameActivity });
  if (cmdGameActivity.taskSevenDay && before?.reminders !== told.reminders)
    session.push('CmdTaskSevenDayRemindBroMsg', { tlCmdTaskSevenDayRemind });
}
