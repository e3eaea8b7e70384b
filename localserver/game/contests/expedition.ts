import type { CmdExpeditionGiftbag, CmdExpeditionHero } from '../../../src/netProto/messages';
import { expeditionWorth, oneDecimal } from '../../../src/script/ref/expeditionWorth';
import type { ExpeditionCheckpoint } from '../../../src/script/ref/rows/contests';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { HeroStarConsume } from '../../../src/script/ref/rows/heroes';
import { sumOf } from '../../../src/script/ref/sumOf';
import { now } from '../../protocol';
import { rowsOf, settingsIn } from '../../tables';
import { dayOf, HOUR, mondayOf } from '../calendar';
import { findBuilding, infoOf, setInfo } from '../city/buildings';
import { daily, lasting } from '../daily';
import { heroes, skillBooks } from '../heroes';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { pick, randomFrom } from '../world/random';

/** The building that sends expeditions, and notes since when one gathers. */
const KEY = 'yaunzhengjidi';
export const HONOUR = 1_700_001;
const MINUTE = 60;

/** Seconds for which a pack is offered after a win. */
const OFFER = 2 * HOUR;

/** Places for heroes, from 1. */
const PLACES = 3;
const WEEK_HEROES = 3;

const config = settingsIn<{
  selectedHeroFpRate: number;
  minHangingTime: number;
  maxHangingTime: number;
  fastBattleRewardTime: number;
  fastBattleConsume: readonly number[];
}>('expeditionConfig');
export const { fastBattleConsume: PRICES, fastBattleRewardTime: FAST_TIME } = config;

export const checkpoints = rowsOf<ExpeditionCheckpoint>('expeditionCheckpoint');

/** Where the expedition of a role is. */
interface Expedition {
  /** Id of the last checkpoint that it has passed; 0 before the first. */
  passed: number;
  /** When it has done so; 0 before. */
  passedAt: number;
  heroes: readonly CmdExpeditionHero[];
  gifts: readonly CmdExpeditionGiftbag[];
}

export const expeditionOf = lasting((): Expedition => ({ passed: 0, passedAt: 0, heroes: [], gifts: [] }));

/** What a role has done there since midnight. */
export const todayOf = daily(() => ({ fastBattles: 0 }), 0);

// ---- Checkpoints ----

/** The one before a role; nothing once all are passed. */
export function currentOf(store: Store): ExpeditionCheckpoint | undefined {
  const { passed } = expeditionOf(store);
  return passed ? checkpoints.find(({ id }) => id === next(passed)) : checkpoints[0];
}

const next = (passed: number): number | undefined => checkpoints.find(({ id }) => id === passed)?.next;

/** A role has won its checkpoint. With the first win its expedition begins to gather. */
export function passCheckpoint(store: Store): ExpeditionCheckpoint {
  const own = expeditionOf(store);
  const won = currentOf(store);
  if (!won) throw new Refusal(keyed('max_level'));
  own.passed = won.id;
  own.passedAt = now();
  if (won.activeGiftBag) own.gifts = [...giftsOf(store), { checkPointId: won.id, endTime: now() + OFFER }];
  if (!startOf(store)) restart(store);
  return won;
}

/** Packs that are still offered. */
export const giftsOf = (store: Store): CmdExpeditionGiftbag[] =>
  expeditionOf(store).gifts.filter(({ endTime }) => endTime >= now());

/** The player has bought the pack that is this product. */
export function endOffer(store: Store, product: number): void {
  const { id } = checkpoints.find(({ activeGiftBag }) => activeGiftBag === product)!;
  expeditionOf(store).gifts = giftsOf(store).filter(({ checkPointId }) => checkPointId !== id);
}

// ---- Heroes ----

/** Who are worth more this week: the same for all. */
export function weekHeroes(): number[] {
  const random = randomFrom(mondayOf(dayOf(now())));
  const chosen = new Set<number>();
  while (chosen.size < WEEK_HEROES) chosen.add(pick([...heroes.keys()], random));
  return [...chosen];
}

/** Each must be the player's own, and has one place. */
export function choose(store: Store, chosen: readonly CmdExpeditionHero[]): readonly CmdExpeditionHero[] {
  const isOwn = ({ heroRefId, index }: CmdExpeditionHero): boolean =>
    !!store.get('CmdHero', String(heroRefId)) && index >= 1 && index <= PLACES;
  const isDouble = (key: keyof CmdExpeditionHero): boolean => new Set(chosen.map((each) => each[key])).size < chosen.length;
  if (!chosen.every(isOwn) || isDouble('heroRefId') || isDouble('index')) throw new Refusal(keyed('no_such'));
  return (expeditionOf(store).heroes = chosen);
}

const stars = new Map(rowsOf<HeroStarConsume>('heroStarConsume').map((row) => [`${row.quality} ${row.id}`, row.starNumber]));
const starWorth = new Map(
  rowsOf<{ quality: number; star: number; addFightPower: number }>('expeditionHeroQualityFp').map((row) => [
    `${row.quality} ${row.star}`,
    row.addFightPower,
  ]),
);
const bookWorth = new Map(
  rowsOf<{ level: number; addFightPower: number }>('expeditionHeroBookFp').map((row) => [row.level, row.addFightPower]),
);
const scale: Parameters<typeof expeditionWorth>[1] = {
  levels: rowsOf('expeditionHeroLevelFp'),
  ofStars: ({ quality, starRefId }) => starWorth.get(`${quality} ${stars.get(`${quality} ${starRefId}`)}`),
  ofBook: (refId) => bookWorth.get(skillBooks.get(refId)?.level ?? 0),
};

/** What the chosen heroes are worth together. */
function worthOf(store: Store): number {
  const loved = weekHeroes();
  return expeditionOf(store).heroes.reduce((sum, { heroRefId }) => {
    const hero = store.get('CmdHero', String(heroRefId));
    const bonus = loved.includes(heroRefId) ? config.selectedHeroFpRate : 0;
    return hero ? oneDecimal(sum + expeditionWorth(hero, scale, bonus)) : sum;
  }, 0);
}

// ---- What it gathers ----

const baseOf = (store: Store) => {
  const building = findBuilding(store, KEY);
  if (!building) throw new Refusal(keyed('closed'));
  return building;
};

/** Since when an expedition gathers; 0 before the first win. */
const startOf = (store: Store): number => infoOf(store, baseOf(store), KEY).startTime;

export const restart = (store: Store, startTime = now()): void => setInfo(store, baseOf(store), KEY, { startTime });

/** What it brings within some seconds, by the checkpoint before it or, at the end, the last one. */
export function lootOf(store: Store, seconds: number): GoodsList {
  const place = currentOf(store) ?? checkpoints.at(-1)!;
  const goods = worthOf(store) >= place.fightPower ? place.buffReward : place.hangingReward;
  const honour = { refId: HONOUR, number: Math.floor((place.honor * seconds) / MINUTE) };
  const others = goods.map(({ number, refId }) => ({ refId, number: Math.floor((number * seconds) / HOUR) }));
  return sumOf([honour, ...others]).filter(({ number }) => number > 0);
}

/** Ends a run and begins the next one. Answers for how many seconds it pays, and with what. */
export function collect(store: Store): { readonly countTime: number; readonly goods: GoodsList } {
  const start = startOf(store);
  if (!start) throw new Refusal(keyed('closed'));
  const elapsed = now() - start;
  // Clients may be a second ahead
  if (elapsed + 1 < config.minHangingTime) throw new Refusal(keyed('too_often'));
  const countTime = Math.min(elapsed, config.maxHangingTime);
  const goods = lootOf(store, countTime);
  restart(store);
  return { countTime, goods };
}
