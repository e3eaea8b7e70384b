/*
 * Turns an id and a kind of goods into one common shape for display. `showGoods` picks the entry
 * of `SHOW` for the kind; most entries are made by `from`, which reads the row through
 * `Game.RefMgr` and yields undefined where there is none. Fragments have no rows of their own
 * here: their entries subtract `FRAGMENT`, show the whole thing and change a few fields. Last,
 * `showGoods` adds the id and the kinds, and fields of the entry win over its own.
 */
import { FW } from '../../framework/FW';
import { Game } from '../Game';
import { itemDesc } from './descriptions';
import type { GoodsRef, ShownGoods, ShownType } from './goodsRef';
import { FRAGMENT, GoodsType, type2Of } from './goodsTypes';
import { RefGame } from './RefGame';

export { FRAGMENT };

/** Pixels for each cell within which a finger meets what stands there. */
const TOUCHED = 38.4;
/**
 * For rows of ornaments that name no quality.
 */
const ORNAMENT_QUALITY = 5;

type Row<T extends ShownType> = GoodsRef<T>['refData'];
/**
 * `refId` is optional because most entries leave it to `showGoods`; one that sets it replaces the
 * id that was asked for.
 */
type Shown<T extends ShownType> = ShownGoods & { readonly refData: Row<T>; readonly refId?: number };

/**
 * The shorter side decides the distance: a range of 2 x 3 cells gives 38.4 * 2 = 76.8 pixels.
 */
function size([rangeX, rangeY]: readonly [number, number]): Pick<ShownGoods, 'rangeX' | 'rangeY' | 'rangeDistance'> {
  return { rangeX, rangeY, rangeDistance: TOUCHED * Math.min(rangeX, rangeY) };
}

/** Shows goods whose row is there. */
const from =
  <T extends ShownType>(rowOf: (id: number) => Row<T> | undefined, show: (row: Row<T>, id: number) => ShownGoods) =>
  (id: number): Shown<T> | undefined => {
    const refData = rowOf(id);
    // Without a row `show` never runs, so the functions passed to `from` may read their row
    // unchecked.
    return refData && { ...show(refData, id), refData };
  };

/**
 * Tables are looked up inside the functions, at each call, so this module can be loaded before
 * `Game.RefMgr` has them.
 */
const item = from<GoodsType.item>(
  (id) => Game.RefMgr.RefItem.getData(id),
  (row) => ({
    name: row.name,
    key: row.key,
    level: row.level,
    quality: row.quality,
    icon: RefGame.urlOf(row.icon),
    desc: itemDesc(row),
    isCustomNeedShowLevel: Game.RefMgr.RefItem.isLevelShown(row),
  }),
);

/**
 * The background comes from the hero's type and the skill from his book; if either row is missing,
 * the hero is still shown without it. `fragmentRefId` is the reverse of the subtraction in the
 * `heroFragment` entry.
 */
const hero = from<GoodsType.hero>(
  (id) => Game.RefMgr.RefHero.getData(id),
  (row, id) => ({
    name: row.name,
    quality: row.quality,
    icon: RefGame.urlOf(row.icon),
    battleicon: RefGame.urlOf(row.battleicon),
    image: RefGame.urlOf(row.image),
    imageBg: RefGame.urlOf(Game.RefMgr.RefHeroType.getData(row.type)?.professionBlack),
    desc: row.describe,
    skillRefId: Game.RefMgr.RefSkillBook.getData(row.book)?.skillRefId,
    fragmentRefId: id + FRAGMENT,
  }),
);

const skillBook = from<GoodsType.skillBook>(
  (id) => Game.RefMgr.RefSkillBook.getData(id),
  (row, id) => ({
    name: row.name,
    level: row.level,
    quality: 1,
    icon: RefGame.urlOf(row.icon),
    desc: row.describe,
    fragmentRefId: id + FRAGMENT,
    isCustomNeedShowLevel: row.level > 0,
  }),
);

/**
 * Head frames are drawn at half size, all other ornaments at full size.
 */
const ornament = from<GoodsType.ornament>(
  (id) => Game.RefMgr.RefOrnament.getData(id, true),
  (row) => ({
    name: row.name,
    quality: row.quality ?? ORNAMENT_QUALITY,
    icon: RefGame.urlOf(row.icon),
    desc: row.desc,
    iconScale: row.type === Game.RefMgr.RefOrnamentType.getData('headFrame')?.type ? 0.5 : 1,
  }),
);

export const partOf = ({ name }: { readonly name?: string | undefined }): string => FW.G_W('{0}碎片', name ?? '');

/**
 * The mapped type demands an entry for each `ShownType`, so a kind added there doesn't compile
 * until it is shown here.
 */
const SHOW: { readonly [T in ShownType]: (id: number) => Shown<T> | undefined } = {
  [GoodsType.property]: from(
    (id) => Game.RefMgr.RefPlayerProperty.getData(id),
    (row) => ({
      name: row.name,
      quality: row.quality,
      icon: RefGame.urlOf(row.icon),
      smallicon: RefGame.urlOf(row.smallicon),
      desc: row.describe,
    }),
  ),
  [GoodsType.building]: from(
    (id) => Game.RefMgr.RefBaseBuildingType.getData(id),
    (row) => ({
      name: row.name,
      key: row.key,
      quality: 1,
      icon: RefGame.urlOf(row.icon2[0]),
      desc: row.desc,
      showLv: row.showLv,
      ...size(row.range),
    }),
  ),
  [GoodsType.soldier]: from(
    (id) => Game.RefMgr.RefSoldier.getData(id),
    (row) => ({
      name: row.name,
      level: row.level,
      quality: 1,
      icon: RefGame.urlOf(row.icon),
      littleIcon: RefGame.urlOf(row.littleIcon),
      image: RefGame.urlOf(row.image),
      imageDef: RefGame.urlOf(row.imageDef),
      desc: row.description,
      isCustomNeedShowLevel: row.level > 0,
      ...size(row.range),
    }),
  ),
  [GoodsType.item]: item,
  [GoodsType.customItem]: item,
  [GoodsType.soldierCompoment]: from(
    (id) => Game.RefMgr.RefSoldierCompoment.getData(id),
    (row) => ({
      name: `${row.name} Lv.\u00a0${row.level}`,
      level: row.level,
      quality: row.quality,
      icon: RefGame.urlOf(row.icon),
      smallicon: RefGame.urlOf(row.smallicon),
      desc: row.desc,
      soldierType: row.soldierType,
      isCustomNeedShowLevel: true,
    }),
  ),
  [GoodsType.hero]: hero,
  // `refData` and the pictures stay those of the whole hero, and `fragmentRefId` comes out as the
  // id that was passed in.
  [GoodsType.heroFragment](id) {
    const whole = hero(id - FRAGMENT);
    return whole && { ...whole, name: partOf(whole), heroRefId: id - FRAGMENT, isSuiPian: true };
  },
  [GoodsType.skillBook]: skillBook,
  // The `refId` set here survives in `showGoods`, which spreads the entry after its own. The name
  // stays that of the book.
  [GoodsType.skillBookFragment](id) {
    const whole = skillBook(id - FRAGMENT);
    return whole && { ...whole, refId: id - FRAGMENT, skillBookRefId: id, isSuiPian: true };
  },
  [GoodsType.heroEquip]: from(
    (id) => Game.RefMgr.RefHeroEquip.getData(id),
    (row) => ({ name: row.name, quality: row.quality, icon: row.iconUrl || RefGame.urlOf(row.icon), desc: row.describe }),
  ),
  [GoodsType.sundries]: from(
    (id) => Game.RefMgr.RefSundries.getData(id),
    (row) => ({
      name: row.name,
      quality: row.quality,
      icon: RefGame.urlOf(row.icon),
      smallicon: RefGame.urlOf(row.smallicon || row.icon),
      desc: row.describe,
    }),
  ),
  [GoodsType.ornament]: ornament,
  // Clears the scale that `ornament` has set, so a fragment of a head frame isn't marked for half
  // size.
  [GoodsType.ornamentFragment](id) {
    const whole = ornament(id - FRAGMENT);
    return whole && { ...whole, name: partOf(whole), iconScale: undefined, isSuiPian: true };
  },
  [GoodsType.leagueProperty]: from(
    (id) => Game.RefMgr.RefLeagueProperty.getData(id),
    (row) => ({ name: row.name, quality: 5, icon: RefGame.urlOf(row.icon), desc: row.describe }),
  ),
};

export function showGoods(id: number, goodsType: GoodsType): GoodsRef | undefined {
  // Kinds without an entry end here, which is what makes the cast in the next line hold.
  if (!(goodsType in SHOW)) return undefined;
  const shown = SHOW[goodsType as ShownType](id);
  return shown && ({ refId: id, goodsType, goodsType2: type2Of(id), ...shown } as GoodsRef);
}
