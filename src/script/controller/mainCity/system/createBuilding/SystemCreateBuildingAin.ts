import { FW } from '../../../../../framework/FW';
import { BigNumberUtil } from '../../../../../framework/utils/BigNumberUtil';
import type { Component } from '../../../../../uikit';
import { Game } from '../../../../Game';
import { zorderCreateBuilding } from '../../layers';
import { SystemMainCityBase } from '../../SystemMainCityBase';

const SITE = 'ui://mainCity/组件_建造中';
/** Milliseconds for which the site stays below the building that has come. */
const OVERLAP = 100;

export interface PendingBuild {
  readonly refId: number;
  readonly level: number;
  readonly gx: number;
  readonly gy: number;
}

/** Gold that a building costs. */
export const priceOf = (id: number, level: number): number =>
  Game.RefMgr.RefBaseBuildingLevel.getData({ id, level }, false)?.consume?.[0]?.number ?? 0;

/** What has been placed, but not been granted yet. It counts in prices, in limits and on the ground. */
export class SystemCreateBuildingAin extends SystemMainCityBase {
  static override readonly __cname: string = 'SystemCreateBuildingAin';

  private readonly pending = new Map<number, PendingBuild>();
  private readonly sites = new Map<number, Component>();
  private lastNumber = 0;

  override async init(): Promise<void> {
    this.createGComponent(zorderCreateBuilding);
  }

  override destroy(): void {
    this.resetData();
    super.destroy();
  }

  /** Answers the number under which it is known. */
  createBuildingAin(build: PendingBuild): number {
    const uuid = ++this.lastNumber;
    this.pending.set(uuid, build);
    const site = FW.PackageMgr.getOrCreateCom2(SITE);
    if (!site) return uuid;
    const { gx, gy, level, refId } = build;
    const { x, y } = this.ecs.mainCityHelp.getBuildingCenterPos(gx, gy, refId);
    site.tm('组件_通用_建筑').updateByRefId(refId, level);
    site.setXY(x, y);
    this.getGCompont()!.addChild(site);
    this.sites.set(uuid, site);
    return uuid;
  }

  /** It has been refused. */
  removeBuildingAin(uuid: number): void {
    this.forget(uuid);
    this.removeSite(uuid);
  }

  /** It has been granted. */
  async delayRemoveBuildingAin(uuid: number): Promise<void> {
    this.forget(uuid);
    await FW.Task.delay(OVERLAP);
    this.removeSite(uuid);
  }

  /** After a reconnect nobody answers any more. */
  resetData(): void {
    for (const uuid of this.pending.keys()) this.forget(uuid);
    for (const uuid of this.sites.keys()) this.removeSite(uuid);
  }

  private forget(uuid: number): void {
    if (this.pending.delete(uuid)) this.ecs.mainCityHelp.clearTmTempGrid();
  }

  private removeSite(uuid: number): void {
    const site = this.sites.get(uuid);
    if (site) FW.PackageMgr.returnToPool2(site);
    this.sites.delete(uuid);
  }

  getTempBuildCount(refId: number): number {
    return [...this.pending.values()].filter((build) => build.refId === refId).length;
  }

  /** Gold, as a decimal text. */
  getTempBuildConsume(): string {
    return [...this.pending.values()].reduce((sum, { refId, level }) => BigNumberUtil.sum(sum, priceOf(refId, level)), '0');
  }

  /** By the number of their request. */
  getBuildingAniDataMapList(): ReadonlyMap<number, PendingBuild> {
    return this.pending;
  }
}
