import { FW } from '../../framework/FW';
import { veiled } from '../../script/controller/loading/veiled';
import { Game } from '../../script/Game';
import type { PanelRadarMap } from './PanelRadarMap';

/** Colours of the two sides of a war. */
const [LEFT_COLOR, RIGHT_COLOR] = [5, 8];

/** Whose world the radar shows: during a war between servers that may be the enemy's. */
export class RadarWar {
  /** The player's server has an enemy, at least when the radar was opened. */
  isCrossServiceIng = false;
  /** It is the enemy's world that the radar shows; nothing without a war. */
  isCrossService: boolean | undefined;
  /** Server whose world is shown. */
  showServerId = 0;
  private isCrossServiceLeft = false;

  constructor(private readonly map: PanelRadarMap) {}

  init(): void {
    const { ModelCrossService: war } = Game.ModelMgr;
    this.isCrossServiceIng = war.checkIsOpen();
    this.map.com.tmc('跨服战').isOn = this.isCrossServiceIng;
    if (!this.isCrossServiceIng) return;
    this.isCrossServiceLeft = war.isWorldBattleFortLeft();
    this.showServerId = war.showServerId;
    this.updateServerInfo();
  }

  private updateServerInfo(): void {
    const { ModelCrossService, ModelServer } = Game.ModelMgr;
    const { com } = this.map;
    this.isCrossService = this.showServerId !== ModelServer.getEnterServerIdOrPid();
    ModelCrossService.setCurWorldSocket(this.isCrossService);
    com.tmc('左').isOn = this.isCrossServiceLeft;
    com.tm('文本_名字').text = ModelServer.getServerInfoById(this.showServerId)?.name ?? '';
  }

  /** That of the side of a server, which both sides see alike. */
  getCorssServerColor(serverId: number): number {
    const { ModelCrossService: war } = Game.ModelMgr;
    return war.isMyServerId(serverId) === war.isBattleFortLeft() ? LEFT_COLOR : RIGHT_COLOR;
  }

  // ---- The connection ----

  /** Which server is asked. */
  get route(): { crossServerId?: boolean } {
    return this.isCrossService === undefined ? {} : { crossServerId: this.isCrossService };
  }

  /** The radar closes when the enemy's server can't be reached. */
  async checkConnectCrossServer(): Promise<boolean> {
    if (!this.isCrossService) return true;
    const { ModelCrossService: war } = Game.ModelMgr;
    if (await veiled('net_ConnectCrossServer', () => war.checkConnectCrossServerAndLogin(true))) return true;
    war.checkWorldIsCrossService();
    if (!this.map.isDestroyed()) void this.map.closePanel();
    return false;
  }

  // ---- The other world ----

  /** Where the player taps for it. */
  get nextButton() {
    return this.isCrossServiceIng ? this.map.com.tm(this.isCrossServiceLeft ? '按钮_左' : '按钮_右') : undefined;
  }

  async showNext(): Promise<void> {
    const { ModelCrossService, ModelServer } = Game.ModelMgr;
    this.showServerId = this.isCrossService ? ModelServer.getEnterServerIdOrPid() : ModelCrossService.battleCrossServerId;
    this.isCrossServiceLeft = !this.isCrossServiceLeft;
    await this.showServer();
  }

  private async showServer(): Promise<void> {
    this.map.clearMap();
    this.updateServerInfo();
    await this.map.sendGetRadar();
  }

  /** The war is over. */
  async resetNoCrossServer(): Promise<void> {
    const wasAbroad = this.isCrossService;
    this.isCrossServiceIng = false;
    this.map.com.tmc('跨服战').selectedPage = '否';
    this.showServerId = Game.ModelMgr.ModelCrossService.showServerId;
    if (!wasAbroad) return;
    Game.showTip(FW.G_W('跨服战已经结束'));
    await this.showServer();
  }
}
