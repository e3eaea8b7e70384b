import { FW } from '../FW';
import { askHost } from '../hostApi';
import type { HttpArgs } from '../net/Http';
import { Task } from '../task/Task';
import { WxUtil } from '../utils/WxUtil';
import { within } from '../utils/within';
import { services } from './services';
import { PendingOrders } from './PendingOrders';
import type { Outcome, PayOrder } from './records';
import { WxSdkBase } from './WxSdkBase';

/** The host's codes for a payment that the player has called off. */
const CALLED_OFF: readonly number[] = [-2, 1, 7];
/** Posts of a confirmation, with so many milliseconds after each answer but the last. */
const CONFIRMATIONS = 6;
const CONFIRM_PAUSE = 999;

/** Milliseconds for a player who pays in a view of the host. */
const LONGEST_PAYMENT = 120_000;

/** What the payment service wants to know of an order. */
type Confirmed = Pick<PayOrder, 'playerId' | 'payurl' | 'channel' | 'queryId'>;

/**
 * The plain edition on the host of WeiXin's mini games. Players pay in coins of the host; the payment service takes them when
 * the client asks it to confirm an order.
 */
export class WxSdk extends WxSdkBase {
  static override readonly __cname: string = 'WxSdk';

  private readonly orders = new PendingOrders(WxUtil.instance);

  /** Waits until the player is logged in. */
  override async loginWithNoAuth(): Promise<Outcome> {
    await this.verifyLogin(0);
    void this.wxActiveInfo();
    return undefined;
  }

  /** Has the payment service confirm what it couldn't before. */
  override async checkRemainOrder(_order?: unknown, playerId?: unknown): Promise<boolean> {
    const ids = await this.orders.list();
    this.log(`检查上次是否有残留订单 orderQueryIds = ${ids.join()}`);
    const { SdkConfig } = FW;
    const [payurl, channel] = [SdkConfig.getPayUrl(), SdkConfig.getSmallChannel() ?? ''];
    for (const queryId of ids) await this.reqServerPay({ playerId: String(playerId), payurl, channel, queryId });
    return true;
  }

  override async pay(order: PayOrder, callback?: () => void, caller?: object): Promise<Outcome> {
    const { queryId } = order;
    if (!queryId) return FW.G_W('创建订单失败,请重试');
    await this.checkRemainOrder(undefined, order.playerId);
    const isKept = await this.orders.add(queryId);
    this.log(`把订单queryId[${queryId}]保存到本地 isSave[${isKept}]`);
    const payment = this.requestMidasPayment(order);
    const code = await within(LONGEST_PAYMENT, payment);
    if (code !== undefined) return this.finish(order, queryId, code, callback, caller);
    // He may still pay
    void payment.then((late) => this.finish(order, queryId, late, callback, caller));
    return 'payfinish';
  }

  private async finish(
    order: PayOrder,
    queryId: string,
    code: number,
    callback: (() => void) | undefined,
    caller: object | undefined,
  ): Promise<Outcome> {
    if (CALLED_OFF.includes(code)) {
      await this.orders.remove(queryId);
      return FW.G_W('充值取消');
    }
    // Whatever else the host says, the service knows whether there are coins
    if (!(await this.reqServerPay(order))) return FW.G_W('请求扣费失败!');
    callback?.call(caller);
    return undefined;
  }

  /** Answers the host's code, 0 for success. */
  async requestMidasPayment({ playerId, price, ratio }: PayOrder): Promise<number> {
    const payment = {
      mode: 'game',
      env: 0,
      offerId: services.midasOffer,
      buyQuantity: Math.round(price * ratio),
      currencyType: 'CNY',
      platform: 'android',
      zoneId: '1',
      // 32 signs at most, and good for one question only
      outTradeNo: `${playerId}-${Date.now().toString(36)}`,
    } as const;
    const { failure } = await askHost(this.host.api, 'requestMidasPayment', payment, 0);
    if (!failure) this.log('微信扣费成功');
    else this.warn(`requestMidasPayment ${failure.errCode} ${failure.errMsg}`);
    return failure ? (failure.errCode ?? -1) : 0;
  }

  /** Answers whether the payment service has taken the coins; the game server delivers the goods then. */
  async reqServerPay({ payurl, channel, playerId, queryId = '' }: Confirmed): Promise<boolean> {
    const session_key = await this.getSessionKey();
    if (!session_key) return false;
    const openid = this.accountInfo?.openId ?? '';
    const address = `${payurl.replace(/\/?$/, '/')}confirm/midas/${channel}`;
    const answer = await this.confirm(address, { openid, playerId, pf: 'android', session_key, query_id: queryId });
    const isConfirmed = answer === 'success';
    this.log(isConfirmed ? '请求扣费成功!' : '请求扣费失败!', queryId);
    // "0": there are no coins for this order
    if (isConfirmed || answer === '0') await this.orders.remove(queryId);
    return isConfirmed;
  }

  private async confirm(address: string, form: HttpArgs): Promise<string | undefined> {
    for (let post = 1; ; post++) {
      // As JSON, or as a line of its own, it says the same
      const answer = (await FW.Http.post<string>(address, form, false))?.replace(/["\s]/g, '');
      if (answer === 'success' || post === CONFIRMATIONS) return answer;
      await Task.instance.delay(CONFIRM_PAUSE);
    }
  }
}
