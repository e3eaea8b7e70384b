/*
 * Leads from a chosen building or soldier to its place in the city. The menu calls pass through
 * once, which refuses a repeat while the first still runs; place then finds a free cell and either
 * sends soldiers of an item at once or opens the menu and switches to the create state.
 * useSoldierItem gathers many cells first and sends them together.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { MainCity } from '../MainCity';
import { enumCreateBuildType } from '../system/createBuilding/enumCreateBuildType';

/** The ways to place something new. They ask the server, so a second tap may come too early. */
export class Creation {
  private readonly running = new Set<string>();

  constructor(protected readonly city: MainCity) {}

  /** One at a time of each kind. */
  private async once<R>(name: string, work: () => Promise<R>): Promise<R | false> {
    // Names are locked separately, so one kind of call doesn't hold up the other. A refused call
    // returns false without running its work.
    if (this.running.has(name)) {
      Game.showTipWait();
      this.city.warn(name);
      return false;
    }
    this.running.add(name);
    // The name is freed even when the work throws; otherwise that action would stay blocked for
    // good.
    try {
      return await work();
    } finally {
      this.running.delete(name);
    }
  }

  /** An entry of the list was tapped. True asks the caller to open the menu. */
  async logicForCreateBuildByMenu(
    refId: number,
    level: number,
    type: enumCreateBuildType,
    itemId?: number,
  ): Promise<boolean | undefined> {
    return this.once('logicForCreateBuildByMenu', async () =>
      this.city.createBuilding?.logicForCreateBuildByMenu(refId, level, type, itemId),
    );
  }

  /** Opens the menu; soldiers of an item are placed at once. */
  async showCreateBuildingMenu(
    refId: number,
    level: number,
    type = enumCreateBuildType.normal,
    itemId?: number,
  ): Promise<boolean> {
    // Written as a negation so that NaN is refused along with 0 and negative levels.
    if (!refId) this.city.error('refId null');
    else if (!(level >= 1)) this.city.error('level error');
    else return this.once('showCreateBuildingMenu', () => this.place(refId, level, type, itemId));
    return false;
  }

  private async place(refId: number, level: number, type: enumCreateBuildType, itemId?: number): Promise<boolean> {
    const { cells, createBuilding } = this.city;
    if (!createBuilding) return false;
    // An itemId counts as soldiers to send only with the type soldierItem; for other types it is
    // just passed on to the menu.
    const item = type === enumCreateBuildType.soldierItem ? itemId : undefined;
    if (createBuilding.comCreateBuildingMenu) createBuilding.removeCreateBuildingMenu();
    const isSoldier = !!item || Game.RefMgr.RefGoods.isBuildSoldier(refId);
    // Soldiers get a cell near the middle of the stage, everything else one from the other search.
    const cell = isSoldier ? cells.getStageCenterCanCreateBuildingGridPos(refId) : cells.getCanCreateBuildingGridPosByMin(refId);
    if (!cell) {
      Game.showTip(FW.G_W(item ? '没有可以放置该士兵的空闲地块' : '已经没有空闲位置'));
      Game.CtrlMgr.CtrlBuildingBuild.keepPanelBuildingBuild();
      this.city.exitCreateBuilding();
      return false;
    }
    if (item) await createBuilding.sendProduceSoldier(cell.x, cell.y, item);
    else {
      createBuilding.createBuildingMenu(refId, level, cell.x, cell.y, type, itemId);
      this.city.switchToCreate();
    }
    return true;
  }

  /** Places as many soldiers of an item as there is room for. */
  async useSoldierItem(refId: number, itemId: number, count = 1): Promise<void> {
    const { cells, createBuilding, mainCityHelp } = this.city;
    if (!refId) this.city.error('refId null');
    if (!refId || !createBuilding) return;
    const places: { x: number; y: number }[] = [];
    try {
      // Each cell found is reserved as a temporary building, so the next search can't return it
      // again. With a count of 5 and room for 3, the loop stops after three places.
      while (places.length < count) {
        const cell = cells.getStageCenterCanCreateBuildingGridPos(refId);
        if (!cell) break;
        const { x, y } = cell;
        places.push({ x, y });
        mainCityHelp.pushTempBaseBuild({ refId, x, y });
      }
      // The full count is sent next to the places, which may be fewer or none.
      await createBuilding.sendProduceSoldierBatch(places, itemId, count);
    } finally {
      // The reservations go even if the request fails, or these cells would stay taken.
      mainCityHelp.clearTempBaseBuild();
    }
  }

  async removePanelBuildingBuild(): Promise<void> {
    await Game.CtrlMgr.CtrlBuildingBuild.removePanelBuildingBuild();
    this.city.cells.forgetLast();
  }
}
