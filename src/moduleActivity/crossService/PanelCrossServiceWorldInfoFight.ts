import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { CmdBattleCrossServerState, CmdMarchType } from '../../netProto/CmdInterface';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { renderDefender } from './defender';

/** Forts in the two worlds between which armies go over. */
const PAIRS = new Map([
  [1601, 1603],
  [1603, 1601],
  [1602, 1604],
  [1604, 1602],
]);
const FIRST = 3;

/** A fort shortly before and during the battle: who holds it, and what the player can do there. */
export class PanelCrossServiceWorldInfoFight extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCrossServiceWorldInfoFight';

  private fort!: WorldItem;
  private isOwn = false;

  getPoolUrl() {
    return 'ui://activityCrossService/组件_跨服战_前线战场_战斗' as const;
  }

  init(fort: WorldItem): void {
    const { com } = this;
    const { ModelCrossService: war, ModelServer } = Game.ModelMgr;
    const holder = fort.getCmdWorldBattleFortExtend()?.serverId ?? 0;
    const { worldType } = fort.getCmdWorldPoint();
    this.fort = fort;
    this.isOwn = holder === ModelServer.getEnterServerIdOrPid();
    this.setTitle(Game.RefMgr.RefWorldType.getData(worldType)!.name);
    com.tm('组件_通用_建筑_世界').updateByRefId(worldType);
    com.tm('文本_名字').text = ModelServer.getServerInfoById(holder)?.name ?? '';
    com.tmc('自己服务器').isOn = !war.isNowInOtherServer;
    com.tmc('己方').isOn = this.isOwn;
    com.tm('按钮_查看详情').setClick(this, this.showAll);
    com.tm('按钮_发起进攻').setClick(this, this.attack);
    com.tm('按钮_派兵驻守').setClick(this, this.defend);
    com.tm('按钮_前往敌服').setClick(this, this.askToGoOver);
    com.tm('按钮_正常撤离').setClick(this, this.withdraw, [false]);
    com.tm('按钮_伤兵撤离').setClick(this, this.askToFlee);
    NetSocket.msgEventProxy.addListener('CmdMarchRspMsg', this, this.closePanel);
    void this.load();
  }

  override release(): void {
    NetSocket.msgEventProxy.removeListener('CmdMarchRspMsg', this, this.closePanel);
  }

  private async load(): Promise<void> {
    const { minX: x, minY: y } = this.fort.getCmdWorldPoint();
    const told = await Game.AppNetwork.send('CmdWorldDefendInfoReqMsg', { x, y }, this);
    if (!told || this.isDestroyed()) return;
    const { tlCmdWorldDefendInfo: defenders } = told;
    this.com.tmc('空').isOn = !defenders.length;
    this.com.tm('list').initVirtualList(this, renderDefender)(defenders.slice(0, FIRST));
  }

  private async showAll(): Promise<void> {
    if (!this.isOwn && !Game.ModelMgr.ModelCrossService.isStateCanAttack()) return;
    await (await Game.CtrlMgr.getCtrlActivityCrossService())?.showPanelCrossServiceWorldInfoFightList(this.fort);
  }

  // ---- Armies ----

  private attack(): void {
    const question = FW.G_W('攻击前线堡垒后，你的护盾效果将会消失，确定要发起攻击吗？');
    const { worldType } = this.fort.getCmdWorldPoint();
    Game.CtrlMgr.CtrlWorld!.checkMyBarrierRelieveShowTip(worldType, this.sendArmy, this, question);
  }

  private async sendArmy(): Promise<void> {
    if (!Game.ModelMgr.ModelCrossService.isStateCanAttack()) return;
    const { minX, minY, worldType } = this.fort.getCmdWorldPoint();
    await Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, worldType);
    await this.closePanel();
  }

  private defend(): void {
    const phase = this.fort.getCmdWorldBattleFortExtend()?.cmdBattleCrossServerState;
    const isReady = phase === CmdBattleCrossServerState.CmdBattleCrossServerState_ready;
    const params = isReady ? { sendParamsEx: { cmdMarchType: CmdMarchType.march_battle_fort_aid } } : undefined;
    void Game.CtrlMgr.CtrlWorld!.showPanelDefendInfo(this.fort, params);
  }

  // ---- To the enemy's server and back ----

  private askToGoOver(): void {
    const { ModelCrossService: war, ModelServer, ModelWorldDragonBoat } = Game.ModelMgr;
    if (ModelWorldDragonBoat.playerCmdActivityDragonBoat) return Game.showTip(FW.G_W('您正在进行龙舟竞速，请结束后再尝试'));
    const enemy = ModelServer.getServerInfoById(war.battleCrossServerId)?.name ?? '';
    this.ask(FW.G_W('您确定要前往{0}吗', enemy), this.goOver);
  }

  private ask(tip: string, rightCallback: () => unknown): void {
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback, rightCallbackCaller: this });
  }

  /** Whoever can't get there looks at his own world again. */
  private goOver(): void {
    const { ModelCrossService: war } = Game.ModelMgr;
    war.battleFort = PAIRS.get(this.fort.getCmdWorldPoint().worldType) ?? 0;
    war.doGoCrossService();
    const arrive = (isThere: boolean): unknown => !isThere && war.returnCrossService();
    void Game.CtrlMgr.CtrlWorld!.checkLoadSceneGoWorld(0, 0, arrive);
  }

  private askToFlee(): void {
    this.ask(FW.G_W('使用伤兵撤离将损失一半部队，确认要进行“伤兵撤离”吗'), () => this.withdraw(true));
  }

  private async withdraw(hurtSoldier: boolean): Promise<void> {
    const { ModelCrossService: war } = Game.ModelMgr;
    const battleFortType = this.fort.getCmdWorldPoint().worldType;
    const request = { battleFortType, hurtSoldier, crossServerId: war.isNowInOtherServer };
    const answer = await Game.AppNetwork.send('CmdBattleCrossServerRecallReqMsg', request, this);
    if (answer?.success) await war.doReturn();
  }
}
