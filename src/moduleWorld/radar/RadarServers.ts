/*
 * Decides which server's world the radar displays and requests its data. Three values work
 * together: isCrossServiceIng says that a war is open, showServerId names the server on display,
 * and isCrossService, derived from it, says that this isn't the player's own. A switch clears the
 * map, derives that state anew and then sends the request. When the war ends while the other
 * server is on display, the same path leads back.
 */
import { clock } from '../../engine';
import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import type { StageEvent } from '../../engine';
import type { UIObject } from '../../uikit';
import { RadarZones } from './RadarZones';

/** Asks for the world that the radar shows: during a war between servers that may be the enemy's. */
export abstract class RadarServers extends RadarZones {
  static override readonly __cname: string = 'RadarServers';

  /** Server whose world is shown. */
  protected showServerId = 0;
  /**
   * Side on which the button to the other server is touched; it flips with every switch.
   */
  private isCrossServiceLeft = false;

  override init(): void {
    super.init();
    this.initMoveScale();
    const { ModelCrossService: war } = Game.ModelMgr;
    this.isCrossServiceIng = war.checkIsOpen();
    this.com.tmc('跨服战').isOn = this.isCrossServiceIng;
    // Without a war showServerId stays 0, and the broadcast isn't listened to.
    if (!this.isCrossServiceIng) return;
    this.isCrossServiceLeft = war.isWorldBattleFortLeft();
    this.showServerId = war.showServerId;
    this.updateServerInfo();
    NetSocket.msgEventProxy.addListener('CmdBattleCrossServerBroMsg', this, this.receiveCmdBattleCrossServerBroMsg);
  }

  private updateServerInfo(): void {
    const { ModelCrossService, ModelServer } = Game.ModelMgr;
    // Derived from showServerId, which therefore has to be set before this method runs.
    this.isCrossService = this.showServerId !== ModelServer.getEnterServerIdOrPid();
    ModelCrossService.setCurWorldSocket(this.isCrossService);
    this.com.tmc('左').isOn = this.isCrossServiceLeft;
    this.com.tm('文本_名字').text = ModelServer.getServerInfoById(this.showServerId)?.name ?? '';
  }

  // ---- Requests ----

  protected async sendGetRadar(): Promise<void> {
    const { shown } = this;
    // Connecting and loading run side by side; the request waits for both. The values compared
    // afterwards drop the work if the map has changed or gone in the meantime.
    const [isConnected] = await Promise.all([this.checkConnectCrossServer(), this.loadTileMap()]);
    if (!isConnected || shown !== this.shown || this.isDestroyed()) return;
    const told = await Game.AppNetwork.send('CmdWorldRadarReqMsg', this.route, this);
    // Another server may be shown by now
    if (told && shown === this.shown) await this.initByCmdWorldRadarRspMsg(told);
  }

  /** The radar closes when the enemy's server can't be reached. */
  protected async checkConnectCrossServer(): Promise<boolean> {
    if (!this.isCrossService) return true;
    const { ModelCrossService: war } = Game.ModelMgr;
    if (await veiled('net_ConnectCrossServer', () => war.checkConnectCrossServerAndLogin(true))) return true;
    // Reached only after a failed connection; the panel may have been destroyed during the wait,
    // hence the check before closing.
    war.checkWorldIsCrossService();
    if (!this.isDestroyed()) void this.closePanel();
    return false;
  }

  private async showServer(): Promise<void> {
    // The state is updated before the request, since checkConnectCrossServer goes by
    // isCrossService.
    this.clearMap();
    this.updateServerInfo();
    await this.sendGetRadar();
  }

  // ---- The other server ----

  protected isClickNext(event: StageEvent): boolean {
    const button = this.com.tm(this.isCrossServiceLeft ? '按钮_左' : '按钮_右');
    if (!this.isCrossServiceIng || !this.isOn(button, event)) return false;
    // Not awaited: the touch counts as used at once, while the other map is still loading.
    void this.onClickNext();
    return true;
  }

  private async onClickNext(): Promise<void> {
    const { ModelCrossService, ModelServer } = Game.ModelMgr;
    // With own server 101 and opponent 205, a click on 101 leads to 205, and the next one back to
    // 101.
    this.showServerId = this.isCrossService ? ModelServer.getEnterServerIdOrPid() : ModelCrossService.battleCrossServerId;
    this.isCrossServiceLeft = !this.isCrossServiceLeft;
    await this.showServer();
  }

  /** Whether a touch lies on something on the map. */
  protected isOn(object: UIObject, { x: stageX, y: stageY }: StageEvent): boolean {
    const { x, y } = object.globalToLocal(stageX, stageY);
    // Left and top edges belong to the object, right and bottom ones don't: at width 100, x = 0 is
    // on it and x = 100 is not.
    return x >= 0 && y >= 0 && x < object.width && y < object.height;
  }

  // ---- The end of the war ----

  /** The model hears of it first. */
  private receiveCmdBattleCrossServerBroMsg(): void {
    clock.defer(this, this.checkResetNoCrossServer);
  }

  private checkResetNoCrossServer(): void {
    // A broadcast that leaves the war open changes nothing here.
    if (!Game.ModelMgr.ModelCrossService.checkIsOpen()) void this.resetNoCrossServer();
  }

  private async resetNoCrossServer(): Promise<void> {
    const wasAbroad = this.isCrossService;
    this.isCrossServiceIng = false;
    this.com.tmc('跨服战').selectedPage = '否';
    this.showServerId = Game.ModelMgr.ModelCrossService.showServerId;
    // The player's own world is already on display, so nothing has to be loaded again.
    if (!wasAbroad) return;
    Game.showTip(FW.G_W('跨服战已经结束'));
    await this.showServer();
  }
}
