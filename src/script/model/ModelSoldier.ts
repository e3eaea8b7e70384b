import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { CmdSoldierStatus } from '../../netProto/CmdInterface';
import type { CmdSoldier, CmdSoldierCacheAppMsg } from '../../netProto/messages';
import { Game } from '../Game';
import { GoodsType2 } from '../ref/goodsTypes';
import type { Id } from './city/rows';
import { canMerge, planMerge } from './city/mergePlan';
import type { MergePlan } from './city/mergePlan';
import { ModelImpl } from './ModelImpl';

// Milliseconds
const REPAIR_CHECK = 2000;
const REPAIR_SHOWN = 1400;
/** For which an answer about merging holds: the city asks again and again. */
const MERGE_ANSWER = 2000;

const BOSS = 4;
/** `boss` of types of soldiers. */
const IS_BOSS = 2;

/** Where soldiers of each type are stored. */
const STORES = [
  { type: 1, kind: GoodsType2.landSoldier, building: 'junying' },
  { type: 2, kind: GoodsType2.machine, building: 'cheku' },
  { type: 3, kind: GoodsType2.airSoldier, building: 'jichang' },
];

/** A repair as the city shows it, in milliseconds of the server. */
interface Repair {
  readonly startTime: number;
  readonly endTime: number;
  readonly maxProgress: number;
  progress: number;
}

/** The player's soldiers. Each has a row among the buildings too, with the same id, which tells where he stands. */
export class ModelSoldier extends ModelImpl {
  static override readonly __cname: string = 'ModelSoldier';

  static get instance(): ModelSoldier {
    return only(ModelSoldier);
  }

  /** False while trained soldiers are being claimed. */
  productLock = true;

  private readonly repairs = new Map<number, Repair>();
  private mergeAnswer = { refId: 0, can: false, until: 0 };

  onEnterGame(): void {
    clock.loop(REPAIR_CHECK, this, this.updateSoldierFix);
  }

  onExitGame(): void {
    clock.clear(this, this.updateSoldierFix);
  }

  // ---- Rows ----

  getTlCmdSoldier(): CmdSoldier[] {
    return GameCacheMgr.instance.getValues('CmdSoldier') ?? [];
  }

  getCmdSoldier(id: Id): CmdSoldier | undefined {
    return GameCacheMgr.instance.get('CmdSoldier', id) ?? undefined;
  }

  getSoldierCountByRefId(refId: number): number {
    return this.getTlCmdSoldier().filter((row) => row.refId === refId).length;
  }

  getSoldierCountByStatus(status: CmdSoldierStatus): number {
    return this.withStatus(status).length;
  }

  private withStatus(...statuses: CmdSoldierStatus[]): CmdSoldier[] {
    return this.getTlCmdSoldier().filter(({ status }) => statuses.includes(status));
  }

  /** May march. */
  getCanBattleTlCmdSoldier(): CmdSoldier[] {
    return this.withStatus(CmdSoldierStatus.remaining);
  }

  /** May defend the city. */
  getCanSetDefineTlCmdSoldier(): CmdSoldier[] {
    return this.withStatus(CmdSoldierStatus.remaining, CmdSoldierStatus.march);
  }

  /** Whether the player can do something for them: in the city, or where many are repaired. */
  hasWounded(): boolean {
    const { ModelBaseBuilding } = Game.ModelMgr;
    const { damaging, fixing, waitingFix } = CmdSoldierStatus;
    if (this.withStatus(damaging).some(({ id }) => !ModelBaseBuilding.isInCarport(id))) return true;
    const hasPlace = !!ModelBaseBuilding.getCmdBaseBuildingByKey('xiuligongchang');
    return hasPlace && this.withStatus(damaging, fixing, waitingFix).length > 0;
  }

  isHaveSoldierCanBattle(showTip = true): boolean {
    const can = this.getCanBattleTlCmdSoldier().length > 0;
    if (!can && showTip) Game.showTip(FW.G_W('没有空闲士兵'));
    return can;
  }

  // ---- State of one of them ----

  private is(id: Id, status: CmdSoldierStatus): boolean {
    return this.getCmdSoldier(id)?.status === status;
  }

  isSoldierDamageIng(id: Id): boolean {
    return this.is(id, CmdSoldierStatus.damaging) || this.isSoldierFixing(id);
  }

  isSoldierWatingFix(id: Id): boolean {
    return this.is(id, CmdSoldierStatus.waitingFix);
  }

  isSoldierBuilding(id: Id): boolean {
    return this.is(id, CmdSoldierStatus.building);
  }

  isSoldierMarch(id: Id): boolean {
    return this.is(id, CmdSoldierStatus.march);
  }

  isSoldierStatusFixing(id: Id): boolean {
    return this.is(id, CmdSoldierStatus.fixing);
  }

  isSoldierIdle(id: Id): boolean {
    const status = this.getCmdSoldier(id)?.status ?? CmdSoldierStatus.remaining;
    return status === CmdSoldierStatus.remaining && !this.isSoldierFixing(id);
  }

  // ---- Repair ----

  /** Asks again until the server has answered: then they are under repair no more. */
  private updateSoldierFix(): void {
    const factory = Game.ModelMgr.ModelBaseBuilding.getMaintenanceFactoryCmdBaseBuilding();
    if (!factory || !Game.AppNetwork.isCanSendUnimportance()) return;
    const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
    const over = this.withStatus(CmdSoldierStatus.fixing).filter(({ fixTime }) => fixTime <= now);
    if (!over.length) return;
    const request = { baseBuildingId: Number(factory.id), tlSoldierId: over.map(({ id }) => id) };
    void Game.AppNetwork.sendQuiet('CmdBaseMaintenanceFactoryOverFixReqMsg', request);
  }

  private get millisecond(): number {
    return Game.ModelMgr.ModelTime.millisecondServerTime ?? 0;
  }

  /** The city shows from now on how a soldier or building is repaired. */
  setSoldierFixProgressInfo(id: Id): void {
    const startTime = this.millisecond;
    const repair = { startTime, endTime: startTime + REPAIR_SHOWN, maxProgress: REPAIR_SHOWN, progress: 0 };
    this.repairs.set(Number(id), repair);
  }

  /** The same for all soldiers that an answer brings. */
  setSoldierFixProgressInfoList(soldiers: CmdSoldierCacheAppMsg): void {
    for (const { id } of GameCacheMgr.instance.parseCacheData<CmdSoldier>(soldiers)) this.setSoldierFixProgressInfo(id);
  }

  getSoldierFixProgressInfo(id: Id): Readonly<Repair> | undefined {
    const repair = this.repairs.get(Number(id));
    if (!repair) return undefined;
    repair.progress = Math.max(0, this.millisecond - repair.startTime);
    if (repair.progress <= repair.maxProgress) return repair;
    this.repairs.delete(Number(id));
    return undefined;
  }

  isSoldierFixing(id: Id): boolean {
    const repair = this.getSoldierFixProgressInfo(id);
    return !!repair && repair.progress < repair.maxProgress;
  }

  // ---- Kinds ----

  getSoldierFaceKey(refId: number): string {
    const { faceKey, faceId } = Game.RefMgr.RefSoldier.getData(refId) ?? {};
    return faceKey || `soldier_${faceId || refId}`;
  }

  isSoldierBoss(refId: number): boolean {
    const soldier = Game.RefMgr.RefSoldier.getData(refId);
    if (!soldier) return false;
    return soldier.type === BOSS || Game.RefMgr.RefSoldierType.getData(soldier.type, false)?.boss === IS_BOSS;
  }

  getSoldierTypeToStoreBuild(kind: number): string | undefined {
    return STORES.find((store) => store.kind === kind)?.building;
  }

  getSoldierTypeToStoreBuild2(building: string): number | undefined {
    return STORES.find((store) => store.building === building)?.kind;
  }

  getSoldierRefTypeToStoreBuild(type: number): string | undefined {
    return STORES.find((store) => store.type === type)?.building;
  }

  getSoldierRefTypeToStoreBuild2(building: string): number | undefined {
    return STORES.find((store) => store.building === building)?.type;
  }

  getSoldierRefIdToStoreBuild(refId: number): string | undefined {
    return this.getSoldierTypeToStoreBuild(Game.RefMgr.RefGoods.getGoodsType2(refId));
  }

  // ---- Merging ----

  /** Idle ones that stand in the city. */
  getSoldierCountCanComposeByRefId(refId: number): number {
    const { ModelBaseBuilding } = Game.ModelMgr;
    return this.getCanBattleTlCmdSoldier().filter((soldier) => {
      const row = soldier.refId === refId && ModelBaseBuilding.getCmdBaseBuilding(soldier.id);
      return row && !ModelBaseBuilding.isInCarportByCmd(row);
    }).length;
  }

  /** Of those of which two can merge; 0 for none. */
  getSoldierMaxLevelCanCompose(): number {
    const kinds = [...new Set(this.getTlCmdSoldier().map(({ refId }) => refId))];
    return Math.max(0, ...kinds.filter((refId) => this.getSoldierCountCanComposeByRefId(refId) >= 2));
  }

  getCanHechengTlCmdSoldier(kind: number): CmdSoldier[] {
    return this.getCanBattleTlCmdSoldier().filter(({ refId }) => Game.RefMgr.RefGoods.getGoodsType2(refId) === kind);
  }

  /** What merging all of them brings, as far as technology allows; if not `full`, only whether it brings anything. */
  getHechengData(soldiers: readonly CmdSoldier[], building: string, full: false): true | undefined;
  getHechengData(soldiers: readonly CmdSoldier[], building: string, full?: true): MergePlan | undefined;
  getHechengData(soldiers: readonly CmdSoldier[], building: string, full = true): MergePlan | true | undefined {
    const { ModelTech } = Game.ModelMgr;
    const tech = ModelTech.getTechKeyBySoldierStoreKey(building);
    if (!tech) return undefined;
    const maxLevel = ModelTech.getTechLevel(tech);
    return full ? planMerge(soldiers, maxLevel) : canMerge(soldiers, maxLevel) || undefined;
  }

  /** The same for all idle soldiers of a kind, stored ones too. It takes the store of that kind. */
  getRefIdCanHecheng(refId: number, full: false): true | undefined;
  getRefIdCanHecheng(refId: number, full?: true): MergePlan | undefined;
  getRefIdCanHecheng(refId: number, full = true): MergePlan | true | undefined {
    const building = this.getSoldierRefIdToStoreBuild(refId);
    if (!building || !Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(building)) return undefined;
    const soldiers = this.getCanHechengTlCmdSoldier(Game.RefMgr.RefGoods.getGoodsType2(refId));
    return full ? this.getHechengData(soldiers, building) : this.getHechengData(soldiers, building, false);
  }

  isRefIdCanHecheng(refId: number): boolean {
    const now = Date.now();
    if (this.mergeAnswer.refId !== refId || now >= this.mergeAnswer.until)
      this.mergeAnswer = { refId, can: !!this.getRefIdCanHecheng(refId, false), until: now + MERGE_ANSWER };
    return this.mergeAnswer.can;
  }
}

export const model = ModelSoldier;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelSoldier: ModelSoldier;
  }
}
