import { BigNumberUtil } from '../../src/framework/utils/BigNumberUtil';
import type { CmdPlayer } from '../../src/netProto/messages';
import { FRAGMENT, GoodsType, typeOf } from '../../src/script/ref/goodsTypes';
import type { Goods, GoodsList, PlayerProperty } from '../../src/script/ref/rows/goods';
import type { HeroQuality } from '../../src/script/ref/rows/heroes';
import type { Ornament } from '../../src/script/ref/rows/ornaments';
import { sumOf } from '../../src/script/ref/sumOf';
import { rowsOf } from '../tables';
import { powerOf } from './equipment';
import { heroes, putHero, UNREFINED } from './heroes';
import { rise } from './player/levels';
import { own } from './player/wardrobe';
import { keyed, lacking, Refusal } from './requests';
import type { Store } from './Store';
import { count as countDeed } from './tasks/deeds';
import { told } from './told';
import { count } from './trade/goals';

export { told };

// Goods that several features name
export const DIAMOND = 11;
export const GOLD = 12;
export const STAMINA = 15;
export const MERIT = 17;
export const MARCHING_ORDERS = 500_101;
export const GOLD_CHEST = 500_106;
export const RATIONS = 500_108;
/** An hour less of training, and of repairs. */
export const [DRILL_WHISTLE, REPAIR_KIT] = [500_203, 500_303];
export const WAR_DIARY = 500_402;
export const [TAVERN_TICKET, GOLDEN_TICKET, ELITE_TICKET, LIBRARY_TICKET] = [500_406, 500_407, 500_408, 500_416];
export const [EPIC_WILD_FRAGMENT, LEGENDARY_WILD_FRAGMENT] = [500_412, 500_413];
export const TORN_PAGES = 500_500;
export const [HORSESHOE, WINGED_HORSESHOE] = [501_003, 501_004];
export const SHIELD = 501_005;
export const [BOUQUET, ROSE] = [501_018, 501_019];
export const BLUEPRINT = 504_003;
export const MOVING_SCROLL = 504_006;
export const [WORKBENCH, CAMP_PERMIT] = [504_004, 504_005];
export const RELIC_KEY = 504_011;
export const [PARK_BOX, PALACE_BOX] = [504_013, 504_014];
export const SCHOLARS_CHEST = 504_017;
/** An hour less at the forge, and of research. */
export const [BELLOWS, STUDY_LAMP] = [504_022, 504_025];
export const [WHETSTONE, RUNE_DUST] = [504_038, 504_039];
export const FOOD_SACK = 504_040;
/** Both of level 1. */
export const [SOLDIER_ITEM, FLOWER_ITEM] = [510_001, 520_011];
/** Looks of cities. */
export const [ROSE_PALACE, BASTION] = [1_030_005, 1_030_006];

const properties = new Map(rowsOf<PlayerProperty>('playerProperty').map(({ id, key }) => [id, key as keyof CmdPlayer]));
const ornaments = new Map(rowsOf<Ornament>('ornament').map((ornament) => [ornament.id, ornament]));
/** How many fragments make a hero, by his quality. */
export const fragmentsOf = new Map(rowsOf<HeroQuality>('heroQuality').map((row) => [row.quality, row.resolveFragment]));

/** Changes what a player has some of, which his row has as a number or, where it grows large, as a text. */
export function addProperty(store: Store, key: keyof CmdPlayer, number: number): void {
  const before = store.get('CmdPlayer')?.[key];
  const after = BigNumberUtil.add(before, number);
  store.put('CmdPlayer', { [key]: typeof before === 'string' ? after : Number(after) });
  if (key === 'exp') rise(store);
}

type Counted = 'CmdItem' | 'CmdBook' | 'CmdFragment' | 'CmdSoldierCompoment' | 'CmdSundries';

/** How many a player has of an item, or of something else that is counted. */
export const held = (store: Store, refId: number, cache: Counted = 'CmdItem'): number =>
  store.get(cache, String(refId))?.number ?? 0;

const add = (store: Store, cache: Counted, { refId, number }: Goods): void =>
  void store.put(cache, { refId, number: held(store, refId, cache) + number }, refId);

const nextId = (rows: readonly { readonly id: number }[]): number => Math.max(0, ...rows.map(({ id }) => id)) + 1;

/** How each kind of goods reaches a player; all others are items. */
const GIVE: Partial<Record<GoodsType, (store: Store, goods: Goods) => void>> = {
  [GoodsType.property]: (store, { refId, number }) => addProperty(store, properties.get(refId)!, number),
  [GoodsType.skillBook]: (store, goods) => add(store, 'CmdBook', goods),
  [GoodsType.soldierCompoment]: (store, goods) => add(store, 'CmdSoldierCompoment', goods),
  [GoodsType.heroFragment]: (store, goods) => add(store, 'CmdFragment', goods),
  [GoodsType.ornamentFragment]: (store, goods) => add(store, 'CmdFragment', goods),
  [GoodsType.skillBookFragment]: (store, goods) => add(store, 'CmdFragment', goods),
  [GoodsType.sundries]: (store, goods) => add(store, 'CmdSundries', goods),
  [GoodsType.customItem](store, { refId }) {
    const id = nextId(store.rows('CmdProp'));
    store.put('CmdProp', { id, refId }, id);
  },
  [GoodsType.heroEquip](store, { refId }) {
    const id = nextId(store.rows('CmdEquip'));
    const piece = { id, refId, level: 0, levelUpAddPro: 0, heroId: 0, cmdEquipRefine: UNREFINED };
    store.put('CmdEquip', { ...piece, fightPower: powerOf(piece) }, id);
  },
  // A second one turns into something else
  [GoodsType.hero](store, { refId }) {
    if (!store.get('CmdHero', String(refId))) return putHero(store, refId);
    add(store, 'CmdFragment', { refId: refId + FRAGMENT, number: fragmentsOf.get(heroes.get(refId)!.quality)! });
  },
  [GoodsType.ornament](store, { refId }) {
    const ornament = ornaments.get(refId)!;
    if (store.get('CmdOrnament', String(refId))) return grant(store, ornament.repeatReward ?? []);
    own(store, ornament);
  },
};

export function grant(store: Store, goods: GoodsList): void {
  for (const each of goods) {
    const give = GIVE[typeOf(each.refId)];
    if (give) give(store, each);
    else add(store, 'CmdItem', each);
  }
}

/** Gives them to him at the same time. */
export function reward(store: Store, goods: GoodsList): ReturnType<typeof told> {
  grant(store, goods);
  return told(goods);
}

/** A list by ids and amounts. */
export const goods = (...list: readonly (readonly [refId: number, number: number])[]): Goods[] =>
  list.map(([refId, number]) => ({ refId, number }));

/** As often as a request asks for them. */
export function several(goods: GoodsList, count: number): Goods[] {
  if (count < 1) throw new Refusal(keyed('no_such'));
  return goods.map(({ number, refId }) => ({ refId, number: number * count }));
}

/** Takes items from a player, who must have them. */
export const takeItem = (store: Store, refId: number, number: number): void => take(store, 'CmdItem', refId, number);

/** The same for all that is counted. */
export function take(store: Store, cache: Counted, refId: number, number: number): void {
  if (number < 1 || held(store, refId, cache) < number) throw new Refusal(lacking(refId));
  add(store, cache, { refId, number: -number });
}

/** Where goods are counted with which something can be paid. */
const purseOf = (refId: number): Counted => (typeOf(refId) === GoodsType.sundries ? 'CmdSundries' : 'CmdItem');

/** Refuses what a player can't pay. */
export function checkPrice(store: Store, price: GoodsList): void {
  const player = store.get('CmdPlayer')!;
  for (const { refId, number } of sumOf(price)) {
    const key = properties.get(refId);
    const owned = key ? String(player[key]) : held(store, refId, purseOf(refId));
    if (number < 0 || !BigNumberUtil.isGreaterThanOrEqualTo(owned, number))
      throw new Refusal(refId === STAMINA ? keyed('no_stamina') : lacking(refId));
  }
}

/** Takes properties, items and sundries from a player, who must have all of them. */
export function pay(store: Store, price: GoodsList): void {
  checkPrice(store, price);
  for (const { refId, number } of sumOf(price)) {
    const key = properties.get(refId);
    if (key === 'diamond') {
      count(store, 'spent', number);
      countDeed(store, 'diamond_consume', number);
    }
    if (key) addProperty(store, key, -number);
    else take(store, purseOf(refId), refId, number);
  }
}

export const payDiamonds = (store: Store, number: number): void => pay(store, [{ refId: DIAMOND, number }]);
