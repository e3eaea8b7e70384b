/*
 * Drives the controls lying over the radar's map: they switch between zone and stronghold mode,
 * show or hide the zones and display two of the player's counts. The chosen mode is kept in the
 * static showType of PanelRadarMap, so both panels read one value, while the visibility of zones
 * travels as an event. Closing can start here or at the map, and isClose keeps the return to the
 * world from being requested twice.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { Game } from '../../script/Game';
import type { UIObject } from '../../uikit';
import { PanelRadarMap } from './PanelRadarMap';
import { RadarMapShowType } from './RadarMapShowType';

/**
 * Merges the event's payload into the Payloads interface for type checking; nothing of this exists
 * at run time.
 */
declare module '../../script/controller/EventCenter' {
  interface Payloads {
    /** Whether the zones of the radar are to be seen. */
    [EventCenterEventType.visibleGirdMap]: [isVisible: boolean];
  }
}

const { MajorCityType, WorldZoneType } = RadarMapShowType;

/** Lies over the radar's map, and closes with it: what the player chooses there. */
export class PanelRadarUILeft extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelRadarUILeft';

  override hasBackground = false;
  /** The map closes too, or has done so. */
  isClose = false;
  /**
   * Starts as true without an event being sent; the first click turns it to false and announces
   * that.
   */
  isVisibleMap = true;

  getPoolUrl() {
    return 'ui://worldRadarMap/世界_雷达地图_主UI' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    com.tm('隐藏格子').setClick(this, this.visibleGird);
    Game.addListener(EventCenterEventType.closeMapOfUI, this, this.closeWin);
    this.showVisible();
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdMajorCityPlayer');
    eventProxy.addListener(EventType.onChange, this, this.updateMajorCityTimes);
    this.updateMajorCityTimes();
    com.tm('按钮_通用_问号').setClick(this, this.onClickHelp);
    com.tm('组件_模式_区域').setClick(this, this.onClickShowType, [WorldZoneType]);
    com.tm('组件_模式_要塞').setClick(this, this.onClickShowType, [MajorCityType]);
    this.setShowType();
  }

  override release(): void {
    // Whoever closes all panels doesn't ask this one
    if (!this.isClose) void Game.ModelMgr.ModelCrossService.returnWorldFromRadarMap();
  }

  // ---- What the map shows of itself here ----

  get comLeft(): UIObject {
    // RadarCamera shows and hides this together with btnLeft, and binds its click to the button
    // alone.
    return this.com.tm('组件_左箭头');
  }
  get btnLeft(): UIObject {
    return this.com.tm('按钮_左箭头');
  }
  get comRight(): UIObject {
    return this.com.tm('组件_右箭头');
  }
  get btnRight(): UIObject {
    return this.com.tm('按钮_右箭头');
  }

  // ---- What the player has done this week ----

  private updateMajorCityTimes(): void {
    // Without a cached record both counts are 0. With shareTimes 2 and a setting of 5 the first
    // text ends in 2/5, and without a record in 0/5.
    const { aidRewardTimes = 0, shareTimes = 0 } = GameCacheMgr.instance.get('CmdMajorCityPlayer') ?? {};
    const { RefMajorCityNewConfig: config } = Game.RefMgr;
    const [shares, aids] = [config.setting('shareRewardTimes'), config.setting('maxAidRewardTimes')];
    this.com.tm('组件_要塞奖励次数', '文本_次数').text = FW.G_W('要塞奖励次数：{0}/{1}', shareTimes, shares ?? 0);
    this.com.tm('组件_协防要塞次数', '文本_次数').text = FW.G_W('协防要塞次数：{0}/{1}', aidRewardTimes, aids ?? 0);
  }

  // ---- What the map shows ----

  onClickShowType(type: RadarMapShowType): void {
    if (type === PanelRadarMap.showType) return;
    // Refused before showType changes, so controls and map stay as they were.
    if (Game.ModelMgr.ModelCrossService.isStateFight()) {
      Game.showTip(FW.G_W('跨服战准备、战斗阶段无法查看要塞地图'));
      return;
    }
    // Has to be set first: setShowType reads it, and the map's refresh is given no argument.
    PanelRadarMap.showType = type;
    this.setShowType();
    FW.GamePanelMgr.getGamePanelByClass(PanelRadarMap)?.refleshShowType();
  }

  private setShowType(): void {
    const { com } = this;
    const isZones = PanelRadarMap.showType === WorldZoneType;
    com.tmc('显示模式').selectedPage = isZones ? '区域模式' : '要塞模式';
    com.tm('组件_模式_区域', '按钮_通用_勾选').tmc('勾选').isOn = isZones;
    com.tm('组件_模式_要塞', '按钮_通用_勾选').tmc('勾选').isOn = !isZones;
  }

  private visibleGird(): void {
    this.isVisibleMap = !this.isVisibleMap;
    this.showVisible();
    Game.dispatchEvent(EventCenterEventType.visibleGirdMap, this.isVisibleMap);
  }

  private showVisible(): void {
    this.com.tm('隐藏格子').tmc('隐藏').isOn = this.isVisibleMap;
  }

  private onClickHelp(): void {
    void Game.CtrlMgr.CtrlTip.showPanelShowHelpByKey('leidaditu');
  }

  // ---- The end ----

  override async closePanel(): Promise<void> {
    // Taken when the closing starts here. With the flag up, release doesn't ask for the return a
    // second time.
    if (!this.isClose) {
      this.isClose = true;
      void Game.ModelMgr.ModelCrossService.returnWorldFromRadarMap();
      Game.dispatchEvent(EventCenterEventType.closeMapOfRader);
    }
    await super.closePanel();
  }

  /** The map closes by itself. */
  closeWin(): void {
    // Raised before closePanel, which then skips the return to the world and the event, and just
    // closes this panel.
    this.isClose = true;
    void this.closePanel();
  }
}
