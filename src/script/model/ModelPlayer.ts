/* oxlint-disable typescript/no-unsafe-declaration-merging -- the constructor takes over what the themes have */
import { only } from '../../framework/base/only';
import type { TDic } from '../../framework/collection/TDic';
import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { Game } from '../Game';
import type { Ornament } from '../ref/rows/ornaments';
import type { TimeChange } from '../ref/rows/tasks';
import { runningBuff } from '../utils/buffs';
import * as ornaments from './player/ornaments';
import * as properties from './player/properties';
import { ModelImpl } from './ModelImpl';

const themes = { ...ornaments, ...properties };
type Themes = typeof themes;

const QUICK_DRAG = 'lastIsQuickDragOpen';

/** How far the player has come on his level. */
export interface ExpInfo {
  readonly level: number;
  /** There is no higher level; then the amounts are absent. */
  readonly isMax: boolean;
  /** Percent. */
  readonly prgValue: number;
  readonly exp?: number;
  readonly nextExp?: number;
}

/** The role that the player is in the game with. */
export class ModelPlayer extends ModelImpl {
  static override readonly __cname: string = 'ModelPlayer';

  static get instance(): ModelPlayer {
    return only(ModelPlayer);
  }

  /** The tip about a new era has been shown. */
  hadShowAgeChangeTips = false;
  /** 1: the player is guided to his first league. 2: he isn't any more. */
  firstLeagueHelpState = 0;
  /** The injured dragon has a reward for him. */
  saveDragon = false;
  /** How often he has changed his flag. */
  changeFlagTimes = 0;
  // What the map's screens note of each other
  isHideWorldUI = false;
  isLoadUIMainWorldLeft = false;

  private ornaments: TDic<readonly Ornament[], string> | undefined;
  private isQuickDragOpen: boolean | undefined;
  /** The level that the platform has been told. */
  private reportedLevel = 0;

  constructor() {
    super();
    Object.assign(this, themes);
  }

  onExitGame(): void {
    this.isQuickDragOpen = undefined;
  }

  // ---- All ornaments that there are, by the keys of their types ----

  get refOrnamentMap(): TDic<readonly Ornament[], string> {
    return (this.ornaments ??= this.allOrnaments());
  }

  initRefOrnamentMap(): void {
    this.ornaments = this.allOrnaments();
  }

  // ---- Levels ----

  getPlayerMaxLevel(): number {
    return Game.RefMgr.RefPlayerLevel.getTlRef().at(-1)?.data.level ?? 0;
  }

  /** The next era begins there. */
  getPlayerMaxLevelInAge(): number {
    return this.eraAt(1)?.needLevel ?? this.getPlayerMaxLevel();
  }

  getPlayerExpInfo(): ExpInfo {
    const { level = 0, exp } = this.getCmdPlayer() ?? {};
    if (level >= this.getPlayerMaxLevel()) return { level, isMax: true, prgValue: 100 };
    const nextExp = Game.RefMgr.RefPlayerLevel.getData(this.nextLevel(level, exp))?.exp ?? 0;
    const prgValue = Number(BigNumberUtil.dividedBy(BigNumberUtil.multipliedBy(exp, 100), nextExp, 0));
    return { level, isMax: false, prgValue, exp: Number(exp ?? 0), nextExp };
  }

  /** Experience may have gone beyond what the era allows. */
  private nextLevel(level: number, exp: string | undefined): number {
    const cap = this.getPlayerMaxLevelInAge();
    const capExp = Game.RefMgr.RefPlayerLevel.getData(cap, false)?.exp;
    const isBeyond = level >= cap && capExp !== undefined && BigNumberUtil.isGreaterThanOrEqualTo(exp, capExp);
    return (isBeyond ? cap : level) + 1;
  }

  // ---- Eras ----

  /** The number of the player's era, from 1. */
  get era(): number {
    return this.getCmdPlayer()?.socialTimes ?? 1;
  }

  /** The player's era, or one that is so many further. */
  eraAt(steps = 0): TimeChange | undefined {
    return Game.RefMgr.RefTimeChange.getData(this.era + steps, false);
  }

  // ---- World ----

  /** Asked for a tip, it also offers to recover stamina. */
  checkStaminaToCost(cost: number, showTip = false): boolean {
    const isEnough = this.isPropertyOKByKey(cost, 'stamina', showTip);
    if (!isEnough && showTip) void Game.CtrlMgr.CtrlPlayer.showPanelPlayerStaminaRecover();
    return isEnough;
  }

  checkPlayerHaveInWorld(): boolean {
    return (this.getCmdPlayer()?.worldZoneId ?? 0) > 0 || Game.ModelMgr.ModelCrossService.isHaveWorld;
  }

  getStringAreaName(worldZoneId: number): string {
    return Game.RefMgr.RefWorldZone.getData(worldZoneId, false)?.name ?? FW.G_W('无');
  }

  /** Whether a shield protects the player's city. */
  checkMyHaveBarrier(): boolean {
    return !!runningBuff('base_barrier');
  }

  // ---- Dragging in the city without holding a finger down first ----

  /** It is on unless the player has switched it off. */
  getLastIsQuickDragOpen(): boolean {
    return (this.isQuickDragOpen ??= readSwitch(Game.ModelMgr.ModelLocalGameCache.getLocalGameCache(QUICK_DRAG)));
  }

  setLastIsQuickDragOpen(isOpen: boolean): void {
    this.isQuickDragOpen = isOpen;
    void Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache(QUICK_DRAG, isOpen ? '1' : '0');
  }

  // ---- The highest level of the account's roles, which the platform shows the player's friends ----

  /** `reset` for another account. */
  setLevelCloudStorage(reset = false): void {
    if (reset) this.reportedLevel = 0;
    const highest = Math.max(0, ...Game.ModelMgr.ModelServer.tlCmdUserPlayer.map(({ level }) => level));
    if (highest > this.reportedLevel) this.sendLevelCloudStorage(highest);
    this.reportedLevel = highest;
  }

  checkLevelData(): void {
    const { level = 0 } = this.getCmdPlayer() ?? {};
    if (level <= this.reportedLevel) return;
    this.sendLevelCloudStorage(level);
    this.reportedLevel = level;
  }

  sendLevelCloudStorage(level: number): void {
    Game.AppSdk.sendCloudStorge({ level });
  }
}

export interface ModelPlayer extends Themes {}

function readSwitch(saved: string | undefined): boolean {
  const state = Number.parseInt(saved ?? '', 10);
  return Number.isNaN(state) || state === 1;
}

export const model = ModelPlayer;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelPlayer: ModelPlayer;
  }
}
