import { FW } from '../../framework/FW';
import { TDic } from '../../framework/collection/TDic';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdWorldBattleFort, CmdWorldMajorCityLeague, CmdWorldRadarRspMsg } from '../../netProto/messages';
import { isMyLeague, isSelf } from '../../script/controller/common/rows/players';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component, ViewAt } from '../../uikit';
import { MajorCityStatusType } from '../cards/MajorCityStatusType';
import { checkCanAttackByCmd, HELD, RECOVERING, warTargets } from './attackable';
import { MarkerType, RadarMarkers, recover, strongholdIn } from './RadarMarkers';
import type { MarkedPoint } from './RadarMarkers';

type Detail = ViewAt<'ui://worldRadarMap/世界_雷达地图_要塞详情'>;

const { canAttack, occupyingAlly, occupyingEnemy, occupyingSelf, refreshing } = MajorCityStatusType;

/** Milliseconds between two questions to the server. */
const PAUSE = 1000;

/** Colours of the two sides of a war. */
const [LEFT_COLOR, RIGHT_COLOR] = [5, 8];

interface ShownState {
  readonly state: MajorCityStatusType;
  readonly holder?: bigint;
}

/** Tells how things are with the strongholds of all zones, second by second. */
export abstract class RadarStrongholds extends RadarMarkers {
  static override readonly __cname: string = 'RadarStrongholds';

  /** By zone, as all below. */
  protected readonly tmMajorInfo = new TDic<Detail>();
  /** What each tells. Its look is made anew only when that changes. */
  protected readonly _tmMajorCityInfoStatus = new TDic<ShownState>();
  protected _gridComMajorCityInfo!: Component;

  /** The player's server has an enemy, at least when the radar was opened. */
  protected isCrossServiceIng = false;
  /** It is the enemy's world that the radar shows; nothing without a war. */
  protected isCrossService: boolean | undefined;

  private isAsking = false;
  private askedAt = -Infinity;
  private _tlRefWorldZoneBattleFortType: ReadonlyMap<number | undefined, number> | undefined;

  protected createMajorCityInfo(x: number, y: number, zone: number): void {
    const detail = FW.PackageMgr.getOrCreateObject2('ui://worldRadarMap/世界_雷达地图_要塞详情');
    if (!detail) return;
    detail.setXY(x, y);
    detail.touchable = false;
    this._gridComMajorCityInfo.addChild(detail);
    this.tmMajorInfo.set(zone, detail);
    // It may have told of another one before
    this._tmMajorCityInfoStatus.remove(zone);
    const record = this._tmCmdWorldMajorCityLeague.get(zone);
    const kind = strongholdIn(zone);
    detail.tm('文本_名字').text = kind?.name ?? '';
    detail.tm('文本_状态').text = '';
    detail.tmc('已领取').selectedPage = '无';
    if (record && kind) this.setMajorCityInfo(record, detail);
    else {
      detail.tm('文本_状态').text = FW.G_W('跨服区域');
      detail.tmc('类型').selectedPage = '跨服区域';
      showPicture(detail, 'major_city');
    }
  }

  protected setMajorCityInfo(record: CmdWorldMajorCityLeague, detail: Detail): void {
    const { cmdBasePlayer: holder, endTime, status, worldZoneId: zone } = record;
    const left = endTime - serverNow();
    this.setMajorCityGot(zone, detail);
    if (status === RECOVERING && left > 0) this.setMajorCityRefresh(zone, detail, left);
    else if (status === RECOVERING) {
      this.setMajorCityCanAttack(record, detail);
      if (this._functionlimit) detail.tm('文本_状态').text = this.opening();
    } else if (status === HELD && !holder) this.setMajorCityCanAttack(record, detail);
    else if (status === HELD && left > 0) this.setMajorCityHeld(record, detail, left);
    else if (status === HELD) void this.askAgain();
  }

  /** What the player himself has got of it. */
  private setMajorCityGot(zone: number, detail: Detail): void {
    const attacks = FW.GameCacheMgr.get('CmdMajorCityPlayer')?.tlCmdMajorCityPlayerAttackInfo ?? [];
    const own = attacks.find(({ worldZoneId }) => worldZoneId === zone);
    detail.tmc('已领取').selectedPage = own ? (own.giveUp ? '放弃' : '领取') : '无';
  }

  /** Whether a detail has to look otherwise from now on. */
  private changes(zone: number, state: MajorCityStatusType, holder?: bigint): boolean {
    const former = this._tmMajorCityInfoStatus.get(zone);
    if (former?.state === state && former.holder === holder) return false;
    this._tmMajorCityInfoStatus.set(zone, { state, ...(holder !== undefined && { holder }) });
    return true;
  }

  private setMajorCityRefresh(zone: number, detail: Detail, left: number): void {
    detail.tm('文本_状态').text = FW.G_W('{0}后刷新', TimeUtil.timeSec2HMSStr(left));
    if (!this.changes(zone, refreshing)) return;
    detail.tmc('类型').selectedPage = '要塞';
    showPicture(detail, 'major_city_building');
    // Nobody can attack it now
    this.removeZoneMarker(this.cmdAllShowMap, zone);
    const holder = this._tmCmdWorldMajorCityLeague.get(zone)?.cmdBasePlayer;
    if (holder && !isSelf(holder.id)) this.removeZoneMarker(this.cmdWMajorCityMap, zone);
  }

  private setMajorCityCanAttack(record: CmdWorldMajorCityLeague, detail: Detail): void {
    const { worldZoneId: zone } = record;
    if (!this.changes(zone, canAttack)) return;
    detail.tm('文本_状态').text = this._functionlimit ? '' : FW.G_W('可攻占');
    detail.tmc('类型').selectedPage = '要塞';
    showPicture(detail, 'major_city');
    const isTarget = !this.isZoneMode && isInLeague() && checkCanAttackByCmd(record);
    if (isTarget) this.initBudingByPos([this.getPointByWorldZoneId(zone)], MarkerType.attack);
  }

  private setMajorCityHeld(record: CmdWorldMajorCityLeague, detail: Detail, left: number): void {
    const { cmdBasePlayer, leagueId, worldZoneId } = record;
    const { headFrameRefId, gender, id, img } = cmdBasePlayer!;
    detail.tm('文本_状态').text = TimeUtil.timeSec2HMSStr(left);
    const others = isMyLeague(leagueId) ? occupyingAlly : occupyingEnemy;
    if (!this.changes(worldZoneId, isSelf(id) ? occupyingSelf : others, id)) return;
    detail.tmc('类型').selectedPage = '玩家';
    detail.tm('组件_通用_头像').updateHead(img, gender, true, headFrameRefId);
  }

  /** Until strongholds open on this server. */
  private opening(): string {
    const left = this._functionlimitTime - serverNow();
    return left > 0 ? TimeUtil.timeSec2HMSStr(left) : FW.G_W('可攻占');
  }

  // ---- Every second ----

  protected loop(): void {
    this.tmMajorInfo.work((detail, zone) => {
      const record = this._tmCmdWorldMajorCityLeague.get(zone);
      if (record && strongholdIn(record.worldZoneId)) this.setMajorCityInfo(record, detail);
    });
    if (this._functionlimitTime <= serverNow()) this._functionlimit = false;
  }

  /** Somebody's time has run out: the server knows what comes then. One question is for all who wait. */
  private async askAgain(): Promise<void> {
    const now = Game.ModelMgr.ModelTime.millisecondServerTime ?? 0;
    if (this.isAsking || now - this.askedAt < PAUSE) return;
    const { shown } = this;
    this.isAsking = true;
    this.askedAt = now;
    try {
      const answer = await Game.AppNetwork.sendQuiet('CmdWorldRadarReqMsg', this.route, this);
      if (answer && shown === this.shown) this.cmdWorldRadarRspMsg(answer);
    } finally {
      this.isAsking = false;
    }
  }

  /** Which server is asked. */
  protected get route(): { crossServerId?: boolean } {
    return this.isCrossService === undefined ? {} : { crossServerId: this.isCrossService };
  }

  protected cmdWorldRadarRspMsg({ tlCmdWorldMajorCityLeague }: CmdWorldRadarRspMsg): void {
    for (const record of tlCmdWorldMajorCityLeague) this._tmCmdWorldMajorCityLeague.set(record.worldZoneId, record);
  }

  // ---- What the player can attack ----

  protected getTlFightMajorCity(
    records: readonly CmdWorldMajorCityLeague[],
    forts: readonly CmdWorldBattleFort[],
  ): MarkedPoint[] {
    if (!isInLeague()) return [];
    const isWar = this.isCrossServiceIng && Game.ModelMgr.ModelCrossService.isStateFight();
    const open = records.filter((record) => !record.flag && checkCanAttackByCmd(record)).map(({ worldZoneId }) => worldZoneId);
    return (isWar ? this.warTargets(records, forts) : open).map((zone) => this.getPointByWorldZoneId(zone));
  }

  private warTargets(zones: readonly CmdWorldMajorCityLeague[], forts: readonly CmdWorldBattleFort[]): number[] {
    const ownServer = Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
    return warTargets({
      zones,
      forts,
      ownServer,
      ownColor: this.getCorssServerColor(ownServer),
      zoneOfFort: (type) => this.fortZones.get(type),
      neighboursOf: (zone) => this.tileMap.getAdjacentTlWorldZoneId(zone),
    });
  }

  private get fortZones(): ReadonlyMap<number | undefined, number> {
    return (this._tlRefWorldZoneBattleFortType ??= new Map(
      Game.RefMgr.RefWorldZone.getTlRef().flatMap(({ data }) => (data.battleFortType ? [[data.battleFortType, data.id]] : [])),
    ));
  }

  /** That of the side of a server, which both sides see alike. */
  protected getCorssServerColor(serverId: number): number {
    const { ModelCrossService: war } = Game.ModelMgr;
    return war.isMyServerId(serverId) === war.isBattleFortLeft() ? LEFT_COLOR : RIGHT_COLOR;
  }

  override clearMap(): void {
    super.clearMap();
    recover(this.tmMajorInfo);
    this._tmMajorCityInfoStatus.clear();
  }
}

const isInLeague = (): boolean => Game.ModelMgr.ModelLeague.getMyLeagueId() !== undefined;

function showPicture(detail: Detail, key: 'major_city' | 'major_city_building'): void {
  const { icon2 = '' } = Game.RefMgr.RefWorldTypeKey.getData(key) ?? {};
  detail.tm('装载器_要塞').url = icon2 && RefGame.resPath + icon2;
}
