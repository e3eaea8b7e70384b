/*
 * Turns reference rows and the player's state into two kinds of entry: choices that can be placed
 * and camps that train soldiers. getChoices runs each building kind through choicesOf, which
 * yields nothing, one plain choice or one choice per held item, and then sorts the lot. campOf
 * joins a building's row with its kind, and getCamps does so for the soldier buildings. Nothing is
 * kept here, so entries show the state at the moment of the call.
 */
import type { CmdBaseBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { Id } from '../../model/city/rows';
import { MassType } from '../../model/ModelBaseMass';
import { Offer } from '../../ref/goodsTypes';
import type { BaseBuildingLevel, BaseBuildingType } from '../../ref/rows/town';
import { sortBy } from '../../utils/sortBy';
import { enumCreateBuildType } from '../mainCity/system/createBuilding/enumCreateBuildType';

/** Something that the player can place. */
export interface Choice {
  readonly kind: BaseBuildingType;
  /**
   * The item's own level, or 1 if it has none; without an item, the level that the player's
   * technology gives.
   */
  readonly level: number;
  readonly type: enumCreateBuildType;
  /** What it is placed from, and how many of that the player has. */
  readonly itemId?: number;
  /**
   * Above zero whenever it is set, since heldItems drops items that have run out.
   */
  readonly count?: number;
}

/** One of the player's buildings that train soldiers. */
export interface Camp {
  readonly kind: BaseBuildingType;
  readonly level: number;
  readonly row: CmdBaseBuilding;
}

/**
 * Both carry a kind and a level, which is all that levelRowOf needs.
 */
export type Entry = Choice | Camp;

/**
 * The order is the rank that rankOf returns: 0, 1, 2. A key that is not listed ranks -1 and so
 * sorts before these.
 */
const CAMPS = ['kongjunjidi', 'jixiegongchang', 'bingying'];

const isRelic = ({ key }: BaseBuildingType): boolean => key.includes('baozang_');

export const isOpen = ({ condition }: BaseBuildingType): boolean => Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(condition);

// ---- Building ----

function heldItems(kind: BaseBuildingType): Choice[] {
  const type = isRelic(kind) ? enumCreateBuildType.baozang : enumCreateBuildType.decorateItem;
  return Game.RefMgr.RefItem.getTlBuildRefItem(kind.id)
    .map(({ id, level = 1 }) => ({ kind, type, level, itemId: id, count: Game.ModelMgr.ModelItem.getCountByRefId(id) }))
    .filter(({ count }) => count > 0);
}

function choicesOf(kind: BaseBuildingType): Choice[] {
  const { buildListShowType: offer, id, massType } = kind;
  if (!offer || massType === MassType.fix_building) return [];
  if (!Game.ModelMgr.ModelBaseBuilding.isCanBuildByRef(kind)) return [];
  const held = offer === Offer.fromItems || offer === Offer.decoration ? heldItems(kind) : [];
  // Held items replace the plain choice. A decoration with items counted 3 and 0 gives one choice
  // with count 3; with none held it falls through to a plain one. A kind offered only from items
  // gives an empty list instead.
  if (offer === Offer.fromItems || held.length) return held;
  const type = offer === Offer.decoration ? enumCreateBuildType.decorate : enumCreateBuildType.normal;
  return [{ kind, type, level: Game.ModelMgr.ModelTech.getBuildLevelByBuildRefId(id) }];
}

/** What the player can place already comes first: buildings, relics, decorations. */
export function getChoices(): Choice[] {
  const choices = Game.RefMgr.RefBaseBuildingType.getTlRef().flatMap(({ data }) => choicesOf(data));
  // Compared key by key, smaller first: an open building gives [0, 0, 1, id], an open relic [0, 1,
  // 0, id], an open decoration [0, 1, 1, id]. Locked kinds start with 1 and so follow all open
  // ones.
  return sortBy(choices, ({ kind }) => [
    Number(!isOpen(kind)),
    Number(isRelic(kind) || Game.RefMgr.RefGoods.isBuildDecorate(kind.id)),
    Number(!isRelic(kind)),
    kind.id,
  ]);
}

// ---- Recruiting ----

export const queueOf = ({ row }: Camp): number => Game.ModelMgr.ModelBaseBuilding.getBuildingSoldierCount(row.id);

export const levelRowOf = ({ kind: { id }, level }: Entry): BaseBuildingLevel | undefined =>
  Game.RefMgr.RefBaseBuildingLevel.getData({ id, level }, false);

export const rankOf = ({ kind }: Camp): number => CAMPS.indexOf(kind.key);

/**
 * Undefined when the building or the row of its kind is not found. The level is copied, so fetch a
 * camp anew rather than keep it.
 */
export function campOf(id: Id): Camp | undefined {
  const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id);
  const kind = row && Game.RefMgr.RefBaseBuildingType.getData(row.refId);
  return kind && { row, level: row.level, kind };
}

/** The best come first, and of equal ones those with the least to do. */
export function getCamps(): Camp[] {
  const camps = Game.ModelMgr.ModelBaseBuilding.getTlCmdSodlierBuilding().map(({ id }) => campOf(id)!);
  // Negated to put high levels first: level 5 gives -5 and precedes level 3 with -3.
  return sortBy(camps, (camp) => [-camp.level, rankOf(camp), queueOf(camp)]);
}
