import { clock, tween } from '../../../../../engine';
import { FW } from '../../../../../framework/FW';
import type { CmdDecorateBuilding } from '../../../../../netProto/messages';
import type { Component } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { itemsToRaise } from '../../../../model/city/decorationLevels';
import { quietly } from '../../../../net/quietly';
import type { Item } from '../../../../ref/rows/goods';
import type { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { SystemMainCityBuilding } from './SystemMainCityBuilding';

const LASTING = 'ui://mainCity/组件_装饰操作菜单';
const TIMED = 'ui://mainCity/组件_装饰操作菜单2';
const RELIC = 'ui://mainCity/组件_宝藏操作菜单';

/** Milliseconds. */
const FLIGHT = 500;
const FLIGHT_SCALE = 0.5;
/** Milliseconds until the server is asked again to clear what it has refused to clear. */
const PAUSE = 10_000;

/** Small menus over decorations and relics, and the end of those that stand for a while. */
export class DecorationMenus {
  private menu: Component | undefined;
  private entity: EntityMainCityBuilding | undefined;
  /** When the server may be asked to clear a decoration, by its id. */
  private readonly asked = new Map<number, number>();

  constructor(private readonly system: SystemMainCityBuilding) {}

  // ---- The menu ----

  /** In each frame: the menu of the selected entity. */
  update(entityId: string | undefined): void {
    const entity = this.system.getEntity(entityId);
    if (entity !== this.entity) {
      this.destroy();
      this.entity = entity;
      this.menu = entity && this.open(entity);
      if (this.menu) this.system.getGCompont('buildingTopHandleFlag')!.addChild(this.menu);
    }
    if (entity) this.menu?.setXY(entity.com.x, entity.com.y);
  }

  get isOpen(): boolean {
    return !!this.menu;
  }

  destroy(): void {
    if (this.menu) FW.PackageMgr.returnToPool2(this.menu);
    this.menu = this.entity = undefined;
  }

  private open({ com, kind }: EntityMainCityBuilding): Component | undefined {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const { RefBaseBuildingType, RefGoods } = Game.RefMgr;
    if (kind === 'decorate')
      return RefBaseBuildingType.getData(com.refId)?.continueTime ? this.openTimed(com) : this.openLasting(com);
    return RefGoods.isBuildingBaozang(com.refId) && !ModelBaseBuilding.isBuildingDamageIng(com.id)
      ? this.openRelic(com)
      : undefined;
  }

  private openLasting(com: ComMainCityBuilding): Component | undefined {
    const menu = FW.PackageMgr.getOrCreateCom2(LASTING);
    if (!menu) return undefined;
    menu.tmc('删除').isOn = Game.RefMgr.isBuildCanDelete(com.refId);
    menu.tmc('合成').isOn = !!this.mergeCount(com);
    menu.tm('按钮_详情').setClick(this, this.showDetails, [com]);
    menu.tm('按钮_删除').setClick(this, () => this.clear(com.id));
    menu.tm('按钮_合成').setClick(this, () => this.raise(com));
    menu.tm('按钮_回收').setClick(this, () => this.recycle(com));
    return menu;
  }

  private async showDetails({ level, refId }: ComMainCityBuilding): Promise<void> {
    const { desc: describe, id, name } = Game.RefMgr.RefBaseBuildingType.getData(refId)!;
    // Floors stand in no catalogue
    const entry = Game.RefMgr.RefBuildingBook.getData(refId, false) ?? { id, name, describe, quality: 1 };
    await (await Game.CtrlMgr.getCtrlBox())?.showPanelTujianBuild(entry, level);
  }

  private openTimed(com: ComMainCityBuilding): Component | undefined {
    const menu = FW.PackageMgr.getOrCreateCom2(TIMED);
    if (!menu) return undefined;
    menu.tmc('删除').isOn = Game.RefMgr.isBuildCanDelete(com.refId);
    menu.tm('按钮_详情').setClick(this, this.showDetails, [com]);
    menu.tm('按钮_删除').setClick(this, () => this.clear(com.id));
    return menu;
  }

  private openRelic(com: ComMainCityBuilding): Component | undefined {
    const menu = FW.PackageMgr.getOrCreateCom2(RELIC);
    if (!menu) return undefined;
    menu.tm('按钮_详情').setClick(this, async () => {
      const relic = Game.RefMgr.RefStoreBuilding.getData(com.refId);
      if (relic) await (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangInfo(relic);
    });
    menu.tm('按钮_回收').setClick(this, () => {
      this.playBuildingRecycle(com);
      void this.system.getSub(EntityMainCityBuilding.getBuildEntityId(com.refId, com.id))?.actions.doDelete();
    });
    return menu;
  }

  // ---- Taking decorations away ----

  private async clear(buildingId: number): Promise<boolean> {
    const isCleared = !!(await Game.AppNetwork.send('CmdDecorateBuildingDeleteReqMsg', { buildingId }));
    if (isCleared) this.deselect(buildingId);
    return isCleared;
  }

  private deselect(id: number): void {
    if (this.entity?.kind === 'decorate' && this.entity.com.id === id) this.system.ecs.switchToDefault();
  }

  private async recycle(com: ComMainCityBuilding): Promise<void> {
    this.playBuildingRecycle(com, 'beibao');
    if (await this.clickRecycleById([com.id])) this.deselect(com.id);
  }

  /** Back into the bag. */
  async clickRecycleById(tlDecorateBuildingId: readonly number[]): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdDecorateBuildingRecycleReqMsg', { tlDecorateBuildingId }));
  }

  /** Lets the picture fly to a button of the HUD. */
  playBuildingRecycle({ refId, level, x, y }: ComMainCityBuilding, button: 'jianzao' | 'beibao' = 'jianzao'): void {
    const to = Game.CtrlMgr.CtrlUI.getPos(button);
    if (!to) return;
    const { CtrlBuildFace } = Game.CtrlMgr;
    const face = CtrlBuildFace.getFromPool(refId, level);
    const from = this.system.ecs.getStageXYByMapXY(x, y);
    face.play();
    face.container.setXY(from.x, from.y);
    face.container.setScale(FLIGHT_SCALE);
    FW.GameSceneMgr.topRoot.addChild(face.container);
    const done = (): void => {
      face.container.setScale(1);
      CtrlBuildFace.returnToPool(face);
    };
    tween(face.container, { x: to.x, y: to.y }, FLIGHT, { done });
  }

  // ---- Raising their levels ----

  /** From which a decoration of this level is placed. */
  private itemsOf(refId: number, level: number): readonly Item[] {
    return Game.RefMgr.RefItem.getTlBuildRefItem(refId).filter(({ effect }) => effect?.[0]?.number === level);
  }

  /** How many of its item make one of the next level; nothing if there is none. */
  private mergeCount({ refId, level }: ComMainCityBuilding): number | undefined {
    const { RefBaseBuildingType, RefItemCompose } = Game.RefMgr;
    const [item] = this.itemsOf(refId, level);
    const isHighest = level >= (RefBaseBuildingType.getData(refId)?.maxLevel ?? 1);
    return isHighest || !item ? undefined : RefItemCompose.getData(item.id, false)?.number;
  }

  /** With items of the bag. */
  private async raise(com: ComMainCityBuilding): Promise<void> {
    const { id: decorateBuildingId, level, refId } = com;
    const { ModelItem } = Game.ModelMgr;
    const ownedOf = (each: number): number =>
      this.itemsOf(refId, each).reduce((sum, item) => sum + ModelItem.getItemCountById(item.id), 0);
    if (!itemsToRaise(level, this.mergeCount(com)!, ownedOf)) {
      Game.showTip(FW.G_W('背包数量不足'));
      return;
    }
    if (await Game.AppNetwork.send('CmdDecorateBuildingLevelUpReqMsg', { decorateBuildingId }))
      Game.showTip(FW.G_W('成功将{0}合成到下一级', Game.RefMgr.RefBaseBuildingType.getData(refId)!.name));
    this.deselect(decorateBuildingId);
  }

  // ---- Those that stand for a while ----

  /** Every second while the city is shown. */
  checkDecorateContinueTime(): void {
    if (!Game.onMainCity) return;
    const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
    for (const row of Game.ModelMgr.ModelBaseBuilding.getTlCmdDecorateBuilding())
      if (row.continueTime > 0 && row.continueTime <= now && clock.now >= (this.asked.get(row.id) ?? 0)) void this.expire(row);
  }

  private async expire({ id }: CmdDecorateBuilding): Promise<void> {
    this.asked.set(id, Infinity);
    if (await quietly(() => this.clear(id))) this.asked.delete(id);
    else this.asked.set(id, clock.now + PAUSE);
  }
}
