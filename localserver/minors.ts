import type { CmdIdentityCard } from '../src/netProto/accounts';
import type { Account } from './accounts';
import { dayOf, HOUR, UTC } from './game/calendar';
import { now } from './protocol';

/** What the protection of minors goes by. */
export interface Protection {
  papers?: { readonly identity: string; readonly name: string; readonly birthTime: number };
  /** Of its day, when the account was last heard of, and for how long it has been played. All in seconds. */
  played: { readonly day: number; readonly heard: number; readonly time: number };
  /** Yuan of its month. */
  paid: { readonly month: string; readonly total: number };
}

/** Seconds after which an account that says nothing isn't played. */
const SILENCE = 90;

/** Weights of the digits, and the last sign by their sum. */
const WEIGHTS = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
const CHECKS = '10X98765432';

const protectionOf = (account: Account): Protection =>
  (account.protection ??= { played: { day: 0, heard: 0, time: 0 }, paid: { month: '', total: 0 } });

/** The birthday in the number of an identity card, in seconds; nothing if nobody can have that number. */
function birthIn(identity: string): number | undefined {
  const date = /^\d{6}(\d{4})(\d{2})(\d{2})\d{3}[\dX]$/.exec(identity)?.slice(1).join('-');
  const time = Date.parse(`${date}T00:00:00Z`);
  // Some calendars would go on with March after 30 February
  if (!date || Number.isNaN(time) || new Date(time).toISOString().slice(0, 10) !== date) return undefined;
  const sum = WEIGHTS.reduce((total, weight, i) => total + weight * Number(identity[i]), 0);
  const seconds = time / 1000 - UTC * HOUR;
  return identity.endsWith(CHECKS[sum % CHECKS.length]!) && seconds < now() ? seconds : undefined;
}

/** Answers whether the papers are right. Nobody becomes somebody else later. */
export function showPapers(account: Account, given: string, name: string): boolean {
  const protection = protectionOf(account);
  const identity = given.trim().toUpperCase();
  const birthTime = birthIn(identity);
  if (protection.papers || birthTime === undefined || !name.trim()) return false;
  protection.papers = { identity, name: name.trim(), birthTime };
  return true;
}

/** Whoever hasn't shown his papers has one without a number. */
export const cardOf = (account: Account): CmdIdentityCard => ({
  ...(protectionOf(account).papers ?? { identity: '', name: '', birthTime: 0 }),
  onlineTime: playedToday(account),
});

/** An account is played as long as something is heard of it. */
export function notePresence(account: Account): void {
  const protection = protectionOf(account);
  const { heard } = protection.played;
  const silence = now() - heard;
  protection.played = { day: dayOf(now()), heard: now(), time: playedToday(account) + (silence <= SILENCE ? silence : 0) };
}

export function playedToday(account: Account): number {
  const { day, time } = protectionOf(account).played;
  return day === dayOf(now()) ? time : 0;
}

const monthNow = (): string => new Date((now() + UTC * HOUR) * 1000).toISOString().slice(0, 7);

export function notePayment(account: Account, yuan: number): void {
  protectionOf(account).paid = { month: monthNow(), total: paidThisMonth(account) + yuan };
}

export function paidThisMonth(account: Account): number {
  const { month, total } = protectionOf(account).paid;
  return month === monthNow() ? total : 0;
}
