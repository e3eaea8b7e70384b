import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import type { PayOrder } from '../../framework/sdk/records';
import { Task } from '../../framework/task/Task';
import { AntiAddictionUtil } from '../AntiAddictionUtil';
import { Game } from '../Game';
import { veiled } from '../controller/loading/veiled';
import { GameCollect } from '../GameCollect';
import type { Recharge } from '../model/ModelRecharge';

const VEIL = 'app_ppaayy';
/** Players get so many times the price in diamonds. */
const RATIO = 10;
/** Milliseconds and frames for the platform's own view to go. */
const AFTER_PAYING = 99;
const FRAMES_AFTER_PAYING = 2;

// Sells for real money. The platform only takes the money: the goods come from the game server, which tells of them in a
// message of its own.

/** What the operator says of a product. */
export function getRecharge(payRefId: number): Recharge | undefined {
  const recharge = Game.ModelMgr.ModelRecharge.getRechargeObj(payRefId);
  if (!recharge) Game.AppSdk.error(`后台充值数据没有配置: ${payRefId}`);
  return recharge;
}

export function isShowPayBtn(tells = false): boolean {
  if (Game.AppSdk.sdk.isShowPayBtn()) return true;
  if (tells) {
    Game.AppSdk.warn('支付屏蔽');
    Game.showTip(FW.G_W('当前设备不支持支付'));
  }
  return false;
}

/**
 * Begins a purchase; it ends later, and nobody waits for that. The product has its name from the table unless one is given,
 * and the last text tells the server which offer was bought.
 */
export async function pay(payRefId: number, name = '', description = '', payExtra?: string): Promise<void> {
  Game.AppSdk.sendAdjustEvent('StartPurchase');
  // The products may have been out of reach when the player came. Testers can do without
  const failure =
    !Game.AppSdk.isTestPayMode() && (await veiled('loadRecharge', () => Game.ModelMgr.ModelRecharge.loadRecharge()));
  if (failure) return Game.showTip(failure);
  const minors = AntiAddictionUtil.instance;
  if (minors.isNeedAntiAddiction() && !(await minors.antiAddictionCanPay(priceOf(payRefId)))) return;
  void pay__(payRefId, name, description, payExtra);
}

/** In whole units of the currency. */
function priceOf(payRefId: number): number {
  const price = getRecharge(payRefId)?.payConfig.price;
  const shown = FW.testMode ? Game.RefMgr.RefPayChannel.getData(payRefId)?.rmb : undefined;
  return parseInt(price ?? shown ?? '0', 10);
}

function nameOf(payRefId: number, given: string): string {
  return given || (Game.RefMgr.RefPayChannel.getData(payRefId)?.name ?? '');
}

async function pay__(payRefId: number, name: string, description: string, payExtra: string | undefined): Promise<void> {
  const recharge = getRecharge(payRefId);
  if (Game.AppSdk.isTestPayMode()) {
    const tip = FW.G_W('购买：{0}\n (测试提示，不影响外网)', nameOf(payRefId, name));
    void Game.CtrlMgr.CtrlTip.showPanelTipTest({ tip });
    Game.AppSdk.testPay(payRefId, payExtra);
    return;
  }
  if (!recharge || !Game.AppSdk.sdk.isCanPay(true)) return;
  if (Game.AppSdk.isPaying) {
    Game.AppSdk.log('pay busy');
    Game.showTip(FW.G_W('正在处理,请稍等...'));
    return;
  }
  Game.AppSdk.isPaying = true;
  try {
    showVeil();
    if (!(await beforePay(description))) return;
    await pay_(payRefId, name, recharge, payExtra);
    Game.AppSdk.log('pay finish');
  } catch (error) {
    Game.AppSdk.error('pay exception', error);
  } finally {
    resetIsPay();
  }
}

function showVeil(): void {
  Game.CtrlMgr.CtrlLoading.showLoading(VEIL, 0);
}

export function resetIsPay(): void {
  Game.AppSdk.isPaying = false;
  Game.CtrlMgr.CtrlLoading.removeLoadingByKey(VEIL);
}

// ---- Without money ----

export function isTestPayMode(): boolean {
  const { SdkConfig, testMode, customTestMode } = FW;
  return testMode || SdkConfig.isTestQuDao() || (customTestMode && SdkConfig.getChannelName() === 'qudao01');
}

/** The game server gives the goods to a tester. */
export function testPay(payRefId: number, payExtra?: string): void {
  const cmd = ['recharge', payRefId, ...(payExtra ? [payExtra] : [])].join(' ');
  Game.AppSdk.log(`测试充值: ${cmd}`);
  void Game.AppNetwork.send('CmdSystemGmReqMsg', { cmd });
}

// ---- With the platform ----

/** Some platforms want to know the player first. Answers whether the payment goes on. */
async function beforePay(description: string): Promise<boolean> {
  if (!Game.AppSdk.sdk.isCheckUserInfo()) return true;
  const refusal = await Game.AppSdk.sdk.checkUserInfo(description);
  if (refusal === undefined) {
    showVeil();
    return true;
  }
  Game.AppSdk.log('pay checkUserInfo fail');
  if (refusal) Game.showTip(refusal);
  return false;
}

async function pay_(payRefId: number, name: string, recharge: Recharge, payExtra: string | undefined): Promise<void> {
  const order = orderOf(payRefId, name, recharge, payExtra);
  if (!order) {
    Game.AppSdk.error('serverInfo null');
    return;
  }
  Game.AppSdk.log('pay order', JSON.stringify(order));
  const { queryId, refusal } = await Game.AppSdk.sdk.createOrder(order);
  if (!queryId) {
    Game.showTip(refusal ? Game.ModelMgr.ModelMultiLanguage.getLanguageContent(refusal) : FW.G_W('创建订单失败,请重试'));
    GameCollect.onPayFail(payRefId, '创建订单失败');
    return;
  }
  if (EngineUtil.onQQOrWxGame && !order.payurl) {
    Game.AppSdk.error('payurl null');
    Game.showTip('payurl null');
    return;
  }
  tellResult(await Game.AppSdk.sdk.pay(order));
  await Task.instance.delay(AFTER_PAYING);
  await Task.instance.delayFrame(FRAMES_AFTER_PAYING);
}

function orderOf(payRefId: number, name: string, recharge: Recharge, payExtra: string | undefined): PayOrder | undefined {
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
  const serverid = Game.AppSdk.getEnterServerId();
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
    name: nameOf(payRefId, name),
    payExtra,
  };
}

function tellResult(result: string | undefined): void {
  if (result === undefined) {
    Game.AppSdk.warn('充值成功');
    return;
  }
  const text = result === 'nopay' && !EngineUtil.onQQOrWxGame ? FW.G_W('没有接入支付') : result;
  Game.AppSdk.log(text);
  if (text !== 'payfinish') Game.showTip(text);
}
