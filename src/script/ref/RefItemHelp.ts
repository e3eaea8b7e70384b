import { BaseImpl } from '../../framework/base/BaseImpl';
import type { RefJson } from '../../framework/ref/RefJson';
import { Game } from '../Game';
import type { Item } from './rows/goods';

/** Items, which stand in several tables. */
export class RefItemHelp extends BaseImpl {
  static override readonly __cname: string = 'RefItemHelp';

  private readonly byBuilding = new Map<number, readonly Item[]>();

  get(id: number, warn = true): RefJson<Item> | undefined {
    const { RefItem3, RefItemBuilding, RefItemDaoJu, RefItemProp, RefItemSoldier } = Game.RefMgr;
    for (const table of [RefItemDaoJu, RefItemSoldier, RefItemBuilding, RefItem3]) {
      const row = table.get(id, false);
      if (row) return row;
    }
    return RefItemProp.get(id, warn);
  }

  getData(id: number, warn = true): Item | undefined {
    return this.get(id, warn)?.data;
  }

  isDaoJu(id: number): boolean {
    return !!Game.RefMgr.RefItemDaoJu.get(id, false);
  }

  /** Whether it grants soldiers. */
  isSoldier(id: number): boolean {
    return !!Game.RefMgr.RefItemSoldier.get(id, false);
  }

  /** Whether it grants a building. */
  isBuilding(id: number): boolean {
    return !!Game.RefMgr.RefItemBuilding.get(id, false);
  }

  /** Whether the level matters to who sees the item. */
  isLevelShown({ id }: Item): boolean {
    const building = this.getBuildRefIdByItemRefId(id);
    return this.isSoldier(id) || (!!building && !!Game.RefMgr.RefBaseBuildingType.getData(building, false)?.showLv);
  }

  /** The building that an item grants. */
  getBuildRefIdByItemRefId(id: number): number | undefined {
    return Game.RefMgr.RefItemBuilding.getData(id, false)?.effect?.[0]?.refId;
  }

  /** The items that grant a building. */
  getTlBuildRefItem(building: number): readonly Item[] {
    let items = this.byBuilding.get(building);
    if (!items) {
      const all = Game.RefMgr.RefItemBuilding.getTlRef().map(({ data }) => data);
      this.byBuilding.set(building, (items = all.filter(({ effect }) => effect?.[0]?.refId === building)));
    }
    return items;
  }
}
