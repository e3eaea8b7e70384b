import { clock } from '../../engine';
import { settled } from '../../framework/base/result';
import { FW } from '../../framework/FW';
import type { Point } from '../../framework/utils/DiamondMap';
import type { CmdBattleBatch, CmdBattlePlayer, CmdBattleRound, CmdBattleWrap } from '../../netProto/messages';
import type { ViewAt } from '../../uikit';
import { ECSApp } from '../../script/base/ecs/ECSApp';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import { BattleType } from '../../script/model/ModelBattle';
import type { Goods } from '../../script/ref/rows/goods';
import { BattleHelp } from './BattleHelp';
import { BattlePlayback } from './BattlePlayback';
import { ComBattleSoldier } from './com/ComBattleSoldier';
import type { EntityBattleSoldier } from './entity/EntityBattleSoldier';
import { SystemBattleEffect } from './system/effect/SystemBattleEffect';
import { SystemViewAnimate } from './system/layers/SystemViewAnimate';
import { SystemBattleMap } from './system/map/SystemBattleMap';
import { SystemBattleSoldier } from './system/soldier/SystemBattleSoldier';
import { SystemBattleSoldierInfo } from './system/soldierInfo/SystemBattleSoldierInfo';
import { SystemBattleEffectTip } from './system/tip/SystemBattleEffectTip';
import { SystemBattleUI } from './system/hud/SystemBattleUI';
import type { SystemBattleBase } from './SystemBattleBase';

/** What the caller tells the battle's screens. */
export interface BattleParam {
  readonly isShowBtnTiaoguo?: boolean;
  readonly battleType?: 'tower' | 'expedition';
  readonly tlCmdGoods?: readonly Goods[];
  /** Damage at the end, if it is known before. */
  readonly curDamage?: string;
  // The plot that is fought for, the number of the fight there and the stage
  readonly baseMassId?: number;
  readonly chapterId?: number;
  readonly massIndex?: number;
  /** Of both sides, as the player has read it before. */
  readonly power?: { readonly own: string; readonly enemy: string };
  // Of an expedition
  readonly strName?: string;
  readonly strColl?: string;
  readonly strCollNew?: string;
  readonly isNewMap?: boolean;
  readonly tlCmdGoods2?: readonly Goods[];
  readonly callback?: () => unknown;
  readonly callbackReshow?: () => unknown;
}

/** A fight to be shown. */
export interface BattleStart {
  readonly cmdBattleWrap: CmdBattleWrap;
  readonly battleType: BattleType;
  readonly observerPlayerId: bigint;
  readonly param?: BattleParam | undefined;
}

/** In the order in which they run. */
const SYSTEMS = [
  SystemBattleMap,
  SystemBattleUI,
  SystemViewAnimate,
  SystemBattleSoldier,
  SystemBattleSoldierInfo,
  SystemBattleEffect,
  SystemBattleEffectTip,
];

const SHAKE = 'ui://battle/组件_震屏';

/** Under which the server keeps the player's choice of the speed. */
const SPEED_KEY = 'BattleTimeType';
const FASTEST = 2;

let current: Battle | undefined;

/** Shows fights that the server has decided, one after the other. It lasts until the player leaves the game. */
export class Battle extends ECSApp<EntityBattleSoldier> {
  static override readonly __cname: string = 'Battle';

  static get instance(): Battle | undefined {
    return current;
  }

  static getOrCreate(): Battle {
    return (current ??= new Battle());
  }

  static destroyBattle(): void {
    current?.destroy();
    current = undefined;
  }

  declare protected readonly systemList: SystemBattleBase[];
  readonly battleHelp = new BattleHelp(this);
  private playback = new BattlePlayback(this);
  private shake: ViewAt<typeof SHAKE> | undefined;
  private shakenFrame = -1;

  battleType = BattleType.test;
  otherParam: BattleParam | undefined;
  cmdBattleWrap!: CmdBattleWrap;
  observerPlayerId = 0n;
  tmCmdBattlePlayer: ReadonlyMap<bigint, CmdBattlePlayer> = new Map();

  private now = 0;
  /** Its frames count. Between two fights they don't. */
  running = false;
  /** 1, or 2 for double speed. Fights go on as fast as the last one. */
  timeType = 1;
  // The player's wishes
  isNeedSkip = false;
  isNeedExit = false;

  constructor() {
    super(SYSTEMS);
  }

  // ---- Its systems ----

  get ui(): SystemBattleUI {
    return this.getSystem(SystemBattleUI)!;
  }
  get layers(): SystemViewAnimate {
    return this.getSystem(SystemViewAnimate)!;
  }
  get soldiers(): SystemBattleSoldier {
    return this.getSystem(SystemBattleSoldier)!;
  }
  get effects(): SystemBattleEffect {
    return this.getSystem(SystemBattleEffect)!;
  }
  get tips(): SystemBattleEffectTip {
    return this.getSystem(SystemBattleEffectTip)!;
  }

  // ---- Life ----

  /** Needs the packages "battle" and "battleMapBg". */
  async initOnce(): Promise<void> {
    if (this.stageCom) return;
    const shake = FW.PackageMgr.createCom2(SHAKE);
    if (!shake) throw new Error(`${SHAKE} is missing`);
    const stage = this.createStageCom();
    // No tap reaches what lies beneath
    stage.opaque = stage.isolated = true;
    stage.addChild(shake.toFull());
    shake.tm('组件_震屏_节点').addChild(this.createRootCom(stage.width, stage.height));
    this.shake = shake;
    this.createUICom();
    for (const system of this.systemList) await system.initOnce();
  }

  async init({ battleType, cmdBattleWrap, observerPlayerId, param }: BattleStart): Promise<void> {
    this.checkBeforeInit();
    this.battleType = battleType;
    this.otherParam = param;
    this.cmdBattleWrap = cmdBattleWrap;
    this.observerPlayerId = observerPlayerId;
    const { tlCmdBattlePlayer } = cmdBattleWrap.cmdBattleField;
    for (const { cmdBasePlayer } of tlCmdBattlePlayer)
      Game.ModelMgr.ModelMultiLanguage.parseLanguageContentPlayerName(cmdBasePlayer);
    this.tmCmdBattlePlayer = new Map(tlCmdBattlePlayer.map((player) => [player.cmdBasePlayer.id, player]));
    const speed = Game.ModelMgr.ModelLocalGameCache.getLocalGameCache(SPEED_KEY);
    if (speed) this.timeType = speed === String(FASTEST) ? FASTEST : 1;
    this.isNeedSkip = this.isNeedExit = false;
    this.battleHelp.init(cmdBattleWrap);
    this.playback = new BattlePlayback(this);
    await this.initSystem();
    this.running = true;
  }

  override async initSystem(): Promise<void> {
    for (const system of this.systemList) {
      system.isToPool = false;
      await system.init();
    }
  }

  /** The fight is over, or has never begun. */
  async releaseToPool(): Promise<void> {
    this.running = false;
    clock.scale = 1;
    this.removeAllEntity();
    for (const system of this.systemList.toReversed()) await settled(() => system.releaseToPool());
    this.battleHelp.releaseToPool();
    this.tmCmdBattlePlayer = new Map();
    this.removeFromParent();
  }

  override destroy(): void {
    clock.scale = 1;
    super.destroy();
    this.shake?.dispose();
    this.destroyCom();
  }

  // ---- Frames ----

  override updateFrameLoop(): void {
    if (!this.running) return;
    this.now += clock.delta;
    super.updateFrameLoop();
    this.playback.step();
  }

  /** Milliseconds of the fight. */
  getTime(): number {
    return this.now;
  }

  /** Its time begins. */
  startPlay(): void {
    this.now = this.cmdBattleWrap.cmdBattleField.startTime * 1000;
    clock.scale = this.timeType;
  }

  changeTimeType(): void {
    this.timeType = this.timeType === 1 ? FASTEST : 1;
    if (this.running && !this.playback.isFinished) clock.scale = this.timeType;
    void Game.ModelMgr.ModelLocalGameCache.saveLocalGameCache(SPEED_KEY, String(this.timeType));
  }

  /** Once a frame, however many ask for it. */
  playShake(): void {
    if (this.shakenFrame === clock.frame) return;
    this.shakenFrame = clock.frame;
    this.shake?.getTransition('t0').play();
  }

  // ---- The end ----

  /** Who watches somebody who hasn't taken part sees it with the eyes of the attackers. */
  private get observer(): CmdBattlePlayer | undefined {
    const { tlCmdBattlePlayer } = this.cmdBattleWrap.cmdBattleField;
    return this.tmCmdBattlePlayer.get(this.observerPlayerId) ?? tlCmdBattlePlayer.find(({ attack }) => attack);
  }

  get isWin(): boolean {
    return this.cmdBattleWrap.cmdBattleFinish.winGroup === this.observer?.group;
  }

  showResult(): void {
    clock.scale = 1;
    void Game.CtrlMgr.CtrlTip.hidePanelTip();
    const { cmdBattleField, cmdBattleFinish } = this.cmdBattleWrap;
    this.warn(`战斗结束 battleName: battleId:${cmdBattleField.battleId} winGroup:${cmdBattleFinish.winGroup}`);
    const CtrlBattle = Game.CtrlMgr.CtrlBattle!;
    if (this.battleType === BattleType.exercise) CtrlBattle.showPanelBattleFinishExercise(this, this.isWin);
    else if (this.isWin) CtrlBattle.showPanelBattleFinishWin(this);
    else CtrlBattle.showPanelBattleFinishFail(this);
  }

  /** The player leaves: the city opens the plot that he has won with its last fight. */
  exitBattle(): void {
    const { baseMassId, chapterId, massIndex } = this.otherParam ?? {};
    if (!baseMassId || !chapterId || !massIndex || !this.isWin) return;
    const { length } = Game.ModelMgr.ModelBaseMass.getTlRefBassOpenChapter(baseMassId, massIndex);
    if (length === chapterId) Game.dispatchEvent(EventCenterEventType.openMassPass, baseMassId);
  }

  // ---- What the systems ask ----

  get battleId(): string {
    return this.cmdBattleWrap.cmdBattleField.battleId;
  }

  /** Position of the wave in the report, -1 before the first. */
  get batchIndex(): number {
    return this.playback.batchIndex;
  }
  get nowCmdBattleBatch(): CmdBattleBatch | undefined {
    return this.playback.batch;
  }
  get nowCmdBattleRound(): CmdBattleRound | undefined {
    return this.playback.round;
  }

  isAttacker(playerId: bigint): boolean {
    return !!this.tmCmdBattlePlayer.get(playerId)?.attack;
  }

  isDefker(playerId: bigint): boolean {
    return this.tmCmdBattlePlayer.get(playerId)?.attack === false;
  }

  getCmdBattlePlayerById(playerId: bigint): CmdBattlePlayer | undefined {
    return this.tmCmdBattlePlayer.get(playerId);
  }

  /** The army in front on a site. */
  getSitePlayingSoldier(site: number): EntityBattleSoldier | undefined {
    const army = this.battleHelp.getPlacePlayingCmdBattleArmy(site);
    return army && this.getEntity(ComBattleSoldier.getEntityId(army.id));
  }

  /** Of a site in the current wave. */
  getBattleSitePos(site: number): Readonly<Point> | undefined {
    return this.battleHelp.getBattleSitePos(site, this.batchIndex);
  }
}
