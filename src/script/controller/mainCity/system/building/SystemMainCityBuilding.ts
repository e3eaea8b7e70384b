import { clock, guarded } from '../../../../../engine';
import { EventType } from '../../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../../framework/FW';
import { NetSocket } from '../../../../../framework/net/NetSocket';
import { CmdBaseBuildingStatus, CmdSoldierStatus } from '../../../../../netProto/CmdInterface';
import type { CmdBaseBuilding, CmdSoldier } from '../../../../../netProto/messages';
import type { UIObject } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { EventCenterEventType } from '../../../EventCenter';
import { ComMainCityBuilding } from '../../com/ComMainCityBuilding';
import { MainCityNpcType } from '../../com/ComMainCityNpc';
import { EntityMainCityBuilding } from '../../entity/EntityMainCityBuilding';
import type { BuildingRow } from '../../entity/EntityMainCityBuilding';
import {
  zorderBuilding,
  zorderBuildingLongPress,
  zorderBuildingTopHandle,
  zorderBuildMove,
  zorderBuildMoveDustEffect,
  zorderBuildStatus_img,
  zorderBuildStatus_progress,
  zorderHarvestGold,
  zorderShowBuildingInfo,
  zorderShowProductSoldier,
} from '../../layers';
import { MainCityRunningType } from '../../MainCityRunningType';
import { MainCitySelectData } from '../../MainCitySelectData';
import { SystemMainCityBase } from '../../SystemMainCityBase';
import type { SubMainCityNpcWitch } from '../npc/SubMainCityNpcWitch';
import type { SubMainCityBuildBase } from './worker/SubMainCityBuildBase';
import { SubMainCityBuildDecorate } from './worker/SubMainCityBuildDecorate';
import { SubMainCityBuilding } from './worker/SubMainCityBuilding';
import { SubMainCityBuildSoldier } from './worker/SubMainCityBuildSoldier';
import type { Guide } from './worker/TopHandle';
import { DecorationMenus } from './DecorationMenus';
import { DragFeedback } from './DragFeedback';
import { FixedBuildings } from './FixedBuildings';
import { Harvests } from './Harvests';
import { Merges } from './Merges';
import { Moves } from './Moves';
import { Muster } from './Muster';
import { Touches } from './Touches';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** Kind and level of a building. */
interface Sort {
  readonly refId: number;
  readonly level: number;
}

/** Its layers, by their names. */
const LAYERS = {
  moveDust: zorderBuildMoveDustEffect,
  default: zorderBuilding,
  /** What is selected. */
  zorderBuildMove,
  buildStatusFlag_img: zorderBuildStatus_img,
  buildStatusFlag_progress: zorderBuildStatus_progress,
  buildingInfoFlag: zorderShowBuildingInfo,
  buildingTopHandleFlag: zorderBuildingTopHandle,
  buildingLongPressFlag: zorderBuildingLongPress,
  showProductSoldierFlag: zorderShowProductSoldier,
  zorderHarvestGold,
};

/** Much comes and goes in them, which has nothing else prepared for drawing anew. */
const BUSY = ['default', 'zorderBuildMove', 'buildStatusFlag_img', 'buildStatusFlag_progress', 'buildingTopHandleFlag'];

/** Milliseconds between two looks at decorations that end. */
const EXPIRY_CHECK = 1000;

/** Slow frames without new signs while the city flies past. */
const MOST_PASSED_OVER = 2;

const { CmdBaseBuildingStatus_Damage: DAMAGED } = CmdBaseBuildingStatus;

/** Buildings, soldiers and decorations of the city. */
export class SystemMainCityBuilding extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemMainCityBuilding';

  readonly select = MainCitySelectData.instance;
  readonly moves = new Moves(this);
  readonly merges = new Merges(this);
  readonly feedback = new DragFeedback(this);
  readonly menus = new DecorationMenus(this);
  readonly harvests = new Harvests(this);
  readonly muster = new Muster(this);
  readonly fixed = new FixedBuildings(this);
  readonly touches = new Touches(this);

  /** All rows, as of the last change. */
  tlCmdBaseBuilding: readonly CmdBaseBuilding[] = [];
  /** Testers see the name and level of everything. */
  showBuildInfo = false;
  // What all workers ask in each frame: the player's era, from 1, and who repairs things
  era = 1;
  witch: SubMainCityNpcWitch | undefined;
  // As of the last slow frame
  dragged: ComMainCityBuilding | undefined;
  isHarvesterAtWork = false;

  // Rows may have come that still need an entity
  private isChangeBuilding = true;
  private isChangeDecorateBuilding = true;
  // They get it when the camera comes to them
  private unseenBuildings: BuildingRow[] = [];
  private unseenDecorations: BuildingRow[] = [];
  /** Of the camera, as far as they have been looked for. */
  private nearMoves = 0;
  /** Slow frames that have been left out since the last one. */
  private passedOver = 0;
  /** Those that have something to do in each frame, as of the last slow one. */
  readonly awake: SubMainCityBuildBase[] = [];
  /** Ids of what has been merged, repaired or won, until its worker shows that. */
  private readonly risen = new Set<number>();
  /** Ids of units that have just come, and whose power is still to be shown. */
  private readonly newSoldiers = new Set<number>();

  override initEnableUpdate(): void {
    this.enableUpdate = this.enableDelayUpdate = true;
  }
  override getComOfInterest(): [typeof ComMainCityBuilding] {
    return [ComMainCityBuilding];
  }
  override getSubConstructor({ kind }: EntityMainCityBuilding): typeof SubMainCityBuildBase {
    if (kind === 'decorate') return SubMainCityBuildDecorate;
    return kind === 'soldier' ? SubMainCityBuildSoldier : SubMainCityBuilding;
  }

  // ---- Life ----

  override async init(): Promise<void> {
    for (const [name, order] of Object.entries(LAYERS)) this.createGComponent(order, name);
    for (const name of BUSY) this.getGCompont(name)!.isolated = true;
    this.listen();
    this.fixed.init();
  }

  private listen(): void {
    const caches = GameCacheMgr.instance;
    const buildings = caches.getCache('CmdBaseBuilding').eventProxy;
    buildings.addListener(EventType.onRemove, this, this.removeCmdBaseBuilding);
    buildings.addListener(EventType.onUpdate, this, this.updateCmdBaseBuilding);
    buildings.addListener(EventType.onChange, this, this.scanBuildings);
    buildings.addListener(EventType.onRemoveNoCache, this, ({ id }) =>
      this.ecs.removeEntity(ComMainCityBuilding.getEntityId(id, 'build'), true),
    );
    caches.getCache('CmdSoldier').eventProxy.addListener(EventType.onAdd, this, this.addCmdSoldier);
    const decorations = caches.getCache('CmdDecorateBuilding').eventProxy;
    decorations.addListener(EventType.onRemove, this, this.removeCmdDecorateBuilding);
    decorations.addListener(EventType.onUpdate, this, this.updateCmdDecorateBuilding);
    decorations.addListener(EventType.onChange, this, this.scanDecorations);
    Game.addListener(EventCenterEventType.playerLvUp, this, this.scanBuildings);
    Game.addListener(EventCenterEventType.techLevelUp, this, (planned) => this.merges.onTechLevelUp(planned));
    Game.addListener(EventCenterEventType.harvesterHarvest, this, (harvest) => this.harvests.showBuildHarvesterHarvest(harvest));
    NetSocket.msgEventProxy.addListener('CmdBaseBuildingProductGetRspMsg', this, (answer) =>
      this.harvests.onCmdBaseBuildingProductGetRspMsg(answer),
    );
  }

  override setVisible(visible: boolean): void {
    if (visible) clock.loop(EXPIRY_CHECK, this.menus, this.menus.checkDecorateContinueTime);
    else {
      clock.clear(this.menus, this.menus.checkDecorateContinueTime);
      Game.CtrlMgr.CtrlUI.makeRoom(this.feedback, false);
    }
  }

  override destroy(): void {
    const caches = GameCacheMgr.instance;
    for (const name of ['CmdBaseBuilding', 'CmdSoldier', 'CmdDecorateBuilding'] as const)
      caches.getCache(name).eventProxy.removeCallerListener(this);
    Game.removeCallerListener(this);
    NetSocket.msgEventProxy.removeCallerListener(this);
    this.setVisible(false);
    this.fixed.destroy();
    this.feedback.destroy();
    this.menus.destroy();
    this.harvests.destroy();
    super.destroy();
  }

  // ---- Frames ----

  override update(): void {
    const { ModelBaseBuilding } = Game.ModelMgr;
    this.era = this.ecs.era;
    this.witch = this.ecs.npc?.getNpc(MainCityNpcType.witch);
    const hasMoved = this.ecs.nearMoves !== this.nearMoves;
    this.nearMoves = this.ecs.nearMoves;
    if (this.isChangeBuilding) {
      this.tlCmdBaseBuilding = ModelBaseBuilding.getTlCmdBaseBuilding();
      this.unseenBuildings = this.showAll(this.tlCmdBaseBuilding);
    } else if (hasMoved) this.showSeen(this.unseenBuildings);
    if (this.isChangeDecorateBuilding) this.unseenDecorations = this.showAll(ModelBaseBuilding.getTlCmdDecorateBuilding());
    else if (hasMoved) this.showSeen(this.unseenDecorations);
    this.isChangeBuilding = this.isChangeDecorateBuilding = false;
    // Whatever is dragged may change all others
    if (this.select.selectEntityId) super.update();
    else {
      const isSlow = this.ecs.isDelayUpdate && !this.passedOver;
      for (const sub of this.awake) if ((isSlow || sub.isMoving) && !sub.destroyed) guarded(sub.update, sub);
    }
    this.feedback.update();
  }

  override delayUpdate(): void {
    const { isMove, selectEntityId } = this.select;
    const { isFlying, nearMoves } = this.ecs;
    const mayWait = isFlying && nearMoves === this.nearMoves && !selectEntityId && this.passedOver < MOST_PASSED_OVER;
    this.passedOver = mayWait ? this.passedOver + 1 : 0;
    if (mayWait) return;
    this.dragged = isMove ? this.getEntity(selectEntityId)?.com : undefined;
    this.isHarvesterAtWork = Game.ModelMgr.ModelBaseBuilding.isHarvesterAtWork();
    this.awake.length = 0;
    super.delayUpdate();
  }

  override lateUpdate(): void {
    const { clickEntityId, selectEntityId } = this.select;
    if (clickEntityId && this.ecs.runningType === MainCityRunningType.selectClick) this.getSub(clickEntityId)?.lateUpdate();
    this.menus.update(selectEntityId);
  }

  // ---- Entities ----

  override onAdd(entity: EntityMainCityBuilding): void {
    super.onAdd(entity);
    this.awake.push(this.getSub(entity.id)!);
  }

  /** Answers the rows that nobody sees yet. */
  private showAll(rows: readonly BuildingRow[]): BuildingRow[] {
    return rows.filter((row) => !this.getEntity(entityIdOf(row)) && this.canStand(row) && !this.show(row));
  }

  private showSeen(unseen: BuildingRow[]): void {
    for (let i = unseen.length - 1; i >= 0; i--) if (this.show(unseen[i]!)) unseen.splice(i, 1);
  }

  /** The ruin of a building with a fixed place stays until the player may repair it. */
  private canStand({ refId, ...row }: BuildingRow & { readonly status?: number }): boolean {
    if (row.status !== DAMAGED || !this.fixed.getPos(refId)) return true;
    const needed = Game.RefMgr.RefBaseBuildingType.getData(refId)?.condition[0]?.number ?? 0;
    return (Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0) >= needed;
  }

  private show(row: BuildingRow): boolean {
    const { refId, cmdBaseBuildingLocation: cell } = row;
    if (!this.fixed.getPos(refId) && !EntityMainCityBuilding.isEntityVisible(this.ecs, cell, refId)) return false;
    this.add(row);
    return true;
  }

  private add(row: BuildingRow): void {
    this.ecs.addEntity(new EntityMainCityBuilding(this.ecs, row), true);
  }

  /** Begins anew with what has another level or state, and draws it at once: it would blink otherwise. */
  private renew(row: BuildingRow): void {
    const id = entityIdOf(row);
    if (!this.getEntity(id)) return;
    this.ecs.removeEntity(id, true);
    this.add(row);
    this.getSub(id)?.update();
  }

  clearAllBuilding(): void {
    this.unseenBuildings = [];
    this.unseenDecorations = [];
    this.isChangeBuilding = this.isChangeDecorateBuilding = true;
    for (const { id } of this.getEntityList().slice()) this.ecs.removeEntity(id, true);
  }

  // ---- What the server changes ----

  private scanBuildings(): void {
    this.isChangeBuilding = true;
  }

  private scanDecorations(): void {
    this.isChangeDecorateBuilding = true;
  }

  private removeCmdBaseBuilding(row: CmdBaseBuilding): void {
    const id = entityIdOf(row);
    const { longPressOKEntityData: pressed, selectEntityId } = this.select;
    // What a long press offers for several goes on for the others
    const former = pressed.entityId && this.getSub(id)?.handle.isBatchHanelBuilding() ? { ...pressed } : undefined;
    if (selectEntityId === id) this.ecs.switchToDefault();
    this.log(`removeCmdBaseBuilding: ${row.id}`);
    this.ecs.removeEntity(id);
    // The camera must not find it among those that are still unseen
    this.scanBuildings();
    Game.CtrlMgr.CtrlMainCity.hint.removeGuideArrowFinger();
    if (former) Object.assign(pressed, former);
    else this.select.endLongPress();
  }

  private removeCmdDecorateBuilding(row: BuildingRow): void {
    this.ecs.removeEntity(entityIdOf(row));
    this.scanDecorations();
  }

  /** The first of the changes that matters is the only one that is answered. */
  private updateCmdBaseBuilding(
    row: CmdBaseBuilding,
    values: Readonly<Partial<CmdBaseBuilding>>,
    former: Readonly<Partial<CmdBaseBuilding>>,
  ): void {
    if (values.level !== undefined) {
      const id = Number(row.id);
      if (Game.RefMgr.RefBaseBuildingType.get(row.refId, false)?.isMinju())
        Game.ModelMgr.ModelBaseBuilding.assembleWorkDwelling();
      if (values.level > former.level! && this.merges.isComposing(id)) this.risen.add(id);
      Game.CtrlMgr.CtrlMainCity.hint.removeGuideArrowFinger();
      this.renew(row);
    } else if (values.status !== undefined) this.renew(row);
    else if (values.cmdBaseBuildingLocation) this.follow(row);
  }

  private updateCmdDecorateBuilding(row: BuildingRow, values: Readonly<Partial<BuildingRow>>): void {
    if (values.level !== undefined) {
      Game.CtrlMgr.CtrlMainCity.hint.removeGuideArrowFinger();
      this.renew(row);
    } else if (values.cmdBaseBuildingLocation) this.follow(row);
  }

  private follow(row: BuildingRow): void {
    this.getEntity(entityIdOf(row))?.moveTo(row);
    Game.CtrlMgr.CtrlMainCity.hint.checkGuideArrowFinger();
  }

  private addCmdSoldier({ id, status }: CmdSoldier): void {
    const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id);
    if (!row || status !== CmdSoldierStatus.remaining) return;
    if (EntityMainCityBuilding.isEntityVisible(this.ecs, row.cmdBaseBuildingLocation, row.refId)) this.newSoldiers.add(id);
  }

  // ---- Touches ----

  override checkSelectEntity(stageX: number, stageY: number): string | undefined {
    const hit = this.entityAt(stageX, stageY);
    return hit?.isCanClick() ? hit.id : undefined;
  }

  private entityAt(stageX: number, stageY: number): EntityMainCityBuilding | undefined {
    const hit = this.touches.find(stageX, stageY);
    hit?.endMerge();
    return hit;
  }

  /** A ruin or closed relic can't be selected: tapped, it does what its sign would. */
  tapRuin(stageX: number, stageY: number): void {
    const hit = this.entityAt(stageX, stageY);
    if (hit) this.getSub(hit.id)?.handle.tapRuin();
  }

  /** Stands at a fixed place beside the grid. */
  isFxiBuild(entityId: string): boolean {
    return !!this.getEntity(entityId)?.isFixed;
  }

  getFixBuildPos(refId: number): Point | undefined {
    return this.fixed.getPos(refId);
  }

  /** Tells when a building that is still missing may be repaired, if the tap hits its place. */
  chekTouchTempFixBuild(stageX: number, stageY: number): boolean {
    return this.fixed.tapRuin(stageX, stageY);
  }

  resetFixBuideData(): void {
    this.fixed.reset();
  }

  // ---- Single ones ----

  private firstOf({ refId, level }: Sort): SubMainCityBuildBase | undefined {
    const entity = this.getEntityList().find(({ com }) => com.refId === refId && com.level === level);
    return entity && this.getSub(entity.id);
  }

  setGuideBuild(guide: Sort & Guide): void {
    this.firstOf(guide)?.handle.setGuideBuild(guide);
  }

  getBuildingTopHandleBtn(refId: number, level: number): UIObject | undefined {
    return this.firstOf({ refId, level })?.handle.getBuildingTopHandleBtn();
  }

  getBuildPosById(id: number): Point | undefined {
    const row = Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuilding(id);
    if (!row) return undefined;
    const { x, y } = row.cmdBaseBuildingLocation;
    return this.ecs.mainCityHelp.getBuildingCenterPos(x, y, row.refId);
  }

  showSubBuildVisible(entityId: string, visible: boolean): void {
    const face = this.getSub(entityId)?.getPlayFace();
    if (face) face.container.visible = visible;
  }

  removeComposeEffect(entityId: string): void {
    this.getSub(entityId)?.badges.removeComposeEffect();
  }

  // ---- What has just come ----

  /** A unit has just come, and its power is still to be shown. */
  isShowSoldierTips(id: number): boolean {
    return this.newSoldiers.has(id) && !FW.GamePanelMgr.getRunningGamePanel();
  }

  removeSoldierTipsId(id: number): void {
    this.newSoldiers.delete(id);
  }

  clearSoldierTipsId(): void {
    this.newSoldiers.clear();
  }

  /** True once for what has been merged, repaired or won. */
  isHeChengBuild(id: number): boolean {
    return this.risen.delete(id);
  }

  listenSoldierNew(ids: readonly number[]): void {
    for (const id of ids) this.risen.add(id);
  }

  fixBulidNew(id: number): void {
    this.risen.add(id);
  }
}

const entityIdOf = ({ refId, id }: BuildingRow): string => EntityMainCityBuilding.getBuildEntityId(refId, id);
