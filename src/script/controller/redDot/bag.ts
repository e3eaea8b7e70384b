/*
 * Builds the badges for the tabs of the bag. Each entry is a factory that hands `RDBag`, or a
 * variant of it, the tab, the caches to read and the tests that decide which goods belong there.
 * Where a tab is split into pages, `isOnPage` matches goods to a page through their reference row.
 */
import { Game } from '../../Game';
import { GoodsType, typeOf } from '../../ref/goodsTypes';
import { ITEM_TYPE } from '../CtrlUtil';
import { RDBag, RDBagHeroEquip, RDBagSkillBook } from './RDBag';

/** The page of the skill books that serve any soldiers, or one hero alone. */
const OWN_BOOKS = 45;
/**
 * Types of books that also show on page 45, besides the page of their own number.
 */
const OWN_TYPES: readonly number[] = [4, 5];

/**
 * The tab is fixed at once, but the model is looked up only when a reference id is tested.
 */
const itemsOf = (tab: ITEM_TYPE) => (refId: number) => Game.ModelMgr.ModelItem.isHeldBy(tab, refId);
const isOf = (type: GoodsType) => (refId: number) => typeOf(refId) === type;

/** What lies in the bag, by its tabs. */
export const BAG = {
  RDBagSpecial: () =>
    new RDBag({
      tab: ITEM_TYPE.SPECIAL_ITEM,
      sources: [
        { cache: 'CmdItem', isHeld: itemsOf(ITEM_TYPE.SPECIAL_ITEM) },
        { cache: 'CmdProp', isHeld: itemsOf(ITEM_TYPE.SPECIAL_ITEM) },
        { cache: 'CmdFragment', isHeld: isOf(GoodsType.ornamentFragment), isQuiet: true },
      ],
    }),
  RDBagSoldier: () =>
    new RDBag({
      tab: ITEM_TYPE.SOLDIER_ITEM,
      isOldOnceUsed: true,
      sources: [{ cache: 'CmdItem', isHeld: itemsOf(ITEM_TYPE.SOLDIER_ITEM) }],
    }),
  RDBagBuild: () =>
    new RDBag({
      tab: ITEM_TYPE.BUILD_ITEM,
      sources: [{ cache: 'CmdItem', isHeld: itemsOf(ITEM_TYPE.BUILD_ITEM), hasSilent: true }],
    }),
  RDBagHero: () =>
    new RDBag({
      tab: ITEM_TYPE.HERO_ITEM,
      sources: [{ cache: 'CmdFragment', isHeld: isOf(GoodsType.heroFragment) }],
      // This tab makes no difference between pages, so a fragment that passed `isHeld` counts on
      // whichever page asks.
      isOnPage: () => true,
    }),
  RDBagSkillBook: () =>
    new RDBagSkillBook({
      tab: ITEM_TYPE.SKILL_BOOK,
      sources: [{ cache: 'CmdBook', hasSilent: true }],
      isOnPage(refId, page) {
        // A book without a row gets type 0, so it can match no page but 0.
        const type = Game.RefMgr.RefSkillBook.getData(refId, false)?.type ?? 0;
        // A book of type 4 is on page 4 by the first test and on page 45 by the second; one of
        // type 3 is on page 3 alone.
        return type === page || (page === OWN_BOOKS && OWN_TYPES.includes(type));
      },
    }),
  RDBagStrengthen: () =>
    new RDBag({
      tab: ITEM_TYPE.STRENGTHEN_ITEM,
      sources: [{ cache: 'CmdSoldierCompoment', hasSilent: true }],
      // Without a row the left side is undefined, which equals no page number, so the component is
      // left out.
      isOnPage: (refId, page) => Game.RefMgr.RefSoldierCompoment.getData(refId, false)?.soldierType === page,
    }),
  RDBagHeroEquip: () =>
    new RDBagHeroEquip({
      tab: ITEM_TYPE.HERO_EQUIP,
      sources: [{ cache: 'CmdEquip' }],
      isOnPage: (refId, page) => Game.RefMgr.RefHeroEquip.getData(refId, false)?.type === page,
    }),
};
