import type { CmdLeagueTechInfo } from '../../../src/netProto/messages';
import type { LeagueTech, LeagueTechLevel } from '../../../src/script/ref/rows/league';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { Helper } from '../fights/captains';
import { MOST_MEMBERS } from '../people/leagues';
import type { Support } from '../player/support';
import { keyed, Refusal } from '../requests';
import { NO_STUDY } from './holdings';
import type { Holdings, Study } from './holdings';
import { closedTo } from '../../../src/script/ref/leagueGifts';
import { addTo } from '../../../src/script/utils/addTo';

export const technologies = new Map(rowsOf<LeagueTech>('leagueTech').map((row) => [row.id, row]));
const levels = new Map(rowsOf<LeagueTechLevel>('leagueTechLevel').map((row) => [`${row.id}_${row.level}`, row]));
const levelOf = (id: number, level: number): LeagueTechLevel => levels.get(`${id}_${level}`)!;

interface LeagueEffect {
  readonly type: number;
  readonly key: string;
  /** 0 for all soldiers. */
  readonly soldierType: number;
  /** Of soldiers, or 0 for what isn't about them. */
  readonly attribute: number;
}
const kinds = new Map(rowsOf<LeagueEffect>('leagueEffect').map((row) => [row.type, row]));

// Keys of effects that aren't about all soldiers everywhere
const MEMBERS = 'member_number';
const HOME = 'home_life_add';

/** Of attributes of soldiers. */
const ATTRIBUTE = 5;

const studyOf = ({ studies }: Holdings, id: number): Study => studies.get(id) ?? NO_STUDY;
const isRising = ({ end }: Study): boolean => end > 0;

/** Whether the league can give to it: it has what comes before it. */
const isOpen = (holdings: Holdings, { condition = [] }: LeagueTech): boolean =>
  condition.every(({ level, refId }) => studyOf(holdings, refId).level >= level);

/** A technology that members can give to. */
export function openStudy(holdings: Holdings, id: number): Study {
  const technology = technologies.get(id);
  if (!technology) throw new Refusal(keyed('no_such'));
  if (isOpen(holdings, technology)) return studyOf(holdings, id);
  const { level, refId } = technology.condition![0]!;
  throw new Refusal(keyed('need_tech', { fileName: 'leagueTech', key: refId }, level));
}

const isFull = (id: number, { exp, level }: Study): boolean =>
  level < technologies.get(id)!.levelLimit && exp >= levelOf(id, level).exp;

const closed = (id: number, study: Study) =>
  closedTo(technologies.get(id)!, studyInfo(id, study), levelOf(id, study.level).exp, now());

/** Brings it as far as it can go by now: what is full begins to rise, and what has risen for its time has a new level. */
export function advance(holdings: Holdings, id: number): Study {
  const study = studyOf(holdings, id);
  const { level } = study;
  if (isRising(study)) {
    if (study.end > now()) return study;
    holdings.studies.set(id, { ...study, level: level + 1, exp: 0, start: 0, end: 0 });
    strengths.delete(holdings);
  } else if (isFull(id, study)) holdings.studies.set(id, { ...study, start: now(), end: now() + levelOf(id, level).consumeTime });
  return studyOf(holdings, id);
}

/** Ends what has risen for its time. Answers the technologies with a new level. */
export function settle(holdings: Holdings): number[] {
  const ended = [...holdings.studies].filter(([, { end }]) => end && end <= now()).map(([id]) => id);
  for (const id of ended) advance(holdings, id);
  return ended;
}

/** Refuses gifts to what can't grow now. */
export function checkGrowing(holdings: Holdings, id: number): void {
  const reason = closed(id, openStudy(holdings, id));
  if (reason) throw new Refusal(keyed(reason === 'whole' ? 'max_level' : 'busy'));
}

/** Somebody has given to it. */
export function feed(holdings: Holdings, id: number): Study {
  const study = studyOf(holdings, id);
  const { exp, leagueTechExpPerTime } = levelOf(id, study.level);
  holdings.studies.set(id, { ...study, exp: Math.min(exp, study.exp + leagueTechExpPerTime) });
  return studyOf(holdings, id);
}

/** What made-up members give to: what is recommended, or else what comes first. */
export function wanted(holdings: Holdings): number | undefined {
  const growing = [...technologies.values()].filter(
    (technology) => isOpen(holdings, technology) && !closed(technology.id, studyOf(holdings, technology.id)),
  );
  return (growing.find(({ id }) => studyOf(holdings, id).isRecommended) ?? growing[0])?.id;
}

/** Of each kind one technology at most is recommended. */
export function recommend(holdings: Holdings, id: number): void {
  openStudy(holdings, id);
  const { type } = technologies.get(id)!;
  for (const each of technologies.values())
    if (each.type === type && (each.id === id || studyOf(holdings, each.id).isRecommended))
      holdings.studies.set(each.id, { ...studyOf(holdings, each.id), isRecommended: each.id === id });
}

export const studyInfo = (id: number, { end, exp, isRecommended, level, start }: Study): CmdLeagueTechInfo => ({
  techId: id,
  isRecommanded: isRecommended,
  curLevel: level,
  curExp: exp,
  levelUpStartTime: start,
  levelUpEndTime: end,
});

/** Those of a kind that the league has opened. */
export const listOf = (holdings: Holdings, kind: number): CmdLeagueTechInfo[] =>
  [...technologies.values()]
    .filter((technology) => technology.type === kind && isOpen(holdings, technology))
    .map(({ id }) => studyInfo(id, studyOf(holdings, id)));

// ---- What it brings ----

const leagueEffectsOf = (holdings: Holdings) =>
  [...holdings.studies].flatMap(([id, { level }]) =>
    (levelOf(id, level).leagueEffect ?? []).map(({ number, type }) => ({ number, kind: kinds.get(type)! })),
  );

export const mostMembersOf = (holdings: Holdings): number =>
  leagueEffectsOf(holdings).reduce((sum, { kind, number }) => sum + (kind.key === MEMBERS ? number : 0), MOST_MEMBERS);

/** Until a level changes. */
const strengths = new WeakMap<Holdings, Support>();

/** What all members have of it. */
export function strengthOf(holdings: Holdings): Support {
  const known = strengths.get(holdings);
  if (known) return known;
  const helps = new Map<number, number>();
  const helpsType = new Map<number, Map<number, number>>();
  const guarding = new Map<number, number>();
  const effects = [...holdings.studies].flatMap(([id, { level }]) => levelOf(id, level).effect ?? []);
  for (const { number, subType, type } of effects) if (type === ATTRIBUTE) addTo(helps, subType, number);
  for (const { kind, number } of leagueEffectsOf(holdings)) {
    const { attribute, key, soldierType } = kind;
    const own = helpsType.get(soldierType) ?? new Map<number, number>();
    if (soldierType) helpsType.set(soldierType, own);
    if (attribute) addTo(key === HOME ? guarding : soldierType ? own : helps, attribute, number);
  }
  const army: Helper = { helps, helpsType };
  const strength = { effects, army, guard: { helps: guarding } };
  strengths.set(holdings, strength);
  return strength;
}
