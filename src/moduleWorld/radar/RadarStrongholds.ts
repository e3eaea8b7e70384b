/*
 * Keeps the stronghold details on the radar up to date and marks those the player can attack.
 * Answers from the server fill the records by zone; loop then passes each record with its detail
 * to setMajorCityInfo, which picks a state from status, holder and remaining time. Countdown texts
 * are written on every pass, but pictures, pages and markers only when changes() reports a new
 * state or holder. When the time of a held stronghold runs out, the server is asked again, and the
 * next pass shows the answer.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TDic } from '../../framework/collection/TDic';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdWorldBattleFort, CmdWorldMajorCityLeague, CmdWorldRadarRspMsg } from '../../netProto/messages';
import { isMyLeague, isSelf } from '../../script/controller/common/rows/players';
import { strongholdLook } from '../../script/controller/worldCommon/strongholdLook';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { serverNow } from '../../script/utils/serverCalendar';
import type { Component, ViewAt } from '../../uikit';
import { MajorCityStatusType } from '../cards/MajorCityStatusType';
import type { PanelRadarMap } from './PanelRadarMap';
import { checkCanAttackByCmd, HELD, RECOVERING, strongholdIn, warTargets } from './attackable';
import { MarkerType, middleOf, recover } from './RadarMarkers';

type Detail = ViewAt<'ui://worldRadarMap/世界_雷达地图_要塞详情'>;

const { canAttack, occupyingAlly, occupyingEnemy, occupyingSelf, refreshing } = MajorCityStatusType;

/** Milliseconds between two questions to the server. */
const PAUSE = 1000;

/**
 * The holder is set only for held strongholds, so that a change of hands shows even if the state
 * stays the same.
 */
interface ShownState {
  readonly state: MajorCityStatusType;
  readonly holder?: bigint;
}

/** Tells how things are with the strongholds of all zones, second by second. */
export class RadarStrongholds {
  /** By zone, as all below. */
  readonly tmMajorInfo = new TDic<Detail>();
  /** What each tells. Its look is made anew only when that changes. */
  readonly _tmMajorCityInfoStatus = new TDic<ShownState>();
  /**
   * Latest record of each zone. Normally to be filled before details are made, as a zone without
   * one is first drawn as 跨服区域.
   */
  readonly _tmCmdWorldMajorCityLeague = new TDic<CmdWorldMajorCityLeague>();

  /** They are still closed, since the server is too young. */
  private _functionlimit = false;
  /** Second in which they open. */
  private _functionlimitTime = 0;

  /**
   * Together with askedAt this limits askAgain; -Infinity lets the very first question through.
   */
  private isAsking = false;
  private askedAt = -Infinity;
  private _tlRefWorldZoneBattleFortType: ReadonlyMap<number | undefined, number> | undefined;

  constructor(private readonly map: PanelRadarMap) {}

  init(): void {
    // Seconds still to wait; a missing value counts as 0, which means open. With 3600 the
    // countdown starts at one hour.
    const opensIn = Game.ModelMgr.ModelFunctionLimit.getServerStartDateTimeByKey('major_city', 'serverStartDate') ?? 0;
    this._functionlimit = opensIn > 0;
    this._functionlimitTime = serverNow() + opensIn;
  }

  createMajorCityInfo(layer: Component, x: number, y: number, zone: number): void {
    const detail = FW.PackageMgr.getOrCreateObject2('ui://worldRadarMap/世界_雷达地图_要塞详情');
    if (!detail) return;
    detail.setXY(x, y);
    detail.touchable = false;
    layer.addChild(detail);
    this.tmMajorInfo.set(zone, detail);
    // It may have told of another one before
    this._tmMajorCityInfoStatus.remove(zone);
    // Views come from a pool, so texts and pages are set anew here, whatever the view displayed
    // before.
    const record = this._tmCmdWorldMajorCityLeague.get(zone);
    const kind = strongholdIn(zone);
    detail.tm('文本_名字').text = kind?.name ?? '';
    detail.tm('文本_状态').text = '';
    detail.tmc('已领取').selectedPage = '无';
    if (record && kind) this.setMajorCityInfo(record, detail);
    else {
      // Either no record has come for this zone or it has no stronghold; loop leaves the detail
      // alone as long as that holds.
      detail.tm('文本_状态').text = FW.G_W('跨服区域');
      detail.tmc('类型').selectedPage = '跨服区域';
      showPicture(detail, zone);
    }
  }

  setMajorCityInfo(record: CmdWorldMajorCityLeague, detail: Detail): void {
    const { cmdBasePlayer: holder, endTime, status, worldZoneId: zone } = record;
    // Seconds left: an endTime of 1000 at second 940 gives 60. Zero or less means that the phase
    // is over, which the branches below treat differently for recovering and held ones.
    const left = endTime - serverNow();
    this.setMajorCityGot(zone, detail);
    if (status === RECOVERING && left > 0) this.setMajorCityRefresh(zone, detail, left);
    else if (status === RECOVERING) {
      this.setMajorCityCanAttack(record, detail);
      // Written on every pass and after setMajorCityCanAttack, which leaves the text empty while
      // the limit lasts.
      if (this._functionlimit) detail.tm('文本_状态').text = this.opening();
    } else if (status === HELD && !holder) this.setMajorCityCanAttack(record, detail);
    else if (status === HELD && left > 0) this.setMajorCityHeld(record, detail, left);
    else if (status === HELD) void this.askAgain();
  }

  /** What the player himself has got of it. */
  private setMajorCityGot(zone: number, detail: Detail): void {
    // Read from the cache on each pass and not covered by changes(), so a newly claimed or
    // abandoned reward appears without a change of state.
    const attacks = GameCacheMgr.instance.get('CmdMajorCityPlayer')?.tlCmdMajorCityPlayerAttackInfo ?? [];
    const own = attacks.find(({ worldZoneId }) => worldZoneId === zone);
    detail.tmc('已领取').selectedPage = own ? (own.giveUp ? '放弃' : '领取') : '无';
  }

  /** Whether a detail has to look otherwise from now on. */
  private changes(zone: number, state: MajorCityStatusType, holder?: bigint): boolean {
    // Comparing also stores the new state, so a second call with the same values returns false. If
    // holder 7n gives way to 9n, both enemies, the state is equal but the head has to be replaced,
    // and the result is true.
    const former = this._tmMajorCityInfoStatus.get(zone);
    if (former?.state === state && former.holder === holder) return false;
    this._tmMajorCityInfoStatus.set(zone, { state, ...(holder !== undefined && { holder }) });
    return true;
  }

  private setMajorCityRefresh(zone: number, detail: Detail, left: number): void {
    // Ahead of the check, because the countdown moves on even when nothing else does.
    detail.tm('文本_状态').text = FW.G_W('{0}后刷新', TimeUtil.timeSec2HMSStr(left));
    if (!this.changes(zone, refreshing)) return;
    detail.tmc('类型').selectedPage = '要塞';
    showPicture(detail, zone, true);
    // Nobody can attack it now
    const { markers } = this.map;
    markers.removeZoneMarker(markers.cmdAllShowMap, zone);
    // The marker in cmdWMajorCityMap goes too if the record names another player as holder; the
    // player's own one stays.
    const holder = this._tmCmdWorldMajorCityLeague.get(zone)?.cmdBasePlayer;
    if (holder && !isSelf(holder.id)) markers.removeZoneMarker(markers.cmdWMajorCityMap, zone);
  }

  private setMajorCityCanAttack(record: CmdWorldMajorCityLeague, detail: Detail): void {
    const { worldZoneId: zone } = record;
    if (!this.changes(zone, canAttack)) return;
    detail.tm('文本_状态').text = this._functionlimit ? '' : FW.G_W('可攻占');
    detail.tmc('类型').selectedPage = '要塞';
    showPicture(detail, zone);
    // Adding is harmless if the zone is marked already: RadarMarkers skips a key it has.
    if (!this.map.isZoneMode && isInLeague() && checkCanAttackByCmd(record)) this.markTargets([zone]);
  }

  private setMajorCityHeld(record: CmdWorldMajorCityLeague, detail: Detail, left: number): void {
    const { cmdBasePlayer, leagueId, worldZoneId } = record;
    // The caller has ruled out a missing holder before coming here.
    const { headFrameRefId, gender, id, img } = cmdBasePlayer!;
    detail.tm('文本_状态').text = TimeUtil.timeSec2HMSStr(left);
    const others = isMyLeague(leagueId) ? occupyingAlly : occupyingEnemy;
    // The player's own id takes precedence over the league, so his stronghold is never listed as
    // an ally's.
    if (!this.changes(worldZoneId, isSelf(id) ? occupyingSelf : others, id)) return;
    detail.tmc('类型').selectedPage = '玩家';
    detail.tm('组件_通用_头像').updateHead(img, gender, !!headFrameRefId, headFrameRefId);
  }

  /** Until strongholds open on this server. */
  private opening(): string {
    const left = this._functionlimitTime - serverNow();
    return left > 0 ? TimeUtil.timeSec2HMSStr(left) : FW.G_W('可攻占');
  }

  // ---- Every second ----

  loop(): void {
    this.tmMajorInfo.work((detail, zone) => {
      const record = this._tmCmdWorldMajorCityLeague.get(zone);
      if (record && strongholdIn(record.worldZoneId)) this.setMajorCityInfo(record, detail);
    });
    // Checked after the details: the pass that finds the time reached still goes through
    // opening(), which writes 可攻占 over the countdown of a recovering stronghold.
    if (this._functionlimitTime <= serverNow()) this._functionlimit = false;
  }

  /** Somebody's time has run out: the server knows what comes then. One question is for all who wait. */
  private async askAgain(): Promise<void> {
    const now = Game.ModelMgr.ModelTime.millisecondServerTime ?? 0;
    // After a question at 5000 ms, one at 5600 is dropped and one at 6000 is sent, provided that
    // the earlier one has been answered.
    if (this.isAsking || now - this.askedAt < PAUSE) return;
    const { shown } = this.map;
    this.isAsking = true;
    this.askedAt = now;
    try {
      const answer = await Game.AppNetwork.sendQuiet('CmdWorldRadarReqMsg', this.map.war.route, this.map);
      // Only records are replaced here; an answer for a map that is no longer displayed is
      // discarded.
      if (answer && shown === this.map.shown) this.cmdWorldRadarRspMsg(answer);
    } finally {
      // Also reached when sending fails; otherwise no further question could ever go out.
      this.isAsking = false;
    }
  }

  cmdWorldRadarRspMsg({ tlCmdWorldMajorCityLeague }: CmdWorldRadarRspMsg): void {
    // Replaces records zone by zone; zones absent from the answer keep theirs.
    for (const record of tlCmdWorldMajorCityLeague) this._tmCmdWorldMajorCityLeague.set(record.worldZoneId, record);
  }

  // ---- What the player can attack ----

  markAllTargets(records: readonly CmdWorldMajorCityLeague[], forts: readonly CmdWorldBattleFort[]): void {
    if (!isInLeague()) return;
    const isWar = this.map.war.isCrossServiceIng && Game.ModelMgr.ModelCrossService.isStateFight();
    // Outside the war's fight these are the targets: records without a flag that pass the attack
    // check.
    const open = records.filter((record) => !record.flag && checkCanAttackByCmd(record)).map(({ worldZoneId }) => worldZoneId);
    this.markTargets(isWar ? this.warTargets(records, forts) : open);
  }

  private markTargets(zones: readonly number[]): void {
    const { markers } = this.map;
    // While strongholds are closed nothing gets marked.
    if (!this._functionlimit) markers.initBudingByPos(zones.map(middleOf), MarkerType.attack);
  }

  private warTargets(zones: readonly CmdWorldMajorCityLeague[], forts: readonly CmdWorldBattleFort[]): number[] {
    const ownServer = Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
    // Calls the imported function, not this method, and hands it the lookups it needs for forts
    // and neighbouring zones.
    return warTargets({
      zones,
      forts,
      ownServer,
      ownColor: this.map.war.getCorssServerColor(ownServer),
      zoneOfFort: (type) => this.fortZones.get(type),
      neighboursOf: (zone) => this.map.tileMap.getAdjacentTlWorldZoneId(zone),
    });
  }

  private get fortZones(): ReadonlyMap<number | undefined, number> {
    // Built on first use and then kept, even through clear(). Zones without a fort type are left
    // out; if two shared a type, the later one would win.
    return (this._tlRefWorldZoneBattleFortType ??= new Map(
      Game.RefMgr.RefWorldZone.getTlRef().flatMap(({ data }) => (data.battleFortType ? [[data.battleFortType, data.id]] : [])),
    ));
  }

  clear(): void {
    this._tmCmdWorldMajorCityLeague.clear();
    // Returns the views to the pool and empties the map as well, so no detail is updated after it
    // has been given back.
    recover(this.tmMajorInfo);
    this._tmMajorCityInfoStatus.clear();
  }
}

const isInLeague = (): boolean => Game.ModelMgr.ModelLeague.getMyLeagueId() !== undefined;

function showPicture(detail: Detail, zone: number, isRuin = false): void {
  // A zone without a look yields an undefined icon, which is passed on to urlOf.
  const { icon2 } = strongholdLook(zone, isRuin) ?? {};
  detail.tm('装载器_要塞').url = RefGame.urlOf(icon2);
}
