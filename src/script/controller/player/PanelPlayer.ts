/*
 * Shows the player's own data and opens the panels that change it. The view is filled at once from
 * the cached player and again when the server's answer arrives, which `take` keeps in `told`.
 * Changes of name, zone and gender go through `change`, which asks the server first, while red
 * dots and the head follow events of their own. The server's name is looked up separately, as it
 * may need a request.
 */
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdPlayerInfoRspMsg } from '../../../netProto/messages';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { PanelFullTab2 } from '../common/PanelFullTab2';
import { RedDotType } from '../redDot/RedDotType';
import { TabPlayerCityLook } from './looks/TabPlayerCityLook';
import { TabPlayerHeadFrame } from './looks/TabPlayerHeadFrame';
import { TabPlayerNameFrame } from './looks/TabPlayerNameFrame';
import { TabPlayerQueueLook } from './looks/TabPlayerQueueLook';

/**
 * The gender that shows the page for men; any other value shows the one for women.
 */
const MAN = 1;
/** Flies until the player has chosen one. */
const FLAG = 1;

/** Who the player is, with ways to change that, and how his things look. */
export class PanelPlayer extends PanelFullTab2 {
  static override readonly __cname: string = 'PanelPlayer';

  /** New levels are celebrated over it. */
  override isIgnorePanel = true;

  override _tlBtnList = [
    { _class: TabPlayerCityLook, btnPage: FW.G_W('城堡外观') },
    { _class: TabPlayerNameFrame, btnPage: FW.G_W('铭牌') },
    { _class: TabPlayerQueueLook, btnPage: FW.G_W('队列外观') },
    { _class: TabPlayerHeadFrame, btnPage: FW.G_W('头像框') },
  ];

  /**
   * The server's last answer. It is empty until the first one comes, so the ID stays blank until
   * then.
   */
  private told: Partial<CmdPlayerInfoRspMsg> = {};

  override getPoolUrl() {
    return 'ui://playerInfo/组件_角色_个人信息' as const;
  }

  override init(): void {
    const { com, me } = this;
    const { CtrlFriend, CtrlPlayer, CtrlPlayerInfo, CtrlRedDot } = Game.CtrlMgr;
    // The head, the flag and the buttons below open their panels without asking the server first,
    // unlike the three changes that go through `change`.
    com.tm('按钮_头像').setClick(this, this.changeHeadIcon);
    com
      .tm('组件_名称', '按钮_修改')
      .setClick(this, () => this.change(({ changeNameTimes }) => CtrlPlayer.showPanelPlayerChangeName(changeNameTimes)));
    com.tm('组件_名称', 'loaderFlag').setClick(this, () => CtrlPlayerInfo.showPanelFlagSelect());
    com
      .tm('组件_区域', '按钮_修改')
      .setClick(this, () =>
        this.change(({ changeZoneIdTimes }) => CtrlPlayer.showPanelPlayerChangeZone(this.me.zoneId, changeZoneIdTimes)),
      );
    com
      .tm('组件_性别', '按钮_修改')
      .setClick(this, () => this.change(({ changeGenderTimes }) => CtrlPlayer.showPanelPlayerChangeGender(changeGenderTimes)));
    com.tm('按钮_复制ID').setClick(this, () => Game.AppSdk.copyContent(String(me.id)));
    com.tm('按钮_城市增益').setClick(this, () => CtrlPlayer.showPanelPlayerCityInfo());
    com.tm('按钮_设置').setClick(this, () => CtrlPlayer.showPanelPlayerSettingMain());
    com.tm('按钮_好友').setClick(this, () => CtrlFriend.showPanel());
    CtrlRedDot.eventProxy.addListener(RedDotType.RDFriend, this, this.updateBadges);
    CtrlRedDot.eventProxy.addListener(RedDotType.RDGmQuestion, this, this.updateBadges);
    // Ornaments change apart from the player's other data, so only the head is drawn again.
    GameCacheMgr.instance.getCache('CmdOrnament').eventProxy.addListener(EventType.onChange, this, this.updateHead);
    this.updateBadges();
    // Shows what the cache holds without waiting; the request below fills in the rest through
    // `take`.
    this.updateView();
    void this.request();
    void this.showServer();
    super.init();
  }

  /** He may have changed something. */
  override becomeTop(opened: boolean): void {
    super.becomeTop(opened);
    // On opening, `init` has already asked. Coming back from a panel above needs a new answer,
    // since names and counts may differ.
    if (!opened) void this.request();
  }

  /**
   * Read anew at each use, so the view shows the current player. It requires that his data is in
   * the cache.
   */
  private get me() {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  }

  private async request(): Promise<void> {
    this.take(await Game.AppNetwork.sendQuiet('CmdPlayerInfoReqMsg', {}, this));
  }

  /** Only the first change of each thing is free: the server says whether this would be one before the price is shown. */
  private async change(open: (told: CmdPlayerInfoRspMsg) => unknown): Promise<void> {
    // Asked anew at each click instead of using `told`, whose counts may be out of date. Without
    // an answer no panel opens.
    const answer = await Game.AppNetwork.send('CmdPlayerInfoReqMsg', {}, this);
    this.take(answer);
    if (answer) open(answer);
  }

  private take(answer: CmdPlayerInfoRspMsg | undefined): void {
    // A request without an answer leaves the last known data on show.
    if (!answer) return;
    this.told = answer;
    // The flag panel is opened without a count, so the model holds it, whereas the other panels
    // get theirs as an argument.
    Game.ModelMgr.ModelPlayer.changeFlagTimes = answer.changeFlagTimes;
    this.updateView();
  }

  // ---- View ----

  private updateView(): void {
    const { com, told, me } = this;
    const { ModelLeague, ModelPlayer } = Game.ModelMgr;
    this.updateHead();
    com.tm('组件_名称', 'title').text = me.name;
    // A flag of 0 or none at all falls back to flag 1.
    const flag = Game.RefMgr.RefFlagId.getData(me.flag || FLAG);
    com.tm('组件_名称', 'loaderFlag').url = RefGame.urlOf(flag?.icon);
    com.tm('组件_区域', 'title').text = ModelPlayer.getStringAreaName(me.zoneId);
    com.tm('组件_性别').tmc('性别').selectedPage = me.gender === MAN ? '男' : '女';
    com.tm('文本_联盟').text = ModelLeague.getCmdPlayerLeagueInfo()?.leagueName || FW.G_W('无');
    com.tm('文本_战力').text = BigNumberUtil.shotNumber(me.fightPower);
    com.tm('文本_等级').text = me.level;
    com.tm('文本_ID').text = told.identifyId ?? '';
  }

  private updateHead(): void {
    this.com.tm('组件_通用_头像').updateHead(this.me.img, this.me.gender);
  }

  private updateBadges(): void {
    const { ModelRedDot } = Game.ModelMgr;
    const waits = (type: RedDotType): boolean => ModelRedDot.getRD(type).getIsActive();
    this.com.tm('按钮_好友').tmc('红点').isOn = waits(RedDotType.RDFriend);
    // The dot needs both an open service and a waiting question. The friends' dot depends on its
    // red dot alone.
    this.com.tm('按钮_设置').tmc('红点').isOn = Game.AppSdk.isOpenService() && waits(RedDotType.RDGmQuestion);
  }

  /** The server that he has entered, or the one that his account has him on. */
  private async showServer(): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    // Called again after loading, so it must read the model each time. A server that was entered
    // comes before that of the account's role, and without either it looks for 0.
    const find = () => {
      const role = ModelServer.getCmdUserPlayerByServerIdPlayerId(this.me.id);
      return ModelServer.getServerInfoById(ModelServer.getEnterServerIdOrPid() || (role?.serverId ?? 0));
    };
    // The account's roles are loaded only if the server can't be found with what is there already.
    if (!find()) await ModelServer.updateCmdUserPlayerInfo();
    // The panel may have been closed during the wait, and its components must not be touched then.
    // An unknown server leaves the text empty.
    if (!this.isDestroyed()) this.com.tm('文本_服务器').text = find()?.name ?? '';
  }

  private changeHeadIcon(): void {
    const { ModelPlayer } = Game.ModelMgr;
    const type = Game.RefMgr.RefOrnamentType.getData('headPhoto')?.type;
    // Ornaments of other types, such as frames, are left out, so the panel gets only faces that
    // the player has.
    const faces = ModelPlayer.getTlCmdOrnament().filter((each) => each.type === type);
    void Game.CtrlMgr.CtrlPlayer.showPanelPlayerChangeHead(faces);
  }
}
