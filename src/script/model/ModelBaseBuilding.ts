import { guarded } from '../../engine';
import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { CmdBaseBuildingStatus } from '../../netProto/CmdInterface';
import type { CmdBaseBuilding } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { CityProduction } from './city/CityProduction';
import type { Id } from './city/CityRows';
import { ModelLoopList } from './ModelLoopList';

const SECOND = 1000;

/**
 * The player's city as the server has it. Buildings, soldiers and decorations stand on its cells, and two equal ones merge into
 * one of the next level. Each layer of this class, from `CityRows` on, answers questions about one side of it.
 */
export class ModelBaseBuilding extends CityProduction {
  static override readonly __cname: string = 'ModelBaseBuilding';

  static get instance(): ModelBaseBuilding {
    return only(ModelBaseBuilding);
  }

  private readonly loop = new ModelLoopList();
  /** Kinds of buildings that the tutorial may have repaired, found when it first asks. */
  private damagedInGuide: number[] | undefined;

  onEnterGame(): void {
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdBaseBuilding');
    this.takeFigures();
    this.loop.startLoop(this, SECOND, [
      { time: SECOND, caller: this, classFunction: this.updateBuildSoldier },
      { time: 3 * SECOND, caller: this, classFunction: this.updateBuildHarvesterHarvest },
    ]);
    eventProxy.addListener(EventType.onAdd, this, this.onAddCmdBaseBuilding);
    eventProxy.addListener(EventType.onUpdate, this, this.takeInfo);
    eventProxy.addListener(EventType.onRemove, this, this.dropInfo);
    this.watchBuffs();
    this.awaited = new Set();
  }

  onExitGame(): void {
    GameCacheMgr.instance.getCache('CmdBaseBuilding').eventProxy.removeCallerListener(this);
    this.unwatchBuffs();
    this.loop.clearLoop();
    this.clearInfos();
    this.resetWork();
    this.awaited = undefined;
    this.damagedInGuide = undefined;
  }

  /** The server may have paid what the harvester still shows here. */
  onReconnectEnd(success: boolean): void {
    if (!success) return;
    this.takeFigures();
    Game.dispatchEvent(EventCenterEventType.harvesterHarvest);
  }

  /** What the client reckons on with begins with what the server has. */
  private takeFigures(): void {
    this.resetWork();
    this.clearInfos();
    // One that can't be read must not cost the others
    for (const row of this.getTlCmdBaseBuilding()) guarded(this.takeInfo, this, row);
    this.takeHarvesterStock();
    this.updateCmdBaseOfCmdBaseDwellings();
  }

  private onAddCmdBaseBuilding(row: CmdBaseBuilding): void {
    this.takeInfo(row);
    if (row.refId === this.getBaseBuildingRefIdByKey('minju')) this.updateCmdBaseOfCmdBaseDwellings();
  }

  // ---- The tutorial ----

  /** A damaged building that the player can repair by now. Only those count that were damaged when this was first asked. */
  getGuideDamageBuildId(): Id | undefined {
    this.damagedInGuide ??= this.findDamagedInGuide();
    const { level } = Game.ModelMgr.ModelPlayer.getCmdPlayer() ?? { level: 0 };
    return this.damagedInGuide
      .map((refId) => this.getCmdBaseBuildingByRefId(refId))
      .find((row) => row && isDamaged(row) && row.level < level)?.id;
  }

  /** Those that need the highest level of the player come first. */
  private findDamagedInGuide(): number[] {
    const { RefBaseBuildingType, RefGuideBuildConfig } = Game.RefMgr;
    const levelFor = (refId: number): number => RefBaseBuildingType.getData(refId)?.condition?.[0]?.number ?? 0;
    return RefGuideBuildConfig.getTlRef()
      .map(({ data }) => data.buildId)
      .filter((refId) => {
        const row = this.getCmdBaseBuildingByRefId(refId);
        return !row || isDamaged(row);
      })
      .sort((a, b) => levelFor(b) - levelFor(a));
  }
}

const isDamaged = ({ status }: CmdBaseBuilding): boolean => status === CmdBaseBuildingStatus.CmdBaseBuildingStatus_Damage;

export const model = ModelBaseBuilding;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelBaseBuilding: ModelBaseBuilding;
  }
}
