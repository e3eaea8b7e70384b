/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import type { CacheOf } from '../../framework/cache/GameCacheMgr';
import { CacheSubEnum } from '../../netProto/CmdInterface';
import type { CmdTech, CmdTechConsume } from '../../netProto/messages';
import { Game } from '../Game';
import type { Tech } from '../ref/rows/technology';
import { serverNow } from '../utils/serverCalendar';
import { sortBy } from '../utils/sortBy';
import * as soldierParts from './tech/soldierParts';
import { ModelImpl } from './ModelImpl';

type SoldierParts = typeof soldierParts;

/** Technologies that let soldiers merge higher, by the keys of the stores that hold these soldiers. */
const COMPOSE: Readonly<Record<string, string>> = {
  junying: 'army_compose',
  cheku: 'machinery_compose',
  jichang: 'airforce_compose',
};

const CACHES = [CacheSubEnum.Sub_CmdTechEnum, CacheSubEnum.Sub_CmdTechConsumeEnum];

/** Milliseconds between two looks at the server's clock, which goes on while the app is hidden. */
const LOOK = 1000;

/** The effect of a city's looks that lets all soldiers merge higher. */
const MERGE_HIGHER = { type: 1, subType: 9 };

/** What the player has researched, and what he may research next. */
export class ModelTech extends ModelImpl {
  static override readonly __cname: string = 'ModelTech';

  static get instance(): ModelTech {
    return only(ModelTech);
  }

  /** When the research is over of whose end the server has to hear, in seconds. */
  private end = 0;

  constructor() {
    super();
    Object.assign(this, soldierParts);
  }

  async onEnterGame(): Promise<void> {
    await Game.AppGameCacheMgr.subscribe(CACHES);
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    // Those that couldn't be renewed with the rest
    if (success) await Game.AppGameCacheMgr.subscribe(CACHES);
  }

  onExitGame(): void {
    clock.clear(this, this.look);
  }

  // ---- Technologies and their levels ----

  getCmdTech(id: number): CmdTech | undefined {
    return GameCacheMgr.instance.get('CmdTech', id) ?? undefined;
  }

  getTlCmdTech(): CmdTech[] {
    return GameCacheMgr.instance.getValues('CmdTech') ?? [];
  }

  getTechByKey(key: string): CmdTech | undefined {
    return this.getTlCmdTech().find(({ refId }) => Game.RefMgr.RefTech.getData(refId)?.key === key);
  }

  /** Of one that lets soldiers merge higher. */
  getTechLevel(key: string): number {
    const own = this.getTechByKey(key)?.level ?? Game.RefMgr.RefTechKey.getData(key)?.initLevel ?? 0;
    return own + this.getTechEffectAddLevelSoldierCompose();
  }

  /** Without what a city's looks add. */
  levelOf(id: number): number {
    return this.getCmdTech(id)?.level ?? Game.RefMgr.RefTech.getData(id)?.initLevel ?? 0;
  }

  /** Levels that a technology has beyond what was researched. */
  getTechEffectAddLevel(id: number): number {
    const key = Game.RefMgr.RefTech.getData(id)?.key ?? '';
    return Object.values(COMPOSE).includes(key) ? this.getTechEffectAddLevelSoldierCompose() : 0;
  }

  getTechEffectAddLevelSoldierCompose(): number {
    const skin = Game.ModelMgr.ModelPlayer.getCmdOrnamentUseByTypeKey('baseSkin');
    const effect = skin && Game.RefMgr.RefOrnament.getData(skin.refId)?.effectUsed?.[0];
    return effect?.type === MERGE_HIGHER.type && effect.subType === MERGE_HIGHER.subType ? effect.number : 0;
  }

  getTechKeyBySoldierStoreKey(building: string): string | undefined {
    return COMPOSE[building];
  }

  /** Of the technology that a building asks for. */
  getBuildLevelByBuildRefId(building: number): number {
    const needed = Game.RefMgr.RefBaseBuildingLevel.getData({ id: building, level: 1 }, false)?.buildCondition?.[0];
    return (needed && this.getCmdTech(needed.refId)?.level) ?? 1;
  }

  getTechRefIdByBuildRefid(building: number, level: number, showTip = false): number | undefined {
    return Game.ModelMgr.ModelBaseBuilding.getConditionByBuildRefid(building, level, showTip)?.[0]?.refId;
  }

  /** All of a type that can be researched. */
  getRefSortList(type: number): Tech[] {
    const rows = Game.RefMgr.RefTech.getTlRef().map(({ data }) => data);
    return sortBy(
      rows.filter((row) => row.type === type && !row.noUse),
      ({ order }) => [order],
    );
  }

  // ---- Research ----

  getCmdTechConsume(): CmdTechConsume | undefined {
    return GameCacheMgr.instance.get('CmdTechConsume') ?? undefined;
  }

  /** A cost after the player's discount. */
  getConsume(amount: number): number {
    return amount - (amount * (this.getCmdTechConsume()?.techConsumeadd ?? 0)) / 1000;
  }

  /** Whether the player has all that the next level asks for. */
  isTechCanLevelUp(id: number, playerLevel = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0): boolean {
    const next = Game.RefMgr.RefTechLevel.getData({ id, level: this.levelOf(id) + 1 }, false);
    if (!next || playerLevel < next.needPlayerLevel) return false;
    if (next.needPlayerTechLevel?.some(({ refId, level }) => this.levelOf(refId) < level)) return false;
    return next.consume.every(({ refId, number }, i) => {
      const held = Game.ModelMgr.ModelItem.getCountByRefId(refId);
      return held > 0 && held >= (i === 0 ? this.getConsume(number) : number);
    });
  }

  /** What is being researched. */
  getCurrentLevelUpCmdTech(cache: CacheOf<'CmdTech'> = GameCacheMgr.instance.getCache('CmdTech')): CmdTech | undefined {
    const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
    return cache.getValues().find(({ levelUpTime }) => levelUpTime > now);
  }

  /** Tells the server when the running research has come to its end, however often this is called. */
  checkTechLevelUpIsFinishAutoUpdate(cache?: CacheOf<'CmdTech'>): void {
    const running = this.getCurrentLevelUpCmdTech(cache);
    if (!running) return;
    this.end = running.levelUpTime;
    clock.unscaledLoop(LOOK, this, this.look);
  }

  private look(): void {
    if (serverNow() <= this.end || !Game.AppNetwork.isCanSendUnimportance()) return;
    clock.clear(this, this.look);
    this.sendTechLevelUpIsFinish();
  }

  sendTechLevelUpIsFinish(): void {
    void Game.AppNetwork.sendQuiet('CmdTechLevelUpIsFinishReqMsg');
  }
}

export interface ModelTech extends SoldierParts {}

export const model = ModelTech;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelTech: ModelTech;
  }
}
