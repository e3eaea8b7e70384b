import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import type { Component, List } from '../../uikit';
import { tellGoods } from '../../script/controller/common/chances';
import type { Chance } from '../../script/controller/common/chances';
import { broughtBy } from '../../script/model/hero/draws';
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

/** The chances of a kind of draws. Below each group stands what there is of it in the pool. */
export function drawChances(kind: number, pool: readonly PoolRow[] = []): Chance[] {
  const { RefDrawcardPro, RefHero, RefSkillBook } = Game.RefMgr;
  const rarityOf = (id: number): number | undefined =>
    RefHero.getData(id, false)?.quality ?? RefSkillBook.getData(id, false)?.rare;
  const open = pool.filter(isKnown).map(({ goodsId }) => goodsId);
  return (RefDrawcardPro.get(kind) ?? []).flatMap(({ data }) => {
    const goods = broughtBy(data, open, rarityOf);
    const [least, most] = data.number ?? [1, 1];
    const nameOf = (id: number): string =>
      most > 1 ? tellGoods(id, least, most) : (Game.RefMgr.RefGoods.getRef(id)?.name ?? '');
    const each = data.proabaility / goods.length;
    return [{ ...data, isTitle: true }, ...goods.map((id) => ({ goodsName: nameOf(id), proabaility: each }))];
  });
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
