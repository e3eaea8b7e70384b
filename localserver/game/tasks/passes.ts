import { CmdTaskStatusEnum } from '../../../src/netProto/CmdInterface';
import type { CmdTaskPlayerToken, CmdTaskTokenReward, CmdTaskTokenTake } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf } from '../calendar';
import { held, take as takeGoods } from '../goods';
import { sendLeftovers } from '../people/leftoverMails';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { challengesOf } from './challenges';
import type { Challenge } from './challenges';

const { TaskStatus_complete: WAITING, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: AHEAD } = CmdTaskStatusEnum;

/** Days. */
const SEASON = 30;
/** After these they are counted anew. */
const SEASONS = 12;
/** Of sundries: what challenges earn. */
export const CHALLENGE_POINTS = 1_700_002;

// Tracks, as requests name them
const LOW = 1;
const HIGH = 2;

interface Step {
  readonly id: number;
  readonly lowReward: GoodsList;
  readonly highReward: GoodsList;
}

const levels = rowsOf<Step & { readonly level: number }>('taskTokenReward');
const tiers = rowsOf<Step & { readonly point: number }>('taskPermitReward');
const { taskTokenLevelUpNeedCaptainPoint: perLevel } = settingsIn<{ taskTokenLevelUpNeedCaptainPoint: number }>('taskConfig');

/** What a player has of a ladder with a track for everybody and one for those who have paid. */
interface Pass {
  isBought: boolean;
  readonly taken: Set<string>;
}

const begin = (): Pass => ({ isBought: false, taken: new Set() });

const seasonOf = (store: Store) => store.note('season pass', () => ({ ...begin(), season: 0, points: 0 }));
const permitsOf = (store: Store) => store.note('permit', () => ({ ...begin(), season: seasonNow() }));

const seasonNow = (): number => Math.floor(dayOf(now()) / SEASON);

const levelAt = (points: number): number => Math.min(levels.length, Math.floor(points / perLevel));

/** What has been reached and not taken. */
const leftOf = ({ isBought, taken }: Pass, reached: readonly Step[]): GoodsList =>
  reached.flatMap(({ highReward, id, lowReward }) => [
    ...(taken.has(`${id} ${LOW}`) ? [] : lowReward),
    ...(!isBought || taken.has(`${id} ${HIGH}`) ? [] : highReward),
  ]);

/** Each season begins with nothing, and sends what is left of the last one. */
function tokenOf(store: Store) {
  const token = seasonOf(store);
  const season = seasonNow();
  if (token.season !== season) {
    const left = leftOf(
      token,
      levels.filter(({ level }) => level <= levelAt(token.points)),
    );
    Object.assign(token, begin(), { season, points: 0 });
    sendLeftovers(store, left);
  }
  return token;
}

const levelOf = (store: Store): number => levelAt(tokenOf(store).points);

const daysLeft = (): number => SEASON - (dayOf(now()) % SEASON);

export const tokenPlayer = (store: Store): CmdTaskPlayerToken => ({
  buy: tokenOf(store).isBought,
  leftDays: daysLeft(),
  period: (seasonNow() % SEASONS) + 1,
  totalLevel: levelOf(store),
  pointLevelTimes: 0,
  point: levelOf(store) < levels.length ? tokenOf(store).points % perLevel : 0,
});

const statusOf = ({ isBought, taken }: Pass, id: number, track: number, isReached: boolean): CmdTaskStatusEnum => {
  if (taken.has(`${id} ${track}`)) return TAKEN;
  return isReached && (track === LOW || isBought) ? WAITING : AHEAD;
};

const rowOf = (pass: Pass, id: number, isReached: boolean): CmdTaskTokenReward => ({
  refId: id,
  lowRewardCmdTaskStatusEnum: statusOf(pass, id, LOW, isReached),
  highRewardCmdTaskStatusEnum: statusOf(pass, id, HIGH, isReached),
});

export const tokenRows = (store: Store): CmdTaskTokenReward[] =>
  levels.map(({ id, level }) => rowOf(tokenOf(store), id, level <= levelOf(store)));

export const hasToken = (store: Store): boolean => tokenOf(store).isBought;

/** Whoever does the tasks of the army comes on. */
export function earnPoints(store: Store, points: number): void {
  tokenOf(store).points += points;
}

/** All or nothing: each must wait for the player, and is named once. */
function take(
  pass: Pass,
  steps: readonly Step[],
  rows: readonly CmdTaskTokenReward[],
  taken: readonly CmdTaskTokenTake[],
): GoodsList {
  const keys = new Set(taken.map(({ refId, type }) => `${refId} ${type}`));
  const isWaiting = taken.every(({ refId, type }) => {
    const row = rows.find((each) => each.refId === refId);
    return (type === LOW ? row?.lowRewardCmdTaskStatusEnum : row?.highRewardCmdTaskStatusEnum) === WAITING;
  });
  if (!taken.length || keys.size < taken.length || !isWaiting) throw new Refusal(keyed('no_such'));
  for (const key of keys) pass.taken.add(key);
  return taken.flatMap(({ refId, type }) => {
    const step = steps.find(({ id }) => id === refId)!;
    return type === LOW ? step.lowReward : step.highReward;
  });
}

export const takeToken = (store: Store, taken: readonly CmdTaskTokenTake[]): GoodsList =>
  take(tokenOf(store), levels, tokenRows(store), taken);

/** Whether the pass, or more of its levels, would bring the player anything. */
export const canBuyToken = (store: Store, kind: number): boolean =>
  kind === 1 ? !hasToken(store) : levelOf(store) < levels.length;

/** What has been paid for: the pass itself, or some of its levels. */
export function buyToken(store: Store, kind: number): void {
  if (kind === 1) tokenOf(store).isBought = true;
  else earnPoints(store, perLevel * (kind === 2 ? 1 : 5));
}

// ---- The permit, which counts the points of challenges ----

export const permitChallenges = challengesOf(rowsOf<Challenge>('taskPermit'));

/** Of the same seasons. */
function permitOf(store: Store): Pass {
  const permit = permitsOf(store);
  const season = seasonNow();
  if (permit.season !== season) {
    const points = held(store, CHALLENGE_POINTS, 'CmdSundries');
    const left = leftOf(
      permit,
      tiers.filter(({ point }) => point <= points),
    );
    Object.assign(permit, begin(), { season });
    if (points) takeGoods(store, 'CmdSundries', CHALLENGE_POINTS, points);
    sendLeftovers(store, left);
  }
  return permit;
}

export function permitRows(store: Store): CmdTaskTokenReward[] {
  const permit = permitOf(store);
  const points = held(store, CHALLENGE_POINTS, 'CmdSundries');
  return tiers.map(({ id, point }) => rowOf(permit, id, point <= points));
}

export const permitPlayer = (store: Store) => ({ buy: permitOf(store).isBought, leftDays: daysLeft() });

export const takePermit = (store: Store, taken: readonly CmdTaskTokenTake[]): GoodsList =>
  take(permitOf(store), tiers, permitRows(store), taken);

export const canBuyPermit = (store: Store): boolean => !permitOf(store).isBought;

export function buyPermit(store: Store): void {
  permitOf(store).isBought = true;
}

const waits = (rows: readonly CmdTaskTokenReward[]): number =>
  rows.filter((row) => row.lowRewardCmdTaskStatusEnum === WAITING || row.highRewardCmdTaskStatusEnum === WAITING).length;

export const waitingOfToken = (store: Store): number => waits(tokenRows(store));
export const waitingOfPermit = (store: Store): number => waits(permitRows(store));
