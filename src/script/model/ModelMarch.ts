import { only } from '../../framework/base/only';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { TDic } from '../../framework/collection/TDic';
import { CmdMarchStatus } from '../../netProto/CmdInterface';
import type { CmdMarch } from '../../netProto/messages';
import { Game } from '../Game';
import { buffOf } from '../utils/buffs';
import { ModelImpl } from './ModelImpl';

/** How a march is called back. */
export enum MarchReturnType {
  NULL,
  /** It turns round. */
  Return,
  /** Its leader ends the rally. */
  Dissolve,
  /** A member leaves the rally. */
  CallBack,
}

interface Position {
  readonly x: number;
  readonly y: number;
}

/** They stand where they were sent, and return from there. */
export const STATIONED: readonly CmdMarchStatus[] = [
  CmdMarchStatus.aid_defend,
  CmdMarchStatus.major_city_defend,
  CmdMarchStatus.capital_defend,
  CmdMarchStatus.launch_defend,
  CmdMarchStatus.battle_fort_defend,
  CmdMarchStatus.collect_defend,
];
const RETURNING: readonly CmdMarchStatus[] = [
  ...STATIONED,
  CmdMarchStatus.collect,
  CmdMarchStatus.collect_aid_to,
  CmdMarchStatus.battle_fort_aid,
];
const RALLIED: readonly CmdMarchStatus[] = [CmdMarchStatus.wait_mass, CmdMarchStatus.march_mass];
/** Only the button beside the figure on the map calls them back. */
const ON_THE_WAY: readonly CmdMarchStatus[] = [
  CmdMarchStatus.march_to,
  CmdMarchStatus.march_back,
  CmdMarchStatus.aid_to,
  CmdMarchStatus.major_city_aid_to,
  CmdMarchStatus.halloween_collect,
];

/** Marches that every player may come to have. */
const QUEUES = 3;
const MORE_QUEUES = 'ornament_1030010';
/** The technology that adds marches, and the player's level from which it counts. */
export const QUEUE_TECH = 300_013;
const QUEUE_TECH_LEVEL = 30;

const MOST_RECALLED = 10;

/** The player's armies on the map. The server moves them; here is computed where they are. */
export class ModelMarch extends ModelImpl {
  static override readonly __cname: string = 'ModelMarch';

  static get instance(): ModelMarch {
    return only(ModelMarch);
  }

  private myCmdMarch: TDic<CmdMarch> | undefined;
  /** Ids of those that the player called back last, the oldest first. */
  private readonly recalled: number[] = [];
  private readonly position = { x: 0, y: 0 };

  // ---- The player's marches ----

  onEnterGame(): void {
    this.init();
  }

  onExitGame(): void {
    this.forget();
  }

  /** Also takes off the map what was there before. */
  init(): void {
    if (!this.myCmdMarch) {
      this.myCmdMarch = new TDic();
      const { eventProxy } = GameCacheMgr.instance.getCache('CmdMarch');
      eventProxy.addListener(EventType.onAdd, this, this.keep);
      eventProxy.addListener(EventType.onUpdate, this, this.keep);
      eventProxy.addListener(EventType.onRemove, this, this.drop);
    }
    Game.CtrlMgr.CtrlWorld?.removeMarchAll();
  }

  /** The player has left the map. */
  clear(): void {
    if (!tileMap()) return;
    this.forget();
    GameCacheMgr.instance.clearOne('CmdMarch');
    Game.CtrlMgr.CtrlWorld?.removeMarchAll();
  }

  /** Away from the map the server tells of them only when it is asked. */
  async learn(): Promise<void> {
    if (Game.onWorld) return;
    GameCacheMgr.instance.clearOne('CmdMarch');
    this.init();
    await Game.ModelMgr.ModelCrossService.subscribeMarches();
  }

  private forget(): void {
    GameCacheMgr.instance.getCache('CmdMarch').eventProxy.removeCallerListener(this);
    this.myCmdMarch = undefined;
  }

  private keep(march: CmdMarch): void {
    if (this.isMarchIsMy(march)) this.myCmdMarch!.set(march.id, march);
  }

  private drop({ id }: CmdMarch): void {
    this.myCmdMarch!.remove(id);
  }

  /** By their ids; nothing while the map is left. */
  getMyCmdMarch(): TDic<CmdMarch> | undefined {
    return this.myCmdMarch;
  }

  isHaveMarch(): boolean {
    return !!this.myCmdMarch?.length;
  }

  private find(isWanted: (march: CmdMarch) => boolean): CmdMarch | undefined {
    return this.myCmdMarch?.values.find(isWanted);
  }

  isHaveMarchGoingToXY(x: number, y: number): boolean {
    return !!this.find(({ toX, toY }) => toX === x && toY === y);
  }

  /** One gathers at a field of this kind. */
  isHaveMarchStatus_collect_defend(worldType: number): boolean {
    return !!this.find((each) => each.cmdMarchStatus === CmdMarchStatus.collect_defend && each.toType === worldType);
  }

  isMarchIsMy({ playerId }: CmdMarch): boolean {
    return playerId === Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id;
  }

  /** It leads a rally, or goes alone. */
  checkMarchIsLeader({ id, massMarchId }: CmdMarch): boolean {
    return !massMarchId || massMarchId === id;
  }

  /** The player's part of a rally, by the march that leads it. */
  getMyMarchByMassId(leader: number): CmdMarch | undefined {
    return leader > 0 ? this.find(({ massMarchId }) => massMarchId === leader) : undefined;
  }

  // ---- How many can march at once ----

  /** The server allows so many now. */
  get marchTotalCnt(): number {
    return GameCacheMgr.instance.get('CmdMarchQueue')?.maxQueue ?? 0;
  }

  /** A player who has so many is told that there are no more. */
  get marchTotalCntLimit(): number {
    return QUEUES + Number(!!buffOf('march_queue')) + Number(Game.AppSdk.isShowPayBtn() && hasTaskToken());
  }

  /** So many he could have with all that brings one. */
  get maxQueueNumLimit(): number {
    const isWithoutCard = !Game.AppSdk.isShowPayBtn();
    const isUsed = Game.ModelMgr.ModelPlayer.isUsingOrnamentByKey(MORE_QUEUES);
    return this.marchTotalCntLimit - Number(isWithoutCard) + Number(isUsed);
  }

  /** Those that research has brought. */
  getAddMarchCountFromTech(): number {
    const { ModelPlayer, ModelSystemEffectSub, ModelTech } = Game.ModelMgr;
    if (ModelPlayer.getNumPropertyByKey('level') < QUEUE_TECH_LEVEL) return 0;
    let count = 0;
    for (let level = ModelTech.getCmdTech(QUEUE_TECH)?.level ?? 0; level >= 0; level--) {
      const { effect = [] } = Game.RefMgr.RefTechLevel.getData({ id: QUEUE_TECH, level }, false) ?? {};
      count += ModelSystemEffectSub.getEffectNumberByEffect('march_queue_times_inc', effect);
    }
    return count;
  }

  // ---- Calling back ----

  /** Its status tells how, unless a type is given. False when nothing was asked of the server. */
  doMarchReturn(march: CmdMarch, type = this.returnTypeOf(march)): boolean {
    switch (type) {
      case MarchReturnType.Return:
        this.sendMarchReturn1(march);
        return true;
      case MarchReturnType.Dissolve:
        this.dissolve(march);
        return true;
      case MarchReturnType.CallBack:
        return this.leaveRally(march);
      default:
        return false;
    }
  }

  /** The same for a button on the map, which also turns round those on their way. */
  doMarchReturn2(march: CmdMarch): void {
    if (!this.doMarchReturn(march) && ON_THE_WAY.includes(march.cmdMarchStatus)) this.sendMarchReturn1(march);
  }

  private returnTypeOf(march: CmdMarch): MarchReturnType {
    const { cmdMarchStatus: status } = march;
    if (RETURNING.includes(status)) return MarchReturnType.Return;
    if (status === CmdMarchStatus.join_mass) return MarchReturnType.CallBack;
    if (!RALLIED.includes(status)) return MarchReturnType.NULL;
    return this.checkMarchIsLeader(march) && this.isMarchIsMy(march) ? MarchReturnType.Dissolve : MarchReturnType.CallBack;
  }

  sendMarchReturn1(march: CmdMarch): void {
    const isStationed = STATIONED.includes(march.cmdMarchStatus);
    const turn = isStationed ? { x: march.toX, y: march.toY } : this.getMarchCurPos(march);
    if (!turn) return;
    void Game.AppNetwork.send('CmdMarchMidwayReturnReqMsg', { id: march.id, midX: turn.x, midY: turn.y });
    this.addOptReturnMarch(march);
  }

  /** One that still gathers is nowhere on the map. */
  private dissolve(march: CmdMarch): void {
    const at = march.cmdMarchStatus === CmdMarchStatus.march_mass ? this.getMarchCurPos(march) : undefined;
    const place = at && { curLocationX: at.x, curLocationY: at.y };
    void Game.AppNetwork.send('CmdLeagueMassDissolveReqMsg', { leagueMassId: march.leaguemassId, ...place });
  }

  /** `march` is the player's own or the one that leads. */
  private leaveRally(march: CmdMarch): boolean {
    const own = this.getMyMarchByMassId(march.massMarchId || march.id);
    if (!own) {
      this.warn('找不到自己这个队列', march);
      return false;
    }
    void Game.AppNetwork.send('CmdLeagueMassCallBackReqMsg', { leagueMassId: own.leaguemassId, marchId: own.id });
    return true;
  }

  /** Notes that the player has called it back. */
  addOptReturnMarch({ id }: CmdMarch): void {
    this.recalled.push(id);
    if (this.recalled.length > MOST_RECALLED) this.recalled.shift();
  }

  checkIsOptReturnMarch(id: number): boolean {
    return this.recalled.includes(id);
  }

  // ---- Where one is ----

  /**
   * On the map, in its pixels; nothing while it isn't shown. Later than its arrival it lies beyond the target. Each call answers
   * the same object, since cameras ask in every frame.
   */
  getMarchCurMapPos(
    march: CmdMarch,
    milliseconds = Game.ModelMgr.ModelTime.millisecondServerTime ?? 0,
    isOutbound = true,
  ): Position | undefined {
    const map = tileMap();
    if (!map) return undefined;
    // The map answers the same object each time, too
    const { x: fromX, y: fromY } = map.getMapPosByGridPos(march.fromX, march.fromY);
    const { x: toX, y: toY } = map.getMapPosByGridPos(march.toX, march.toY);
    const ratio = isOutbound ? covered(march, milliseconds) : 1 - covered(march, milliseconds);
    this.position.x = fromX + (toX - fromX) * ratio;
    this.position.y = fromY + (toY - fromY) * ratio;
    return this.position;
  }

  /** Part of its way that it has behind it; more than 1 once it has arrived. */
  getMarchRatio(march: CmdMarch, milliseconds = Game.ModelMgr.ModelTime.millisecondServerTime ?? 0): number {
    return covered(march, milliseconds);
  }

  /** Nobody sets out in the future: if it seems so, the client's clock is slow. */
  checkServerTime(march: CmdMarch): void {
    const { ModelTime } = Game.ModelMgr;
    const { serverTime } = ModelTime;
    const since = sinceWhen(march);
    if (serverTime === undefined || serverTime >= since) return;
    this.warn(`本地时间不对了，比行军队列的开始时间慢了serverTime:${serverTime} startTime:${since}`);
    ModelTime.serverTime = since;
  }

  /** The cell that it is on. */
  getMarchCurPos(march: CmdMarch, milliseconds?: number, isOutbound?: boolean): Position | undefined {
    const at = this.getMarchCurMapPos(march, milliseconds, isOutbound);
    return at && tileMap()?.getGridPosByMapPos(at.x, at.y);
  }
}

/** Cells and pixels of the world, once the player has been there. */
const tileMap = () => Game.CtrlMgr.CtrlWorld?.world?.tileMap;

const isFaster = ({ startTime, cmdMarchLastSpeed: last }: CmdMarch): boolean => !!last && last.speedTime > startTime;

/** When it began to go as fast as it goes now, in seconds. */
const sinceWhen = (march: CmdMarch): number => (isFaster(march) ? march.cmdMarchLastSpeed!.speedTime : march.startTime);

/** Part of its way that a march has behind it. Since it was last sped up it goes on from where it was then. */
function covered(march: CmdMarch, milliseconds: number): number {
  const since = sinceWhen(march);
  const before = isFaster(march) ? march.cmdMarchLastSpeed!.speedLineRatio : 0;
  if (march.endTime === since) return 1;
  return before + ((1 - before) * (milliseconds / 1000 - since)) / (march.endTime - since);
}

const hasTaskToken = (): boolean => Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('task_token');

export const model = ModelMarch;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelMarch: ModelMarch;
  }
}
