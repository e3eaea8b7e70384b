import { loader } from '../../../engine';
import { boot } from '../../../framework/boot';
import { EngineUtil } from '../../../framework/EngineUtil';
import { FW } from '../../../framework/FW';
import { SdkEventType } from '../../../framework/sdk/SdkBase';
import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../../../framework/utils/retryPause';
import { Component } from '../../../uikit';
import { AntiAddictionUtil } from '../../AntiAddictionUtil';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { RefGame } from '../../ref/RefGame';
import { timed } from '../../../framework/utils/timed';
import { ViewMgr } from '../../view/ViewMgr';
import { EventCenterEventType } from '../EventCenter';
import { LoginAccount } from './LoginAccount';
import { LoginPictures } from './LoginPictures';
import { LoginProgress } from './LoginProgress';
import { ServerEntry } from './ServerEntry';

const VIEW_ORDER = 10;
const TOP_ORDER = 20;

const REFRESH_PAUSE = 3000;
const LATER_TRIES = 3;

/** Ceilings of the bar: while nobody knows how long it takes, and on the way into the game. */
const START_CEILING = 80;
const WHOLE = 100;

/** `type` of the notices that players read before they log in. */
const LOGIN_NOTICE = { type: 2 };
/** Items of the app that say which client it starts: an old app is to ask anew. */
const START_ITEMS = ['gameUrl', 'language', 'area'];
const MUSIC = 'dengluyinyue';

const lines = (...texts: (string | undefined)[]): string => texts.filter(Boolean).join('\n');

/** Brings the player from the start of the client, or out of the game, to a server. */
export class SceneLogin extends AppGamePanel {
  static override readonly __cname: string = 'SceneLogin';

  /** The same pictures come with the boot and among the resources; editions have their own. */
  static _bgPathLocal = 'loading/img_login_bg_1.jpg';
  static _bgPath = `${RefGame.resPath}img_login_bg_1.jpg`;
  static _logoPathLocal = 'loading/img_login_logo.png';
  static _logoPath = `${RefGame.resPath}img_login_logo.png`;

  /** Nobody has waited for the servers yet. */
  static isFirstGetServerList = true;
  static _hadPlayMusicBg = false;

  /** The one that the boot has loaded, where both are the same file. */
  static get background(): string {
    const local = FW.getFilePathFormat(SceneLogin._bgPathLocal);
    return FW.getFilePathFormat(SceneLogin._bgPath) === local ? local : SceneLogin._bgPath;
  }

  override hasBackground = false;
  /** Hides the city that the player has left, also when no picture can be had. */
  override isFull = true;
  /** The player enters without a tap. */
  noLoginView = false;

  private pictures: LoginPictures | undefined;
  private progress: LoginProgress | undefined;
  private stageStep = 2;
  /** No other view can be opened before. */
  private knowsViews = false;
  private readonly account = new LoginAccount(this);
  private readonly entry = new ServerEntry(this);

  override getComUrl() {
    return 'ui://effect_login_haiwai_02/登录_登录界面' as const;
  }

  /** The view comes when its package is there. */
  override initWrap(param?: unknown): Promise<void> {
    this.notLoadCom = true;
    return super.initWrap(param);
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}

  /** Out of the game the scene opens with its picture. The boot's first screen shows the same one until there is a view. */
  override async initAsync(): Promise<void> {
    if (!boot.firstLoadingRemoveFunc) await loader.load(SceneLogin.background);
  }

  init(): void {
    boot.setShowVersionVisible?.(true);
    this.takeSwitches();
    AntiAddictionUtil.instance.isAntiAddictionOK = false;
    const ground = this.addLayer(0);
    // While the player enters, the city comes up beneath
    ground.opaque = true;
    this.pictures = new LoginPictures(ground, this.addLayer(TOP_ORDER));
    void this.start();
  }

  /** They hold for one opening: a player who comes back out of the game always sees the ready page. */
  private takeSwitches(): void {
    this.noLoginView = boot._noLoginView_ === 1;
    SceneLogin._bgPathLocal = boot._loginViewBgPathLocal_ || SceneLogin._bgPathLocal;
    SceneLogin._bgPath = boot._loginViewBgPath_ || SceneLogin._bgPath;
    SceneLogin._logoPathLocal = boot._loginViewLogoPathLocal_ || SceneLogin._logoPathLocal;
    SceneLogin._logoPath = boot._loginViewLogoPath_ || SceneLogin._logoPath;
    delete boot._noLoginView_;
    delete boot._loginViewBgPathLocal_;
    delete boot._loginViewBgPath_;
    delete boot._loginViewLogoPathLocal_;
    delete boot._loginViewLogoPath_;
  }

  private addLayer(order: number): Component {
    const layer = new Component().toFull();
    layer.sortingOrder = order;
    return this.container.addChild(layer);
  }

  override release(): void {
    boot.setShowVersionVisible?.(false);
    Game.removeCallerListener(this);
    this.pictures?.release();
    this.progress?.release();
  }

  override removeThisViewCom(): void {
    // Closed before its package was there
    if (this.progress) super.removeThisViewCom();
  }

  override destroy(): void {
    super.destroy();
    FW.PackageMgr.clearTextureResByPackageName('ahead_async');
  }

  // ---- Start ----

  private async start(): Promise<void> {
    // What is needed later comes meanwhile
    void FW.PackageMgr.initAheadData();
    void Game.AppNetwork.initNetworkBaseInfo();
    if (!boot.firstLoadingRemoveFunc) void this.showBackground();
    await this.pictures!.showLogo(FW.getFilePathFormat(SceneLogin._logoPathLocal));
    if (!this.destroyed) await this.logicAfterFirstLoading();
  }

  private async logicAfterFirstLoading(): Promise<void> {
    this.markStep();
    await this.findServers();
    if (this.destroyed) return;
    await this.showView();
    if (this.destroyed) return;
    await this.loadRest();
    if (this.destroyed) return;
    this.knowsViews = true;
    this.markStep();
    if (FW.SdkConfig.isUpdateApk()) {
      this.showFigure();
      this.askForUpdate();
      return;
    }
    GameCollect.collect('login_page');
    await this.showSdkLogin();
    // A player who was logged in before needn't wait for it
    if (this.destroyed) return;
    this.markStep();
    // Nothing that only the game needs has held up the login, and neither has the largest picture
    this.showFigure();
    void Game.GameUtil.loadSubLibBeforeEnter();
    void FW.PackageMgr.initUIdescone();
    if (this.noLoginView) await this.enterByItself();
    else this.receive();
  }

  private showFigure(): void {
    this.pictures!.showFigure(this.com.tm('组件_特效', '组件_人物'));
  }

  /** For testers who look for where a start stands still. */
  private markStep(): void {
    FW.showStageLogText(`logicAfterFirstLoading ${this.stageStep++}`);
  }

  private async findServers(): Promise<void> {
    GameCollect.collect('init_BaseInfo');
    await timed('initBaseInfo', () => this.initBaseInfo());
    this.markStep();
    if (!this.destroyed) await this.pictures!.showLogo(SceneLogin._logoPath);
    this.markStep();
  }

  private async initBaseInfo(): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    const isFirst = SceneLogin.isFirstGetServerList;
    const attempt = async (): Promise<boolean> => this.destroyed || !!(await ModelServer.getServerList(true, isFirst));
    if (await AsyncUtil.runUntil(attempt, isFirst ? 0 : LATER_TRIES, RETRY_PAUSE)) {
      this.entry._isServerWeihu = true;
      void this.updateServerInfo();
    }
    SceneLogin.isFirstGetServerList = false;
    ModelServer.selectDefaultServer();
  }

  private async updateServerInfo(): Promise<void> {
    const attempt = async (): Promise<boolean> => this.destroyed || !!(await Game.ModelMgr.ModelServer.getServerList(true));
    await AsyncUtil.runUntil(attempt, 0, REFRESH_PAUSE);
    if (!this.destroyed) this.refreshServer();
  }

  private async showView(): Promise<void> {
    const { PackageMgr } = FW;
    GameCollect.collect('init_adui');
    await timed('PackageMgr_initAheadData_real', () => PackageMgr.initAheadData());
    this.markStep();
    GameCollect.collect('load_commonAhead');
    await PackageMgr.addUIPackage('commonAhead');
    this.markStep();
    Game.CtrlMgr.CtrlTip.initShowViewLog();
    await timed('login_initView', () => this.initView());
    GameCollect.collect('init_loginView');
    this.markStep();
  }

  /** Takes the place of the boot's first screen, whose picture it draws before that goes. */
  private async initView(): Promise<void> {
    await Promise.all([FW.PackageMgr.addUIPackage('ahead_async'), this.showBackground()]);
    const com = await this.createViewCom(this.getComUrl());
    if (this.destroyed || !com) return com?.dispose();
    this.com = com;
    com.sortingOrder = VIEW_ORDER;
    com.toFullCenterParent(this.container);
    FW.adjustViewFullPhone(com);
    this.describeBuild();
    com.tm('按钮_服务器').setClick(this, this.onClickServer);
    com.tm('按钮_进入').setClick(this, this.checkNetAndEnter);
    com.tm('按钮_公告').setClick(this, this.onClickNotice);
    com.tm('按钮_测试').setClick(this, this.onClickTest);

    this.progress = new LoginProgress(com.tm('进度条'), this.pictures!._topCom, this.noLoginView);
    if (this.noLoginView) this.showLoading(START_CEILING);
    else this.setState('准备');
    boot.firstLoadingRemoveFunc?.();
    Game.addListener(EventCenterEventType.updateLoadResPrg, this, this.updatePrg);
    this.refreshServer();
  }

  /** Some editions must say who has licensed them; the boot's first screen may have done that already. */
  private describeBuild(): void {
    const { com } = this;
    const { SdkConfig } = FW;
    com.tm('文本_版本号').text = SdkConfig.getVersionNameAndVersionCode();
    com.tm('文本_渠道号').text = SdkConfig.getChannelNameAndType();
    com.tm('文本_提示').text = lines(boot._showVersion_0_, boot._showVersion_1_, boot._showVersion_2_);
    com.tm('文本_版号').text = lines(boot._showVersion_3_, boot._showVersion_4_);
    com.tmc('提示').isOn = !(boot._firstShowVersion_ === 1);
    com.tmc('版号').isOn = boot._showVersion_ === 1;
    com.tmc('资源提示').isOn = EngineUtil.onNative && !SdkConfig.isReleaseVersion();
  }

  private showBackground(): Promise<void> {
    return this.pictures!.showBackground(SceneLogin.background, FW.getFilePathFormat(SceneLogin._bgPathLocal));
  }

  private async loadRest(): Promise<void> {
    const { PackageMgr } = FW;
    await timed('initNetworkBaseInfo_real', () => Game.AppNetwork.initNetworkBaseInfo());
    this.markStep();
    GameCollect.collect('init_ui');
    await timed('PackageMgr_init_real', () => PackageMgr.init());
    ViewMgr.instance.initViewExtension();
    this.markStep();
    GameCollect.collect('load_commonFirst');
    await Promise.all(['commonFirst', 'common', 'uncompressed'].map((name) => PackageMgr.addUIPackage(name)));
    GameCollect.collect('init_networkBaseInfo');
  }

  /** The operator wants a newer app. This one only leads to it. */
  private askForUpdate(): void {
    const { AppSdk } = Game;
    const { SdkConfig } = FW;
    GameCollect.collect('update_apk');
    for (const item of START_ITEMS) void AppSdk.setItemLocal(item, '');
    const tip = SdkConfig.tryAppUpdateTip;
    void Game.CtrlMgr.CtrlTip.showPanelBeforeLoginTip({
      backTouch: false,
      isRich: !!tip,
      tip,
      callback: () => AppSdk.updateAppByUrl(SdkConfig.getApkUrl()),
    });
  }

  private async enterByItself(): Promise<void> {
    await FW.Task.waitUntil(() => this.account.isLoginOnce || this.destroyed);
    if (this.destroyed) return;
    this.markStep();
    // Who has a notice to read goes on with a tap
    if (await Game.CtrlMgr.CtrlTip.showPanelNotice(false, undefined, false, LOGIN_NOTICE)) this.showReady();
    else await this.onClickEnter();
  }

  private receive(): void {
    const { ModelServer } = Game.ModelMgr;
    if (ModelServer.selectServerId) ModelServer.checkServerCanEnter(ModelServer.getEnterServerIdOrPid());
    this.plsyMusicBg();
  }

  // ---- Music: browsers on a desk stay silent until the player has done something ----

  private plsyMusicBg(): void {
    if (!EngineUtil.onPC || SceneLogin._hadPlayMusicBg) this.startMusic();
  }

  private plsyMusicBg_onPC(): void {
    if (EngineUtil.onPC && !SceneLogin._hadPlayMusicBg) this.startMusic();
  }

  private startMusic(): void {
    Game.CtrlMgr.CtrlMusic.playMusic(MUSIC);
    SceneLogin._hadPlayMusicBg = true;
  }

  // ---- Pages ----

  private setState(page: '准备' | '加载'): void {
    this.com.tmc('状态').selectedPage = page;
    this.progress!.visible = page === '加载';
  }

  showLoading(ceiling = WHOLE): void {
    this.progress!.initPrg(ceiling);
    this.setState('加载');
  }

  showReady(): void {
    this.progress!.initPrg(WHOLE);
    this.setState('准备');
  }

  loadPrg(value: number): void {
    this.progress!.loadPrg(value);
  }

  updatePrg(step?: number): void {
    this.progress!.updatePrg(step);
  }

  refreshServer(): void {
    if (this.progress) this.com.tm('按钮_服务器').text = Game.ModelMgr.ModelServer.getSelectServerInfo()?.name ?? '';
  }

  // ---- Account ----

  showSdkLogin(): Promise<void> {
    return this.account.showSdkLogin();
  }

  accountLogin(): Promise<string | undefined> {
    return this.account.accountLogin();
  }

  onAccount(): void {
    this.plsyMusicBg_onPC();
    const { cmdPlayerWait, selectServerId, waitServerId } = Game.ModelMgr.ModelServer;
    // He comes out of the game because the server is full
    if (cmdPlayerWait && waitServerId === selectServerId && !this.entry.isEntering) void this.showQueue();
  }

  private mustWait(): boolean {
    if (!this.knowsViews) Game.showTipWait();
    return !this.knowsViews;
  }

  // ---- Server ----

  private async onClickServer(): Promise<void> {
    if (this.mustWait()) return;
    const { AppSdk, ModelMgr, CtrlMgr } = Game;
    AppSdk.submitData(SdkEventType.click_server_list);
    if (!AppSdk.sdk.accountInfo) await this.showSdkLogin();
    else if (!ModelMgr.ModelServer.cmdUser) await this.accountLogin();
    else if (this.mayChooseServer())
      await CtrlMgr.CtrlServer.showPanelServerList({ callback: this.selectServer, callbackCaller: this });
  }

  /** Players stay on their server as long as it is open; they change it in the game. */
  private mayChooseServer(): boolean {
    const { ModelServer } = Game.ModelMgr;
    if (!ModelServer.selectServerId || Game.isClickTestOK || FW.SdkConfig.isTestQuDao()) return true;
    return !ModelServer.checkServerCanEnter(ModelServer.getEnterServerIdOrPid(), false);
  }

  /** Without a role it takes the one that was played last on that server. */
  selectServer(serverId: number, playerId?: bigint): void {
    const { ModelServer } = Game.ModelMgr;
    Game.CtrlMgr.CtrlServer.closePanelServerList();
    ModelServer.selectServerId = serverId;
    ModelServer.selectPlayerId = playerId ?? ModelServer.getLastCmdUserPlayerByServerId(serverId)?.playerId;
    this.refreshServer();
  }

  // ---- Entering ----

  private async checkNetAndEnter(): Promise<void> {
    if (this.mustWait()) return;
    if (!(await Game.AppNetwork.checkNetIsOK()) || this.destroyed) return;
    // The picture may have been out of reach before
    void this.showBackground();
    this.refreshServer();
    await this.onClickEnter();
  }

  private async onClickEnter(): Promise<void> {
    if (!Game.ModelMgr.ModelServer.checkIsCanCreatePlayerEnter()) {
      const refusal = FW.G_W('你的角色数已超过创建限制');
      if (!Game.isClickTestOK) return Game.showTip(refusal);
      this.error(refusal);
    }
    Game.CtrlMgr.CtrlMusic.playSound('fuwuqiliebiaoxuanze');
    await this.enterGame();
  }

  enterGame(): Promise<void> {
    return this.entry.enterGame();
  }

  async showQueue(): Promise<void> {
    const { enterGame: callbackEnterGame, selectServer: callback } = this;
    await Game.CtrlMgr.CtrlServer.showPanelAwaitQueue({ callbackEnterGame, callback, callbackCaller: this });
  }

  leave(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByClass(SceneLogin);
  }

  // ---- Other buttons ----

  private async onClickNotice(): Promise<void> {
    if (this.mustWait()) return;
    await Game.CtrlMgr.CtrlTip.showPanelNotice(false, FW.G_W('暂时还没有最新的游戏公告'), false, LOGIN_NOTICE);
  }

  private onClickTest(): void {
    Game.addClickTestTime();
    for (const name of ['文本_版本号', '文本_渠道号'] as const) this.com.tm(name).visible = Game.isClickTestOK;
  }
}
