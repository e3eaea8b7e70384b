import { FW } from '../../../../framework/FW';
import { Task } from '../../../../framework/task/Task';
import type { CmdWorldPoint } from '../../../../netProto/messages';
import { EventCenterEventType } from '../../../../script/controller/EventCenter';
import { Game } from '../../../../script/Game';
import { serverNow } from '../../../../script/utils/serverCalendar';
import { ComWorldBuilding } from '../../com/ComWorldBuilding';
import { EntityWorldBuilding } from '../../entity/EntityWorldBuilding';
import {
  zorderEffect,
  zorderBuilding,
  zorderBuildingInfo,
  zorderBurn,
  zorderCollectStatus,
  zorderFindTarget,
  zorderGuard,
  zorderMelons,
} from '../../layers';
import { SystemWorldBase } from '../../SystemWorldBase';
import { WorldRunningType } from '../../WorldRunningType';
import { FestivalEffects } from './FestivalEffects';
import { SiegeEffects } from './SiegeEffects';
import { SubWorldBuilding } from './SubWorldBuilding';

/** Its layers, by their names. */
const LAYERS = {
  default: zorderBuilding,
  showBuildingInfo: zorderBuildingInfo,
  showCollectStatus: zorderCollectStatus,
  showBarrierInfo: zorderGuard,
  showBurn: zorderBurn,
  /** The only one that takes touches. */
  melons: zorderMelons,
  showFindTargetFlag: zorderFindTarget,
  showEffectFlag: zorderEffect,
};

/** Much comes and goes in them, which leaves the rest of the world as it is. */
const BUSY = ['default', 'showBuildingInfo'];

/** Their views aren't awaited: they come when they are there. */
const PACKAGES = ['effect_burn', 'worldbaohuzhao', 'sj_bulid_effect_molongruqin'];

/** Things that come into sight in one slow frame at most: a few milliseconds of work. The others follow in the next ones. */
const AT_ONCE = 6;

/** Milliseconds for which clouds stay closed over things whose pictures don't come. */
const PATIENCE = 2500;

/** All that stands on the map. */
export class SystemWorldBuilding extends SystemWorldBase {
  static override readonly __cname: string = 'SystemWorldBuilding';

  /** Grid ids of things that the server has told news of since the last slow frame. */
  private readonly changed = new Set<number>();
  /** Grid ids of things that have their entities: the map is searched for new ones again and again while it moves. */
  private readonly present = new Set<number>();
  /** Everything is to be drawn anew: the player sees other levels. */
  private isUpdateForce = false;
  /** Of those that may still come in this frame. */
  private room = 0;
  readonly festivals = new FestivalEffects(this);
  private readonly sieges = new SiegeEffects(this);
  private isCovered = false;
  private second = 0;
  /** Whether the server's clock has gone on to another second. */
  isNewSecond = false;

  override initEnableUpdate(): void {
    this.enableDelayUpdate = true;
  }
  override getComOfInterest(): [typeof ComWorldBuilding] {
    return [ComWorldBuilding];
  }
  override getSubConstructor(_entity: EntityWorldBuilding): typeof SubWorldBuilding {
    return SubWorldBuilding;
  }

  override async init(): Promise<void> {
    for (const [name, order] of Object.entries(LAYERS)) {
      const layer = this.createGComponent(order, name);
      layer.touchable = name === 'melons';
      layer.isolated = BUSY.includes(name);
    }
    Game.addListener(EventCenterEventType.playerLvUp, this, () => (this.isUpdateForce = true));
    Game.addListener(EventCenterEventType.findWorldGxGy, this, (gx, gy) => this.getSubBuild(gx, gy)?.find());
    for (const name of PACKAGES) void FW.PackageMgr.addUIPackage(name);
  }

  override destroy(): void {
    Game.removeCallerListener(this);
    this.festivals.destroy();
    this.sieges.destroy();
    super.destroy();
  }

  // ---- News ----

  addNeedUpdateList(points: readonly CmdWorldPoint[]): void {
    for (const { gridId } of points) this.changed.add(gridId);
  }

  isNeedUpdate(gridId: number): boolean {
    return this.isUpdateForce || this.changed.has(gridId);
  }

  /** Whether something may come into sight now. */
  takeRoom(): boolean {
    return this.room-- > 0;
  }

  /** While clouds cover the map. Ends when all that stands on the screen has its picture. */
  async awaitFirstView(): Promise<void> {
    this.isCovered = true;
    await Task.instance.waitUntil(() => this.destroyed || !this.isBehind(), this, 1, PATIENCE);
    this.isCovered = false;
  }

  private isBehind(): boolean {
    if (this.ecs.isDelayChangePending || Game.ModelMgr.ModelWorldItem.isChageCmdPosint) return true;
    return this.getSubMap().values.some(({ buildFace, entity }) => entity.cut.isVisible && (!buildFace || buildFace.isLoading));
  }

  // ---- Frames ----

  override delayUpdate(): void {
    const { ModelWorldItem } = Game.ModelMgr;
    if (this.ecs.isDelayStateChange || ModelWorldItem.isChageCmdPosint) this.updateCreateEntity();
    ModelWorldItem.isChageCmdPosint = false;
    this.isNewSecond = serverNow() !== this.second;
    this.second = serverNow();
    // Long frames of a covered map harm nobody
    this.room = this.isCovered ? Infinity : AT_ONCE;
    super.delayUpdate();
    this.changed.clear();
    this.isUpdateForce = false;
  }

  /** What comes into sight gets its entity, which stays for as long as the thing itself. */
  private updateCreateEntity(): void {
    const { ecs } = this;
    const { ModelWorldItem } = Game.ModelMgr;
    for (const items of [ModelWorldItem.getWorldItems(), ModelWorldItem.getWorldItemsVirtual()])
      for (const item of items) {
        const { gridId, minX, minY, worldType } = item.getCmdWorldPoint();
        if (this.present.has(gridId) || !EntityWorldBuilding.isEntityVisible(ecs, minX, minY, worldType)) continue;
        if (!ecs.getEntityOrAdd(ComWorldBuilding.getEntityId(gridId))) ecs.addEntity2(EntityWorldBuilding, item);
      }
  }

  override onAdd(entity: EntityWorldBuilding): void {
    this.present.add(entity.com.id);
    super.onAdd(entity);
  }

  override onRemove(entity: EntityWorldBuilding): void {
    this.present.delete(entity.com.id);
    super.onRemove(entity);
  }

  override update(): void {
    const { runningType, selectEntityId } = this.ecs;
    if (runningType === WorldRunningType.selectClick) this.getSub(selectEntityId ?? '')?.showInfoPanel();
  }

  /** What covers the cell under a touch, or else rises there above its ground. */
  override checkSelectEntity(stageX: number, stageY: number): string | undefined {
    const { x, y } = this.ecs.getGridPosByStagePos(stageX, stageY);
    const item = Game.ModelMgr.ModelWorldItem.getWorldItemByRange(x, y);
    if (item) return ComWorldBuilding.getEntityId(item.getCmdWorldPoint().gridId);
    const tapped = this.getSubMap().values.filter((each) => each.isTapped(stageX, stageY));
    // Whatever is further down stands in front
    return tapped.sort((a, b) => b.entity.com.y - a.entity.com.y)[0]?.entity.id;
  }

  /** The picture and words of what begins on a cell, if that has come into sight. */
  getSubBuild(gx: number, gy: number): SubWorldBuilding | undefined {
    return this.getSub(ComWorldBuilding.getEntityId(this.ecs.tileMap.getGridIdByGridPos(gx, gy)));
  }
}
