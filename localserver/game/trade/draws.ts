import { CmdDrawcardTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdDrawcardBase, CmdDrawcardElite, CmdDrawcardSkill, CmdDrawcardTypeValue } from '../../../src/netProto/messages';
import { broughtBy, ELITE_DRAWS, FREE_DRAWS, GIFT_POINTS, wholeOf } from '../../../src/script/model/hero/draws';
import type { Goods, GoodsList } from '../../../src/script/ref/rows/goods';
import type { DrawChance, Drawcard, DrawcardType } from '../../../src/script/ref/rows/heroes';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { pick } from './boxes';
import { daily, lasting } from '../daily';
import { DIAMOND, grant, pay } from '../goods';
import { heroes, skillBooks } from '../heroes';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { addTo } from '../../../src/script/utils/addTo';

const { common: COMMON, elite: ELITE, high: HIGH, skill: SKILL } = CmdDrawcardTypeEnum;

/** A ticket for each draw, or so many diamonds in its place. */
interface Price {
  readonly ticket: number;
  readonly diamonds: number;
  readonly times: number;
}

const draws = new Map(rowsOf<Drawcard & { pool: number }>('drawcard').map((draw) => [draw.id, draw]));
const kinds = new Map(rowsOf<DrawcardType & { gift: GoodsList }>('drawcardType').map((kind) => [kind.id, kind]));
const pools = rowsOf<{ id: number; goodsId: number }>('drawcardPool');
const chances = rowsOf<DrawChance>('drawcardPro');

// ---- What comes of a draw ----

const rarityOf = (whole: number): number | undefined => heroes.get(whole)?.quality ?? skillBooks.get(whole)?.rare;

/** Some heroes, and their books, can't be found before they have been offered for the first time. */
function isReleased(store: Store, whole: number): boolean {
  const hero = heroes.get(skillBooks.get(whole)?.heroRefId ?? whole);
  return !hero?.limitShow || (store.get('CmdHeroConfig', String(hero.id))?.time ?? Infinity) <= now();
}

function drawOne(store: Store, all: readonly DrawChance[], pool: readonly number[]): Goods {
  let left = Math.random() * all.reduce((sum, { proabaility }) => sum + proabaility, 0);
  const chance = all.find(({ proabaility }) => (left -= proabaility) < 0)!;
  const open = pool.filter((goods) => isReleased(store, wholeOf(goods)));
  const refId = pick(broughtBy(chance, open, rarityOf))!;
  const [least, most] = chance.number!;
  return { refId, number: least + Math.floor(Math.random() * (most - least + 1)) };
}

export function payDraws(store: Store, { diamonds, ticket, times }: Price): void {
  const tickets = Math.min(times, store.get('CmdItem', String(ticket))?.number ?? 0);
  const price = [
    { refId: ticket, number: tickets },
    { refId: DIAMOND, number: (times - tickets) * diamonds },
  ];
  pay(
    store,
    price.filter(({ number }) => number > 0),
  );
}

/** Gives a player what some draws of a kind bring. Heroes whom he has already reach him as fragments. */
export function drawGoods(store: Store, times: number, kind: number, pool: readonly number[], isFirst = false): GoodsList {
  const all = chances.filter(({ type }) => type === kind);
  const heroesOnly = all.filter(({ brings }) => brings === 'hero');
  const goods = Array.from({ length: times }, (_, i) => drawOne(store, isFirst && !i ? heroesOnly : all, pool));
  grant(store, goods);
  return goods;
}

// ---- What players have drawn ----

/** By kind. */
type Counts = Map<number, number>;

class Drawn {
  /** When each kind was last free, in seconds. */
  readonly free: Counts = new Map();
  /** Kinds of which there was a draw. */
  readonly known = new Set<number>();
  high = 0;
  gifts = 0;
}

const drawnBy = lasting(() => new Drawn());
const today = daily(() => ({ all: new Map() as Counts, free: new Map() as Counts }));

type FreeKind = keyof typeof FREE_DRAWS;

/** Whether the next draw of a kind costs nothing. There may be no more today. */
function isFree(store: Store, kind: FreeKind): boolean {
  const { all, free } = today(store);
  const { cdTime, limitTimes } = kinds.get(kind)!;
  const last = drawnBy(store).free.get(kind) ?? 0;
  return (all.get(kind) ?? 0) < limitTimes && (free.get(kind) ?? 0) < FREE_DRAWS[kind] && last + cdTime <= now();
}

/** Of how many kinds that is so. */
export const countFree = (store: Store, ...all: readonly FreeKind[]): number => all.filter((kind) => isFree(store, kind)).length;

export function draw(store: Store, id: number): { readonly kind: number; readonly goods: GoodsList } {
  const { itemConsume, pool, priceValue, times, type: kind } = draws.get(id) ?? refuse('no_such');
  const { all, free } = today(store);
  const drawn = drawnBy(store);
  const limit = kind === ELITE ? ELITE_DRAWS : kinds.get(kind)!.limitTimes;
  if ((all.get(kind) ?? 0) + times > limit) refuse('limit_today');
  if (times === 1 && kind in FREE_DRAWS && isFree(store, kind)) {
    addTo(free, kind, 1);
    drawn.free.set(kind, now());
  } else payDraws(store, { ticket: itemConsume[0]!.refId, diamonds: priceValue, times });
  addTo(all, kind, times);
  if (kind === HIGH) drawn.high += times;
  const isFirst = (kind === COMMON || kind === HIGH) && !drawn.known.has(kind);
  drawn.known.add(kind);
  const goods = drawGoods(
    store,
    times,
    kind,
    pools.filter((row) => row.id === pool).map(({ goodsId }) => goodsId),
    isFirst,
  );
  return { kind, goods };
}

/** What the points of high draws are exchanged for. */
export function claimGift(store: Store): GoodsList {
  const drawn = drawnBy(store);
  if (drawn.high - GIFT_POINTS * drawn.gifts < GIFT_POINTS) refuse('too_early');
  drawn.gifts++;
  const { gift } = kinds.get(HIGH)!;
  grant(store, gift);
  return gift;
}

const refuse = (key: string): never => {
  throw new Refusal(keyed(key));
};

// ---- What players are told of it ----

const listed = (counts: Counts): CmdDrawcardTypeValue[] =>
  [...counts].map(([cmdDrawcardTypeEnum, value]) => ({ cmdDrawcardTypeEnum, value }));

export function baseOf(store: Store): CmdDrawcardBase {
  const { free, gifts: highRewardTimes, high: highTotalTimes } = drawnBy(store);
  const { all, free: freeToday } = today(store);
  return {
    tlTypeTodayTimes: listed(all),
    tlTypeTodayFreeTimes: listed(freeToday),
    tlTypeFreeLastTime: listed(free),
    highTotalTimes,
    highRewardTimes,
  };
}

export const eliteOf = (store: Store): CmdDrawcardElite => ({ eliteTodayTimes: today(store).all.get(ELITE) ?? 0 });

export const skillOf = (store: Store): CmdDrawcardSkill => ({
  skillTodayTimes: today(store).all.get(SKILL) ?? 0,
  skillFreeTimes: today(store).free.get(SKILL) ?? 0,
  skillLastFreeTime: drawnBy(store).free.get(SKILL) ?? 0,
});
