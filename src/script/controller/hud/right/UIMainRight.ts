/*
 * Assembles the right side of the main screen from parts that each look after one area, and passes
 * on to them what the game reports. `init` builds the parts, fills the column of activities and
 * then starts listening. From there on, events, server pushes and cache changes mostly end in a
 * rebuild of the column, whose rules read the present state. Since time alone can start or end an
 * activity, a loop also compares a summary of them once a second. `release` stops the loop and
 * destroys the parts.
 */
import { clock } from '../../../../engine';
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { GamePanelMgrEventType } from '../../../../framework/gsm/GamePanelMgr';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { CmdActivityTypeEnum } from '../../../../netProto/CmdInterface';
import type { CmdActivitySimple, CmdGameActivityBroMsg, CmdPlayer, CmdRechargeLevel } from '../../../../netProto/messages';
import type { Component } from '../../../../uikit';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { SystemMsgEventEnum } from '../../event/CtrlEvent';
import { EventCenterEventType } from '../../EventCenter';
import { RedDotType } from '../../redDot/RedDotType';
import { showBadge, waiting } from '../badges';
import { SCENE_TYPE, sortingOrders } from '../hud';
import { activitiesOf } from './activities';
import { CommanderTip } from './CommanderTip';
import { EventTips } from './EventTips';
import { festivals } from './festivals';
import { LeagueHelp } from './LeagueHelp';
import { Menu } from './Menu';
import type { WayName } from './Menu';
import { offers } from './offers';
import { PushedGifts } from './PushedGifts';
import { SideColumn } from '../SideColumn';

/** Milliseconds between two looks at which activities are on. */
const LOOK = 1000;

/** The ways into the game's parts, and what is on just now. */
export class UIMainRight extends AppGameUI {
  static override readonly __cname: string = 'UIMainRight';

  private column!: SideColumn;
  private menu!: Menu;
  private help!: LeagueHelp;
  private tips!: EventTips;
  private commander!: CommanderTip;
  private gifts!: PushedGifts;
  /**
   * Stays false until the server answers or pushes. The column reads it through a getter in
   * `makeColumn`.
   */
  private isBossOpen = false;
  /** Which activities have begun, and which are over. */
  private begun = '';

  getComUrl() {
    return 'ui://main/组件_主UI_右UI' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    this.container.sortingOrder = sortingOrders.chat + 1;
    com.tm('iconShop').setClick(null, async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShop());
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDShopAll, this, this.updateShop);
    this.updateShop();
    this.menu = new Menu((name) => com.tm(name));
    this.help = new LeagueHelp(com);
    this.tips = new EventTips(com);
    // Both functions look up `this.column` only when called, because the column is created further
    // down.
    this.commander = new CommanderTip(
      () => this.column.get('btn_huodong'),
      () => this.column.refresh('btn_huodong'),
    );
    this.gifts = new PushedGifts(() => this.isVisible());
    this.column = this.makeColumn();
    this.placeRubbish();
    this.column.rebuild();
    // Has to follow `makeColumn`, since the handlers take hold of the column right here.
    this.listen();
    // Remembers the state that the column has just been built from, so the loop rebuilds only
    // after a change.
    this.begun = begunActivities();
    clock.loop(LOOK, this, this.watchActivities);
    // Not awaited: the column stands without the boss at first and is rebuilt when the answer
    // comes.
    void this.askForBoss();
    this.setVisible(true);
  }

  override release(): void {
    clock.clearAll(this);
    FW.GamePanelMgr.eventProxy.removeCallerListener(this);
    Game.CtrlMgr.CtrlEvent.msgEventProxy.removeCallerListener(this);
    // The parts register clocks and listeners under themselves, so clearing those of the view
    // doesn't reach them.
    for (const part of [this.menu, this.help, this.tips, this.commander, this.gifts, this.column]) part.destroy();
  }

  /** Until its function opens, it isn't there. */
  override setVisible(visible: boolean): void {
    super.setVisible(visible && Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('mainCityDownFuncion'));
  }

  override updateBySceneType(sceneType: SCENE_TYPE): void {
    this.com.tmc('场景').select(sceneType === SCENE_TYPE.WORLD ? '世界' : '主城');
    this.menu.update();
  }

  onReconnectEnd(): void {
    // A push sent while the connection was down wasn't heard, so the state is asked for again.
    void this.askForBoss();
  }

  /** A button of the menu, for whoever points or flies there. */
  getBtnByComFlag(name: WayName): Component {
    return this.com.tm(name);
  }

  private makeColumn(): SideColumn {
    const view = this;
    // Getters and not plain values: the rules are handed over once, and copies would stay at the
    // false of that moment.
    const now = {
      get isBossOpen() {
        return view.isBossOpen;
      },
      get mayInvite() {
        return view.commander.leavesRoom;
      },
    };
    return new SideColumn({
      container: this.com.tm('组件_容器'),
      direction: -1,
      table: Game.RefMgr.RefmainRightBtn,
      rules: { ...activitiesOf(now), ...offers, ...festivals },
    });
  }

  // ---- What it hears of ----

  private listen(): void {
    const { column } = this;
    const events = EventCenterEventType;
    for (const event of [
      events.subPlayerData,
      events.updateMainUIRight,
      events.updateMainUI_Lantern,
      events.updateMainUI_SpringFestival,
      events.updateMainUI_MayDay,
      events.updateMainUI_Duanwu,
      events.updateMainUI_ChildrensDay,
      events.updateMainUI_Sunmer,
    ])
      Game.addListener(event, this, () => column.rebuild());
    Game.addListener(events.playerLvUp, this, this.levelUp);
    Game.addListener(events.theNextDay, this, this.beginDay);
    // An earlier call with true may have been turned into false by the lock, so it is repeated
    // when functions change.
    Game.addListener(events.refrshFunctionState, this, () => this.setVisible(true));
    FW.GamePanelMgr.eventProxy.addListener(GamePanelMgrEventType.panelChangeState, this, this.panelsChanged);

    const pushes = NetSocket.msgEventProxy;
    pushes.addListener('CmdWorldBossOpenBroMsg', this, this.setBoss);
    pushes.addListener('CmdGameActivityBroMsg', this, this.setWelcome);
    Game.CtrlMgr.CtrlEvent.msgEventProxy.addListener(SystemMsgEventEnum.systemMsgEvent, this, (event) => this.tips.show(event));

    const caches = GameCacheMgr.instance;
    for (const cache of ['CmdActivitySimple', 'CmdButton', 'CmdRecharge', 'CmdShareFriendHelp', 'CmdShopVipExclusive'] as const)
      caches.getCache(cache).eventProxy.addListener(EventType.onChange, this, () => column.rebuildLater());
    caches.getCache('CmdActivitySimple').eventProxy.addListener(EventType.onUpdate, this, this.activityChanged);
    caches.getCache('CmdPlayer').eventProxy.addListener(EventType.onUpdate, this, this.updateVip);
    caches.getCache('CmdRechargeLevel').eventProxy.addListener(EventType.onUpdate, this, this.offerForLevel);
    caches.getCache('CmdRechargeBargainRecommend').eventProxy.addListener(EventType.onChange, this, this.offerGifts);
  }

  private updateShop(): void {
    showBadge(this.com.tm('iconShop'), waiting(RedDotType.RDShopAll));
  }

  private levelUp(): void {
    this.column.rebuild();
    this.menu.update();
  }

  private beginDay(): void {
    // Forgetting presents nothing by itself. The packs may come up again with the next change of
    // the offer.
    this.gifts.forget();
    this.column.rebuildLater();
  }

  /** They begin and end at any hour, and not all of them are announced. */
  private watchActivities(): void {
    const begun = begunActivities();
    // Nearly all looks end here, which spares the column a rebuild every second.
    if (begun === this.begun) return;
    this.begun = begun;
    Game.ModelMgr.ModelLantern.updateOpenFlag();
    this.column.rebuildLater();
  }

  /** Panels that have changed still keep their queue busy. */
  private panelsChanged(): void {
    clock.defer(this, this.checkCommander);
  }

  private checkCommander(): void {
    // `check` can use up the day's tip or mark itself as done, so it must not run while the view
    // is hidden and nobody would see the tip.
    if (this.isVisible()) this.commander.check();
  }

  private async askForBoss(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdWorldBossOpenReqMsg', {}, this);
    // Without an answer the last known state stays.
    if (answer) this.setBoss(answer);
  }

  private setBoss({ isOpen }: { readonly isOpen: boolean }): void {
    this.isBossOpen = isOpen;
    this.column.rebuild();
  }

  private setWelcome({ cmdGameActivity }: CmdGameActivityBroMsg): void {
    Game.ModelMgr.ModelActivity.cmdGameActivity = cmdGameActivity;
    this.column.rebuild();
  }

  /** A new VIP level may bring a new pack. */
  private updateVip(_player: CmdPlayer, { vipLevel }: Readonly<Partial<CmdPlayer>>): void {
    // The second argument holds the changed fields, so other changes of the player stop here. A
    // level without a pack of its own stops here as well.
    if (!vipLevel || !Game.RefMgr.RefShopVipExclusive.getData(vipLevel, false)) return;
    // Marks the pack as unread before its button is drawn again.
    Game.ModelMgr.ModelActivity.setRDVIPGiftReadrd(false);
    this.column.refresh('btn_vipGift');
  }

  /** Reconnecting brings the same offer again. */
  private async offerForLevel(_offer: CmdRechargeLevel, changes: Readonly<Partial<CmdRechargeLevel>>): Promise<void> {
    this.column.rebuild();
    // The same offer again has no changed fields: the column is still rebuilt, but no panel comes
    // up.
    if (!Object.keys(changes).length) return;
    // A panel that is already open isn't queued a second time.
    if (Game.ModelMgr.ModelShop.checkRecharLevel() && !FW.GamePanelMgr.getGamePanelByClassName('PanelRechargeLevel'))
      (await Game.CtrlMgr.getCtrlShopl())?.showPanelRechargeLevelAwait(true);
  }

  private offerGifts(): void {
    this.column.rebuild();
    this.gifts.present();
  }

  private activityChanged({ cmdActivityTypeEnum: type }: CmdActivitySimple): void {
    if (type === CmdActivityTypeEnum.halloween) this.placeRubbish();
  }

  /** Halloween leaves some in the city. */
  private placeRubbish(): void {
    const { ModelActivity } = Game.ModelMgr;
    ModelActivity.setHalloweenRubbishNum();
    // The number is set in any scene, but the rubbish is created only while the city is shown.
    if (Game.onMainCity) void ModelActivity.createHalloweenRubbish();
  }
}

/** Some buttons stay for the last second of their activity, and others don't. */
function begunActivities(): string {
  const now = serverNow();
  const { tlCmdActivity } = Game.ModelMgr.ModelActivity;
  // With a start of 90 and an end of 100, the three marks are true, false, false at 99, then true,
  // true, false at 100 and true, true, true at 101. So the text changes twice around the end, once
  // for each kind of button. An activity added or removed changes it too.
  return tlCmdActivity
    .map(({ cmdActivityTime: { endTime, startTime }, id }) => `${id} ${[startTime <= now, endTime <= now, endTime < now].join()}`)
    .join();
}
