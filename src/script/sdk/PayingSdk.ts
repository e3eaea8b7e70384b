import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import type { PayOrder } from '../../framework/sdk/records';
import { Task } from '../../framework/task/Task';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import { GameCollect } from '../GameCollect';
import type { Recharge } from '../model/ModelRecharge';
import { NotchSdk } from './NotchSdk';

const VEIL = 'app_ppaayy';
/** Players get so many times the price in diamonds. */
const RATIO = 10;
/** Milliseconds and frames for the platform's own view to go. */
const AFTER_PAYING = 99;
const FRAMES_AFTER_PAYING = 2;

/**
 * Sells for real money. The platform only takes the money: the goods come from the game server, which tells of them in a
 * message of its own.
 */
export abstract class PayingSdk extends NotchSdk {
  static override readonly __cname: string = 'PayingSdk';

  private isPaying = false;

  /** What the operator says of a product. */
  getRecharge(payRefId: number): Recharge | undefined {
    const recharge = Game.ModelMgr.ModelRecharge.getRechargeObj(payRefId);
    if (!recharge) this.error(`后台充值数据没有配置: ${payRefId}`);
    return recharge;
  }

  isShowPayBtn(tells = false): boolean {
    if (this.sdk.isShowPayBtn()) return true;
    if (tells) {
      this.warn('支付屏蔽');
      Game.showTip(FW.G_W('当前设备不支持支付'));
    }
    return false;
  }

  /**
   * Begins a purchase; it ends later, and nobody waits for that. The product has its name from the table unless one is given,
   * and the last text tells the server which offer was bought.
   */
  async pay(payRefId: number, name = '', description = '', payExtra?: string): Promise<void> {
    this.sendAdjustEvent('StartPurchase');
    const minors = AntiAddictionUtil.instance;
    if (minors.isNeedAntiAddiction() && !(await minors.antiAddictionCanPay(this.priceOf(payRefId)))) return;
    void this.pay__(payRefId, name, description, payExtra);
  }

  /** In whole units of the currency. */
  private priceOf(payRefId: number): number {
    const price = this.getRecharge(payRefId)?.payConfig.price;
    const shown = FW.testMode ? Game.RefMgr.RefPayChannel.getData(payRefId)?.rmb : undefined;
    return parseInt(price ?? shown ?? '0', 10);
  }

  private nameOf(payRefId: number, given: string): string {
    return given || (Game.RefMgr.RefPayChannel.getData(payRefId)?.name ?? '');
  }

  private async pay__(payRefId: number, name: string, description: string, payExtra: string | undefined): Promise<void> {
    const recharge = this.getRecharge(payRefId);
    if (this.isTestPayMode()) {
      const tip = FW.G_W('购买：{0}\n (测试提示，不影响外网)', this.nameOf(payRefId, name));
      void Game.CtrlMgr.CtrlTip.showPanelTipTest({ tip });
      this.testPay(payRefId, payExtra);
      return;
    }
    if (!recharge || !this.sdk.isCanPay(true)) return;
    if (this.isPaying) {
      this.log('pay busy');
      Game.showTip(FW.G_W('正在处理,请稍等...'));
      return;
    }
    this.isPaying = true;
    try {
      this.showVeil();
      if (!(await this.beforePay(description))) return;
      await this.pay_(payRefId, name, recharge, payExtra);
      this.log('pay finish');
    } catch (error) {
      this.error('pay exception', error);
    } finally {
      this.resetIsPay();
    }
  }

  private showVeil(): void {
    Game.CtrlMgr.CtrlLoading.showLoading(VEIL, 0);
  }

  resetIsPay(): void {
    this.isPaying = false;
    Game.CtrlMgr.CtrlLoading.removeLoadingByKey(VEIL);
  }

  // ---- Without money ----

  isTestPayMode(): boolean {
    const { SdkConfig, testMode, customTestMode } = FW;
    return testMode || SdkConfig.isTestQuDao() || (customTestMode && SdkConfig.getChannelName() === 'qudao01');
  }

  /** The game server gives the goods to a tester. */
  testPay(payRefId: number, payExtra?: string): void {
    const cmd = ['recharge', payRefId, ...(payExtra ? [payExtra] : [])].join(' ');
    this.log(`测试充值: ${cmd}`);
    void Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd });
  }

  // ---- With the platform ----

  /** Some platforms want to know the player first. Answers whether the payment goes on. */
  private async beforePay(description: string): Promise<boolean> {
    if (!this.sdk.isCheckUserInfo()) return true;
    const refusal = await this.sdk.checkUserInfo(description);
    if (refusal === undefined) {
      this.showVeil();
      return true;
    }
    this.log('pay checkUserInfo fail');
    if (refusal) Game.showTip(refusal);
    return false;
  }

  private async pay_(payRefId: number, name: string, recharge: Recharge, payExtra: string | undefined): Promise<void> {
    const order = this.orderOf(payRefId, name, recharge, payExtra);
    if (!order) {
      this.error('serverInfo null');
      return;
    }
    this.log('pay order', JSON.stringify(order));
    const { queryId } = await this.sdk.createOrder(order);
    if (!queryId) {
      Game.showTip(FW.G_W('创建订单失败,请重试'));
      GameCollect.onPayFail(payRefId, '创建订单失败');
      return;
    }
    if (EngineUtil.onQQOrWxGame && !order.payurl) {
      this.error('payurl null');
      Game.showTip('payurl null');
      return;
    }
    this.tellResult(await this.sdk.pay(order));
    await Task.instance.delay(AFTER_PAYING);
    await Task.instance.delayFrame(FRAMES_AFTER_PAYING);
  }

  private orderOf(payRefId: number, name: string, recharge: Recharge, payExtra: string | undefined): PayOrder | undefined {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    const serverid = this.getEnterServerId();
    const server = Game.ModelMgr.ModelServer.getServerInfoById(serverid);
    if (!player || !server) return undefined;
    return {
      playerId: String(player.id),
      serverid,
      serverName: server.name ?? '',
      payurl: FW.SdkConfig.getPayUrl(),
      price: parseFloat(recharge.payConfig.price),
      orderid: '',
      goodsid: '',
      ratio: RATIO,
      payRefId,
      channel: FW.SdkConfig.getSmallChannel() ?? '',
      linkId: recharge.linkId,
      name: this.nameOf(payRefId, name),
      payExtra,
    };
  }

  private tellResult(result: string | undefined): void {
    if (result === undefined) {
      this.warn('充值成功');
      return;
    }
    const text = result === 'nopay' && !EngineUtil.onQQOrWxGame ? FW.G_W('没有接入支付') : result;
    this.log(text);
    if (text !== 'payfinish') Game.showTip(text);
  }
}
