import { CmdActivityTypeEnum } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { ExporerMonsterId } from '../../model/ModelWorldExporer';
import { isSpringPartOpen } from '../../model/activity/springParts';
import type { GoodsList } from '../../ref/rows/goods';

export enum ExplorerShowType {
  enemy = 1,
  res,
  /** Beasts of events, with the behemoths. */
  f24k,
}

/** World types in the order in which they are offered. */
export const MONSTERS: readonly number[] = [201, 206, 207, 208];
export const FIELDS: readonly number[] = [301, 401, 501];

const { HALLOWEEN_GHOST, HONGHUANGJUSHOU, RUISHOULINMEN, XINNIANRUISHOU } = ExporerMonsterId;
export const BEASTS: readonly number[] = [HONGHUANGJUSHOU, XINNIANRUISHOU, RUISHOULINMEN, HALLOWEEN_GHOST];

/** Goods that lie on each kind of field. */
const HARVESTS: Readonly<Record<number, number>> = { 301: 12, 401: 13, 501: 14 };
const MOST_GOODS = 2;

/**
 * What to look for: a kind of thing on the map, or one that yields a property or some goods, and the page where it is offered.
 * Monsters drop gold as well, but fields have more of it.
 */
export function findKind(wanted: number): { readonly page: ExplorerShowType; readonly kind: number } | undefined {
  const { RefPlayerProperty, RefWorldTypeKey } = Game.RefMgr;
  const field = RefWorldTypeKey.getData(RefPlayerProperty.getData(wanted, false)?.key ?? '', false)?.id ?? wanted;
  if (FIELDS.includes(field)) return { page: ExplorerShowType.res, kind: field };
  if (BEASTS.includes(wanted)) return { page: ExplorerShowType.f24k, kind: wanted };
  const monster = MONSTERS.includes(wanted) ? wanted : findPrey(wanted);
  return monster === undefined ? undefined : { page: ExplorerShowType.enemy, kind: monster };
}

/** The weakest monster within the player's reach that drops some goods. */
function findPrey(refId: number): number | undefined {
  const { level: own = 1 } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? {};
  for (let level = 1; level <= own; level++)
    for (const type of MONSTERS) if (dropsOf(type, level).some((goods) => goods.refId === refId)) return type;
  return undefined;
}

const dropsOf = (type: number, level: number): GoodsList =>
  Game.RefMgr.RefJungleNpc.get({ type, level }, false)?.data.dropGoods ?? [];

/** Some of what the player gets there. */
export function yieldOf(kind: number): number[] {
  const drops = dropsOf(kind, 1).map(({ refId }) => refId);
  const harvest = HARVESTS[kind];
  return drops.length || !harvest ? drops.slice(0, MOST_GOODS) : [harvest];
}

// ---- Beasts ----

/** Those that are on the map now. */
export function findBeasts(): number[] {
  const { ModelActivity } = Game.ModelMgr;
  const beasts: number[] = [];
  if (ModelActivity.isActivityOpenByType(CmdActivityTypeEnum.halloween)) beasts.push(HALLOWEEN_GHOST);
  if (ModelActivity.isActivityOpenByType(CmdActivityTypeEnum.olbitherium)) beasts.push(RUISHOULINMEN);
  if (isSpringBeastThere()) beasts.push(XINNIANRUISHOU);
  return [...beasts, HONGHUANGJUSHOU];
}

/** It leaves some days after the spring festival has begun. */
export const isSpringBeastThere = (): boolean =>
  Game.ModelMgr.ModelActivity.isActivityOpenByType(CmdActivityTypeEnum.spring_festival) && isSpringPartOpen('quzhunianshou');

/** The steps of a beast, each with its lowest and its highest level. They are counted from 1. */
export function stepsOf(beast: number): (readonly [low: number, high: number])[] {
  const { RefHalloweenGhost, RefMythBenevolent, RefOlbitherium, RefPrimitiveMonster } = Game.RefMgr;
  const tables = {
    [HONGHUANGJUSHOU]: RefPrimitiveMonster,
    [XINNIANRUISHOU]: RefMythBenevolent,
    [RUISHOULINMEN]: RefOlbitherium,
    [HALLOWEEN_GHOST]: RefHalloweenGhost,
  };
  return (
    (tables[beast as ExporerMonsterId] as typeof RefPrimitiveMonster | undefined)?.getTlRef().map(({ data }) => data.level) ?? []
  );
}

const shownLevel = (beast: number): number => Game.ModelMgr.ModelWorldExporer.monsterExporerDefaultLevel[beast] ?? 0;

/** The highest step that shows itself. */
export const lastStep = (beast: number): number =>
  stepsOf(beast).findIndex(([low, high]) => low <= shownLevel(beast) && shownLevel(beast) <= high) + 1 || 1;

/** The step for which the player looked last, or the highest for which he is strong enough. */
export function firstStep(beast: number): number {
  const { ModelPlayer, ModelWorldExporer } = Game.ModelMgr;
  const level = Math.min(ModelPlayer.getCmdPlayer()?.level ?? 1, shownLevel(beast));
  const steps = stepsOf(beast);
  const beyond = steps.findIndex(([low]) => low > level);
  return ModelWorldExporer.lastCurrentF24kIndex[beast] ?? Math.max(1, beyond < 0 ? steps.length : beyond);
}
