import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdBase, CmdBaseBuilding, CmdBaseBuildingCacheAppMsg, CmdBattlingMass } from '../../netProto/messages';
import { Game } from '../Game';
import { GoodsType } from '../ref/goodsTypes';
import type { Goods } from '../ref/rows/goods';
import type { BaseMass, BaseMassOpen, BassOpenChapter } from '../ref/rows/town';
import { ModelImpl } from './ModelImpl';

/** Kinds of plots. Soldiers name with the same numbers the plots on which they stand. */
export enum MassType {
  /** Open from the beginning. */
  common = 0,
  ground_force = 1,
  air_force = 2,
  /** No plot: what stands at a fixed place beside them. */
  fix_building = 3,
}

interface Point {
  readonly x: number;
  readonly y: number;
}

/** The middle of all plots, in pixels of the city's map. */
const CENTRE: Point = { x: 8568, y: 4268 };

/**
 * The land of the player's city. Each kind of plots opens in steps, which a table fixes: a step takes a level and gold, and then
 * a few battles. "Open" plots have been won, "unlocked" ones may still be fought for.
 */
export class ModelBaseMass extends ModelImpl {
  static override readonly __cname: string = 'ModelBaseMass';

  static get instance(): ModelBaseMass {
    return only(ModelBaseMass);
  }

  /** Cells of a plot. */
  readonly massGridCountX = 4;
  readonly massGridCountY = 4;

  private rewards: CmdBaseBuilding[] = [];
  private readonly orders = new Map<MassType, readonly number[]>();

  // ---- As the server has it ----

  getCmdBase(): CmdBase | undefined {
    return GameCacheMgr.instance.get('CmdBase') ?? undefined;
  }

  getTlBaseMassId(): readonly number[] {
    return this.getCmdBase()?.tlOpenMassId ?? [];
  }

  getTlCmdBattlingMass(): readonly CmdBattlingMass[] {
    return this.getCmdBase()?.tlCmdBattlingMass ?? [];
  }

  /** Kinds of buildings that the player has been told of. */
  getTlUnlockBaseBuildingRefId(): readonly number[] {
    return this.getCmdBase()?.unlockBaseBuildingRefId ?? [];
  }

  getCmdBattlingMass(id: number): CmdBattlingMass | undefined {
    return this.getTlCmdBattlingMass().find(({ baseMassId }) => baseMassId === id);
  }

  isBaseMassOpen(id: number): boolean {
    return this.getTlBaseMassId().includes(id);
  }

  isBattleByMassId(id: number): boolean {
    return !!this.getCmdBattlingMass(id);
  }

  isBaseMassUnlock(id: number): boolean {
    return this.isBaseMassOpen(id) || this.isBattleByMassId(id);
  }

  /** The highest level that the player has reached; 0 before the first. */
  getBuildingMaxLevelByRefId(refId: number): number {
    return this.getCmdBase()?.tlCmdBaseBuildingTypeLevel.find((each) => each.refId === refId)?.maxLevel ?? 0;
  }

  getSoldierMaxLevelByType(type: number): number {
    return this.getCmdBase()?.tlCmdSoldierTypeLevel.find((each) => each.type === type)?.maxLevel ?? 0;
  }

  // ---- Steps ----

  private massOf(id: number): BaseMass | undefined {
    return Game.RefMgr.RefBaseMass.getData(id);
  }

  private isOfType(id: number, type: MassType): boolean {
    return this.massOf(id)?.massType === type;
  }

  getOpenCount(type: MassType): number {
    return this.getTlBaseMassId().filter((id) => this.isOfType(id, type)).length;
  }

  getUnlockCount(type: MassType): number {
    if (type === MassType.ground_force) return this.getCmdBase()?.openLandIndex ?? 0;
    if (type === MassType.air_force) return this.getCmdBase()?.openAirIndex ?? 0;
    return this.getTlBaseMassId().length + this.getTlCmdBattlingMass().length;
  }

  private step(type: MassType, number: number): BaseMassOpen | undefined {
    const { RefBaseMassOpen, RefBaseMassOpenAirForce } = Game.RefMgr;
    return (type === MassType.ground_force ? RefBaseMassOpen : RefBaseMassOpenAirForce).getData(number, false);
  }

  getNextRefBaseMassOpen(type: MassType): BaseMassOpen | undefined {
    return this.step(type, this.getOpenCount(type) + 1);
  }

  getNextOpenNewMassId(type: MassType): number | undefined {
    return this.getNextRefBaseMassOpen(type)?.openMassId;
  }

  /** The next one of the same kind. */
  getNextOpenNewMass(id: number): number | undefined {
    const mass = this.massOf(id);
    return mass && this.getNextOpenNewMassId(mass.massType);
  }

  getMassOpenData(id: number, number: number): BaseMassOpen | undefined {
    const mass = this.massOf(id);
    return mass && this.step(mass.massType, number);
  }

  /** Whether the player can pay for the next step; if not, he is told why. */
  isCanOpenNewMass(id: number): boolean {
    const mass = this.massOf(id);
    const next = mass && this.step(mass.massType, this.getUnlockCount(mass.massType) + 1);
    if (!next) return false;
    if (next.condition && !Game.ModelMgr.ModelPlayer.isPropertyOKByKey(next.condition, 'level')) {
      Game.showTip(FW.G_W('您的等级未达到解锁等级'));
      return false;
    }
    if (Game.ModelMgr.ModelPlayer.isPropertyOKByTlRef(next.consume, true)) return true;
    void Game.CtrlMgr.CtrlUI.showPanelGetGolds();
    return false;
  }

  /** The building that a step brings. */
  getRefMassOpenBuilding({ initBuild }: BaseMassOpen): Goods | undefined {
    return initBuild?.find(({ refId }) => Game.RefMgr.RefGoods.getGoodsType(refId) === GoodsType.building);
  }

  getMassOpenBuildingByMassId(id: number): Goods | undefined {
    const { RefBaseMassOpen, RefBaseMassOpenAirForce } = Game.RefMgr;
    const steps = [...RefBaseMassOpen.getTlRef(), ...RefBaseMassOpenAirForce.getTlRef()];
    const step = steps.find(({ data }) => data.openMassId === id);
    return step && this.getRefMassOpenBuilding(step.data);
  }

  // ---- Battles ----

  getTlRefBassOpenChapter(id: number, number: number): readonly BassOpenChapter[] {
    const { RefBassOpenChapter, RefBassOpenChapterAirForce } = Game.RefMgr;
    const table = this.isOfType(id, MassType.ground_force) ? RefBassOpenChapter : RefBassOpenChapterAirForce;
    return (table.get(number) ?? []).map(({ data }) => data);
  }

  getBassOpenChapterData(id: number, number: number, chapterId: number): BassOpenChapter | undefined {
    const { RefBassOpenChapter2, RefBassOpenChapterAirForce2 } = Game.RefMgr;
    const table = this.isOfType(id, MassType.ground_force) ? RefBassOpenChapter2 : RefBassOpenChapterAirForce2;
    return table.getData({ number, chapterId });
  }

  /** What a battle has brought, until the city shows how it arrives. */
  setOpenMassGetRewards(buildings: CmdBaseBuildingCacheAppMsg | null): void {
    this.rewards = GameCacheMgr.instance.parseCacheData<CmdBaseBuilding>(buildings);
  }

  /** Hands them over, the last one first. */
  getOpenMassGetRewards(): CmdBaseBuilding[] {
    const { rewards } = this;
    this.rewards = [];
    return rewards.reverse();
  }

  // ---- Where to go next ----

  /** The tutorial opens this one. */
  getFirstMassId(): number | undefined {
    return Game.RefMgr.RefGuideConfig.setting('firstGuideOpenMassId');
  }

  checkFirstOpenNewMass(id: number): boolean {
    return id === this.getFirstMassId();
  }

  checkIsFirstOpenNewMass(): boolean {
    const next = this.getNextOpenNewMassId(MassType.ground_force);
    return next !== undefined && this.checkFirstOpenNewMass(next);
  }

  getMassGroundForceUnlockId(): readonly number[] {
    return this.unlockOrder(MassType.ground_force);
  }

  getMassAirForceUnlockId(): readonly number[] {
    return this.unlockOrder(MassType.air_force);
  }

  private unlockOrder(type: MassType): readonly number[] {
    let order = this.orders.get(type);
    if (!order) {
      const masses = Game.RefMgr.RefBaseMass.getTlRef().map(({ data }) => data);
      order = masses
        .filter(({ massType }) => massType === type)
        .sort((a, b) => a.order - b.order)
        .map(({ id }) => id);
      this.orders.set(type, order);
    }
    return order;
  }

  private firstClosed(type: MassType): number | undefined {
    const order = type === MassType.ground_force ? this.getMassGroundForceUnlockId() : this.getMassAirForceUnlockId();
    return order.find((id) => !this.isBaseMassOpen(id));
  }

  /** Of the next step, if that opens one. */
  private nextPlot(type: MassType): number | undefined {
    const id = this.getNextOpenNewMassId(type);
    return id && id > 0 ? id : undefined;
  }

  private battling(type: MassType): number | undefined {
    return this.getTlCmdBattlingMass().find(({ baseMassId }) => this.isOfType(baseMassId, type))?.baseMassId;
  }

  /** For the tutorial. */
  getGuideMassId(type = MassType.ground_force): { readonly massId: number | undefined; readonly isBattleing: boolean } {
    const battling = this.battling(type);
    if (battling !== undefined) return { massId: battling, isBattleing: true };
    return { massId: this.nextPlot(type) ?? this.firstClosed(type), isBattleing: false };
  }

  /** For buttons that lead to more land: when the kind has none left, to any other. */
  getNextOpenMassId(type: MassType): number | undefined {
    return this.nextPlot(type) ?? this.battling(type) ?? this.firstClosed(type) ?? this.lastNearOpen();
  }

  private lastNearOpen(): number | undefined {
    const masses = Game.RefMgr.RefBaseMass.getTlRef().map(({ data }) => data.id);
    return masses.findLast((id) => !this.isBaseMassOpen(id) && this.isNearOpenBassMass(id));
  }

  /** Side by side, and of one kind. */
  isNearBassMass(id: number, other: number): boolean {
    const [a, b] = [this.massOf(id), this.massOf(other)];
    if (!a || !b || a.massType !== b.massType) return false;
    const [x, y] = [Math.abs(a.massX - b.massX), Math.abs(a.massY - b.massY)];
    return (y === 0 && x === this.massGridCountX) || (x === 0 && y === this.massGridCountY);
  }

  isNearOpenBassMass(id: number): boolean {
    return this.getTlBaseMassId().some((open) => this.isNearBassMass(id, open));
  }

  // ---- Where it lies ----

  /** First cell of the first open plot. */
  getMinGridXy(): Point | undefined {
    const first = this.massOf(Math.min(...this.getTlBaseMassId()));
    return first && { x: first.massX, y: first.massY };
  }

  getMassMapCentreXY(): Point {
    return CENTRE;
  }
}

export const model = ModelBaseMass;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelBaseMass: ModelBaseMass;
  }
}
