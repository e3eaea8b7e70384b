import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdFragment } from '../../netProto/messages';
import { ITEM_TYPE } from '../../script/controller/CtrlUtil';
import { Game } from '../../script/Game';
import { FOR_ALL, OWN } from '../../script/ref/books';
import { FRAGMENT, GoodsType, typeOf } from '../../script/ref/goodsTypes';
import { sortBy } from '../../script/utils/sortBy';
import type { Piece } from '../../script/view/goods/taps';

/** A row of any cache with something that lies in the bag. */
export interface Held {
  readonly refId: number;
  /** Only of things that can't be stacked. */
  readonly id?: number;
  readonly number?: number;
}

/** A place of a hero that the player has come to fill, with the piece that is there now. */
export interface Place {
  readonly heroId: number;
  /** Of equipment. */
  readonly type: number;
  readonly data?: Piece;
}

export interface Page {
  readonly type: number;
  readonly words: string;
}

/** The pages of fragments of heroes, and of the books that aren't for one kind of soldiers. */
const HEROES = 6;
const SUPPORT = 45;

/** Rarities of books, the first ones first; all others follow. */
const RARE = [2, 3];

/** Tabs with pages of their own. */
const PAGES: Partial<Record<ITEM_TYPE, () => readonly Page[]>> = {
  [ITEM_TYPE.SKILL_BOOK]: () => [
    { type: HEROES, words: FW.G_W('英雄碎片') },
    { type: 1, words: FW.G_W('陆军技能') },
    { type: 2, words: FW.G_W('器械技能') },
    { type: 3, words: FW.G_W('空军技能') },
    { type: SUPPORT, words: FW.G_W('专属辅助') },
  ],
  [ITEM_TYPE.STRENGTHEN_ITEM]: () => [
    { type: 1, words: FW.G_W('陆军') },
    { type: 2, words: FW.G_W('器械') },
    { type: 3, words: FW.G_W('空军') },
  ],
  [ITEM_TYPE.HERO_EQUIP]: () =>
    Game.RefMgr.RefHeroEquipType.getTlRef().map(({ data }) => ({ type: data.type, words: data.name })),
};

export const pagesOf = (tab: ITEM_TYPE): readonly Page[] => PAGES[tab]?.() ?? [];

/** What stands on a page of a tab, in its order. A piece that is to be replaced comes first. */
const SHELVES: Partial<Record<ITEM_TYPE, (page: number, worn?: Piece) => readonly Held[]>> = {
  [ITEM_TYPE.SPECIAL_ITEM]() {
    const { ModelItem } = Game.ModelMgr;
    return [
      ...ModelItem.getSortSoldierTlCmdItem(),
      ...ModelItem.getTlCmdPropSort(),
      ...ModelItem.getTlCmdItemByItemType(ITEM_TYPE.SPECIAL_ITEM),
      ...fragments(GoodsType.ornamentFragment),
    ];
  },
  [ITEM_TYPE.BUILD_ITEM]: () => Game.ModelMgr.ModelItem.getTlCmdItemByItemType(ITEM_TYPE.BUILD_ITEM),
  [ITEM_TYPE.HERO_EQUIP](page, worn) {
    const { ModelItem } = Game.ModelMgr;
    const former = worn && ModelItem.getCmdEquip(worn.id);
    const free = ModelItem.getHeroEquipItemNoUseByType(page);
    return former ? [former, ...free.filter(({ id }) => id !== former.id)] : free;
  },
  [ITEM_TYPE.SKILL_BOOK]: (page) =>
    page === HEROES ? sortBy(fragments(GoodsType.heroFragment), ({ refId }) => [refId]) : booksOf(page),
  [ITEM_TYPE.STRENGTHEN_ITEM]: (page) => Game.ModelMgr.ModelTech.getCmdSoldierCompomentList(page),
};

export const shelfOf = (tab: ITEM_TYPE, page: number, worn?: Piece): readonly Held[] => SHELVES[tab]?.(page, worn) ?? [];

/** Those of a kind that the player has. */
export const fragments = (type: GoodsType): CmdFragment[] =>
  (GameCacheMgr.instance.getValues('CmdFragment') ?? []).filter(({ number, refId }) => number > 0 && typeOf(refId) === type);

/** Books, then what others can be made of. */
function booksOf(page: number): Held[] {
  const { RefSkillBook } = Game.RefMgr;
  const types = page === SUPPORT ? [FOR_ALL, OWN] : [page];
  const sorted = <T extends Held>(rows: readonly T[], above: number): T[] => {
    const bookOf = ({ refId }: T) => RefSkillBook.getData(refId - above, false);
    const ofPage = rows.filter((row) => types.includes(bookOf(row)?.type ?? 0));
    return sortBy(ofPage, (row) => [(RARE.indexOf(bookOf(row)!.rare) + RARE.length + 1) % (RARE.length + 1), -row.refId]);
  };
  const books = (GameCacheMgr.instance.getValues('CmdBook') ?? []).filter(({ number }) => number > 0);
  return [...sorted(books, 0), ...sorted(fragments(GoodsType.skillBookFragment), FRAGMENT)];
}
