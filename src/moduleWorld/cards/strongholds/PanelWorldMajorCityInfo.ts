import { isMyLeague, isSelf } from '../../../script/controller/common/rows/players';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { CmdEnumChatRoom, CmdMarchType } from '../../../netProto/CmdInterface';
import type { CmdWorldMajorCityExtend, CmdWorldMajorCityInfoRspMsg } from '../../../netProto/messages';
import { childOf, listOf, turn, write } from '../../../script/controller/common/rows/children';
import { askToGiveUp } from '../../../script/controller/worldCommon/garrison/giveUp';
import { strongholdLook } from '../../../script/controller/worldCommon/strongholdLook';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { ChatShareParamType, ChatShareType } from '../../../script/model/chat/shares';
import type { SharePiece } from '../../../script/model/chat/shares';
import type { Goods } from '../../../script/ref/rows/goods';
import type { MajorCityType, WorldZone } from '../../../script/ref/rows/world';
import { RefGame } from '../../../script/ref/RefGame';
import { countdown } from '../../../script/utils/countdown';
import { serverNow } from '../../../script/utils/serverCalendar';
import type { List, Loader } from '../../../uikit';
import type { ViewPlayerHead } from '../../../script/view/ViewPlayerHead';
import { MajorCityStatusType } from '../MajorCityStatusType';
import { PanelWorldItemInfoBase } from '../PanelWorldItemInfoBase';
import type { ActionIndex } from '../PanelWorldItemInfoBase';
import type { Tapped } from '../tapped';
import { stateOf } from './state';

const { canAttack, occupyingAlly, occupyingEnemy, occupyingSelf, refreshing } = MajorCityStatusType;

/** Milliseconds. */
const SECOND = 1000;

/** Type of the strongholds whose guards only a better token brings back. */
const STRONGEST = 4;

/** What the player can do there. */
const STEPS: Record<MajorCityStatusType, string> = {
  [refreshing]: '无',
  [canAttack]: '攻击侦查',
  [occupyingSelf]: '放弃求援查看',
  [occupyingAlly]: '协防查看',
  [occupyingEnemy]: '攻击侦查',
};

/** The badges of the two sides of a war. */
const [BLUE, RED] = ['colours/blue.webp', 'colours/red.webp'];

/** From elsewhere than the map a card only leads to the place. */
export interface TappedStronghold extends Tapped {
  readonly isQianwang?: boolean;
  readonly callbackGo?: (item: WorldItem) => unknown;
}

/** The stronghold of a zone. While two servers are at war, it is theirs, and other rules hold. */
export class PanelWorldMajorCityInfo extends PanelWorldItemInfoBase<CmdWorldMajorCityExtend, CmdWorldMajorCityInfoRspMsg> {
  static override readonly __cname: string = 'PanelWorldMajorCityInfo';

  override _explainKey = 'yaosaibangzhu';
  override attackBarrierTip = FW.G_W('攻击要塞后，你的护盾效果将会消失，确定要发起攻击吗？');

  declare protected _param: TappedStronghold;
  /** A card can't change its rules: it closes when the war does. */
  private readonly isWar = Game.ModelMgr.ModelCrossService.isStateFight();
  private state: MajorCityStatusType | undefined;

  getPoolUrl() {
    return this.isWar ? 'ui://world/组件_世界_跨服战要塞信息' : 'ui://world/组件_世界_要塞信息弹窗';
  }

  override init(tapped: TappedStronghold): void {
    super.init(tapped);
    this._refWorldTypeSkin = strongholdLook(this.stronghold.worldZoneId) ?? this._refWorldTypeSkin;
    this.showPlace();
    this.setBtnClick('按钮_攻击', this.attack);
    this.setBtnClick('按钮_刷新', this.onClickRefreshi);
    this.setBtnClick('按钮_放弃', this.onClickGiveUp);
    this.setBtnClick('按钮_求援', this.onClickSeekHelp);
    this.setBtnClick('按钮_查看', this.onClickRead);
    this.setBtnClick('按钮_协防', this.onClickHelpAlly);
    this.setBtnClick('按钮_增援', this.onClickGoHelp);
    this.setBtnClick('按钮_前往', this.onClickGo);
  }

  protected override getCmdWorldExtend(): CmdWorldMajorCityExtend | undefined {
    return this.worldItem.getCmdWorldMajorCityExtend();
  }

  protected override request(): Promise<CmdWorldMajorCityInfoRspMsg | undefined> {
    return Game.AppNetwork.send('CmdWorldMajorCityInfoReqMsg', { x: this._x, y: this._y }, this);
  }

  // ---- What is told of it ----

  private get stronghold(): CmdWorldMajorCityExtend {
    return this.cmdWorldExtend!;
  }

  private get zone(): WorldZone {
    return Game.RefMgr.RefWorldZone.getData(this.stronghold.worldZoneId)!;
  }

  /** Zones without a stronghold have none. */
  private get kind(): MajorCityType | undefined {
    const { majorCityType: type, majorTypeLevel: level = 0 } = this.zone;
    return type ? Game.RefMgr.RefMajorCityTypeNew.getData({ type, level }) : undefined;
  }

  private get isTooHigh(): boolean {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()!.level < (this.kind?.attackLevel ?? 0);
  }

  private showPlace(): void {
    const { body, kind } = this;
    write(body, '文本_名字', this.zone.name);
    this.loadPos();
    if (this.isWar) return;
    turn(body, '要塞', kind ? '有' : '无');
    write(body, '文本_等级', kind?.name ?? '');
    write(body, '文本_等级限制', kind && this.isTooHigh ? FW.G_W('(需要等级{0}级)', kind.attackLevel) : '');
    const list = listOf(body, 'list') as List<'ui://common/组件_通用_物品'>;
    list.initVirtualList(this, (_, cell, { number, refId }: Goods) => cell.updateByRefId(refId, number))(kind?.rewards ?? []);
    // Until its state is known
    turn(body, '刷新中', false);
    turn(body, '倒计时', '无');
    this.showSteps('无');
  }

  protected override updateView(info: CmdWorldMajorCityInfoRspMsg): void {
    this.cmdWorldExtend = this.getCmdWorldExtend() ?? this.cmdWorldExtend;
    this.showHolder(info);
    if (this.isWar) this.showServer();
    else this.showLeague(info);
    this.updateLoop();
    this.startLoop(SECOND);
    // Those that anybody may attack wait for no time
    countdown(this, {
      until: () => (this.isWar || this.state === canAttack ? undefined : this.stronghold.occupyNormalTime),
      ask: this.renew,
    });
  }

  private showHolder({ headFrameRefId, occupyPlayerImg, occupyPlayerName }: CmdWorldMajorCityInfoRspMsg): void {
    const { body } = this;
    const head = childOf(body, '组件_头像') as ViewPlayerHead;
    write(body, '文本_占领者', occupyPlayerName || this.stronghold.occupyPlayerName || FW.G_W('无人占领'));
    if (occupyPlayerImg) head.updateHead(occupyPlayerImg, 1, !!headFrameRefId, headFrameRefId);
    else head.updateHeadBg();
  }

  private showLeague({ leagueName, leaguecCode, leaguecIcon }: CmdWorldMajorCityInfoRspMsg): void {
    write(this.body, '文本_联盟', leaguecCode ? `[${leaguecCode}] ${leagueName}` : '');
    this.showBadge(leaguecCode && leaguecIcon);
  }

  private showServer(): void {
    const { ModelCrossService: war, ModelServer } = Game.ModelMgr;
    const server = ModelServer.getServerInfoById(war.getServerIdOrWorldServerId(this.stronghold.serverId));
    write(this.body, '文本_联盟', server?.name ?? '');
    this.showBadge('');
    void this.updateCrossServerInfo();
  }

  private async updateCrossServerInfo(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdBattleCrossServerInfoReqMsg', {}, this);
    if (!answer) return;
    const { blueServerInfo: blue, redServerInfo: red } = answer.cmdBattleCrossServerGroup;
    const { serverId } = this.stronghold;
    if (serverId === blue.serverId) this.showBadge(BLUE);
    else if (serverId === red?.serverId) this.showBadge(RED);
  }

  // ---- Every second ----

  override updateLoop(): void {
    if (this.isWar !== Game.ModelMgr.ModelCrossService.isStateFight()) void this.closePanel();
    else if (this.isWar) this.updateCrossService();
    else this.updateState();
  }

  private updateState(): void {
    const { body, stronghold } = this;
    const state = stateOf(stronghold) ?? this.state;
    write(body, '文本_时间', TimeUtil.timeSec2HMSStr(stronghold.occupyNormalTime - serverNow()));
    if (state === undefined || state === this.state) return;
    this.state = state;
    turn(body, '刷新中', state === refreshing);
    turn(body, '倒计时', state === canAttack ? '无' : '有');
    write(body, '文本_状态', state === refreshing ? FW.G_W('刷新中') : FW.G_W('驻守中'));
    this.showSteps(STEPS[state]);
    if (state === refreshing) this.showToken();
    this.updateFloatWindow();
  }

  private updateCrossService(): void {
    const { body, stronghold } = this;
    const left = stronghold.occupyTime - serverNow();
    this.showSteps(Game.ModelMgr.ModelCrossService.isMyServerId(stronghold.serverId) ? '增援' : '攻击侦查');
    turn(body, '时间', left > 0);
    write(body, '文本_时间', TimeUtil.timeSec2HMSStr(left));
  }

  private showSteps(steps: string): void {
    turn(this.body, '按钮显示', this._param.isQianwang ? '前往' : steps);
  }

  private onClickGo(): void {
    this._param.callbackGo?.(this.worldItem);
  }

  // ---- Attacks and scouts ----

  /** Tells the player if strongholds aren't open to him yet. */
  private checkFunctionLimit(): boolean {
    const isOpen = Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('major_city');
    if (!isOpen) Game.showTip(FW.G_W('要塞争夺战未开启'));
    return isOpen;
  }

  private refuse(why: string): void {
    Game.showTip(why);
    void this.closePanel();
  }

  protected override attack(): void {
    if (this.isWar) return super.attack(0);
    if (!this.kind || !this.checkFunctionLimit()) return undefined;
    if (this.isTooHigh) return Game.showTip(FW.G_W('等级不足，无法攻击'));
    // Nobody minds if there is no holder
    if (!this.stronghold.playerId) return this.doAttack();
    return this.checkAttackLimit(0) ? undefined : super.checkToAttack(this.doAttack, 0);
  }

  protected override checkToAttack(goOn: () => unknown, index: ActionIndex): void {
    if (Game.ModelMgr.ModelLeague.isHaveLeague()) super.checkToAttack(goOn, index);
    else Game.showTip(FW.G_W('你未加联盟，不可以攻打要塞'));
  }

  protected override onClickInvestigation(): unknown {
    if (!this.isWar && !this.checkFunctionLimit()) return undefined;
    if (this.isWar || !isMyLeague(this.stronghold.leagueId)) return super.onClickInvestigation();
    return this.refuse(FW.G_W('要塞已经归属您的联盟，无法侦查'));
  }

  // ---- Guards that come back early ----

  private get token() {
    const key = this.zone.majorCityType === STRONGEST ? 'item_gaojishuaxinling' : 'item_putongshuaxinling';
    return Game.RefMgr.RefItemDaoJuKey.getData(key)!;
  }

  private showToken(): void {
    const button = childOf(this.body, '按钮_刷新')!;
    (childOf(button, '组件_通用_资源')!.tm('icon') as Loader).url = RefGame.urlOf(this.token.icon);
    write(button, '文本_需要数量', 1);
  }

  private async onClickRefreshi(): Promise<void> {
    const { id, name } = this.token;
    if (!Game.ModelMgr.ModelItem.getItemCountById(id)) return Game.showTip(FW.G_W('{0}不足', name));
    const { worldZoneId } = this.stronghold;
    if (await Game.AppNetwork.send('CmdMajorCityRefreshReqMsg', { worldZoneId }, this)) this.takeChange();
    return undefined;
  }

  private takeChange(): void {
    this.worldItem = Game.ModelMgr.ModelWorldItem.getWorldItemByRange(this._x, this._y) ?? this.worldItem;
    this.cmdWorldExtend = this.getCmdWorldExtend() ?? this.cmdWorldExtend;
    this.updateLoop();
  }

  // ---- What its holder and his league do ----

  private onClickGiveUp(): void {
    askToGiveUp(this, this.sendGiveUp);
  }

  private async sendGiveUp(): Promise<void> {
    if (this.isDestroyed()) return;
    const { playerId, worldZoneId } = this.getCmdWorldExtend() ?? this.stronghold;
    if (!isSelf(playerId)) this.refuse(FW.G_W('当前要塞不归属您，无法放弃'));
    else if (await Game.AppNetwork.send('CmdMajorCityGiveUpReqMsg', { worldZoneId }, this)) await this.closePanel();
  }

  private onClickSeekHelp(): void {
    if (!Game.ModelMgr.ModelLeague.isHaveLeague()) return Game.showTip(FW.G_W('您当前没有联盟，无法求援'));
    if (!this.checkFunctionLimit()) return undefined;
    const { worldZoneId } = this.stronghold;
    const { majorCityHelp: type } = ChatShareType;
    const param = [{ shareType: type }, { key: worldZoneId }];
    void Game.CtrlMgr.CtrlChat.sendShareChatMessage(CmdEnumChatRoom.ChatRoom_UNION, { type, worldZoneId, param });
    return undefined;
  }

  private onClickRead(): void {
    if (this.state === occupyingSelf || this.state === occupyingAlly) this.showGarrison();
    else this.refuse(FW.G_W('当前要塞不归属您或您的联盟，无法查看'));
  }

  private showGarrison(): void {
    void Game.CtrlMgr.CtrlMajorCity.showPanelMajorCityJoin(this.worldItem);
    void this.closePanel();
  }

  protected override onClickGoHelp(): void {
    if (this.isWar) this.showGarrison();
  }

  private onClickHelpAlly(): void {
    if (!this.kind?.allowAid) return Game.showTip(FW.G_W('此要塞无法协防'));
    if (this.checkFunctionLimit()) super.checkToAttack(this.doSendMarch, 0);
    return undefined;
  }

  private async doSendMarch(): Promise<void> {
    const sendParamsEx = { cmdMarchType: CmdMarchType.march_major_city_aid };
    await Game.CtrlMgr.CtrlWorld!.testCmdMarch(this._x, this._y, this._worldType, false, undefined, { sendParamsEx });
    if (!this.isDestroyed()) await this.closePanel();
  }

  // ---- Favourites and chat ----

  protected override async onClickFavorites(): Promise<void> {
    const { _refWorldTypeSkin: skin, _x: x, _y: y, zone } = this;
    await this.closePanel();
    const ctrl = await Game.CtrlMgr.getCtrlFavorites();
    await ctrl?.showPanelFavoritesOperateByMajor(zone.id, skin.icon, zone.majorCityLevel ?? 0, x, y);
  }

  protected override getDataShareParam(): readonly SharePiece[] {
    return [{ type: ChatShareParamType.worldZone, key: this.stronghold.worldZoneId }];
  }
}
