import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import type { Component, List } from '../../uikit';
import { childOf, listOf, write } from '../../script/controller/common/rows/children';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';

/** Something that can be drawn. */
export interface PoolRow {
  readonly goodsId: number;
  readonly order?: number;
  readonly goodsName?: string;
}

interface Section {
  readonly title: string;
  readonly rows: readonly PoolRow[];
}

/** Some heroes, and their books, can't be found yet. */
function isKnown({ goodsId }: PoolRow): boolean {
  const { refData = {} } = Game.RefMgr.RefGoods.getRef(goodsId) ?? {};
  const { heroRefId, id, limitShow } = refData as { heroRefId?: number; id?: number; limitShow?: number };
  return Game.ModelMgr.ModelHeroLimitTimeRecruit.isHeroLimitAndHaveActivity(limitShow ? id : heroRefId);
}

/** What a preview shows, by its key. */
export function poolRows(key: string): PoolRow[] {
  const { RefDrawcardPool, RefDrawcardPoolShow } = Game.RefMgr;
  const pools = RefDrawcardPoolShow.getData(key)?.poolIds ?? [];
  const rows = pools.flatMap((id) => RefDrawcardPool.get(id) ?? []).map(({ data }) => data);
  return rows.filter(isKnown);
}

/** Those of some types of goods, type by type. */
export const ofTypes = (rows: readonly PoolRow[], ...types: readonly GoodsType[]): PoolRow[] =>
  types.flatMap((type) => rows.filter(({ goodsId }) => Game.RefMgr.RefGoods.getGoodsType(goodsId) === type));

/** Fills a view of the block `poolPreview`; `cells` names the list in its sections. */
export function showSections<A extends string>(caller: object, list: List<A>, cells: string, sections: readonly Section[]): void {
  list.revealsTapped = false;
  list.initVirtualList(caller, (_index, section: Component, { rows, title }: Section) => {
    write(section, '文本_标题', title);
    listOf(section, cells)!.initVirtualList(caller, renderCell)(rows);
  })(sections.filter(({ rows }) => rows.length));
}

function renderCell(_index: number, cell: Component, { goodsId, goodsName }: PoolRow): void {
  const goods = childOf(cell, '组件_通用_物品') as ViewGoodsItem;
  const { level, name = '' } = Game.RefMgr.RefGoods.getRef(goodsId) ?? {};
  goods.updateByRefId(goodsId);
  if (Game.RefMgr.RefGoods.getGoodsType(goodsId) === GoodsType.skillBook) goods.setLevel(level);
  write(cell, '组件_名字', goodsName ?? name);
}
