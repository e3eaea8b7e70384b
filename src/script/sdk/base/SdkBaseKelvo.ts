import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { invitationOf, queryOf } from '../../../framework/sdk/invitation';
import { ownHost } from '../../../framework/sdk/ownHost';
import type { Outcome, PayOrder, ShareData } from '../../../framework/sdk/records';
import type { SubmittedData } from '../../../framework/sdk/SdkBase';
import { Game } from '../../Game';
import { GameCollect } from '../../GameCollect';
import { PendingAnswer } from '../publisher/PendingAnswer';
import type { Payment, PublisherMessage, RoleData, Share } from '../publisher/PublisherSdk';
import { readRecord, statusOf } from '../publisher/readMessage';
import { paymentOf, roleDataOf } from '../publisher/records';
import { SdkBaseKelvoLogin } from './SdkBaseKelvoLogin';

/** Milliseconds after which a payment is left to the publisher, who may tell nothing when the player closes its view. */
const PAY_TIME = 2000;
/** The same where he tells, for a player who pays. */
const LONGEST_PAYMENT = 120_000;
const HANDED_OVER = 'payfinish';

interface Follower {
  readonly callback?: (follows: boolean) => unknown;
  readonly callbackCaller?: object;
}

/** An edition that the publisher distributes, as far as all of its hosts are alike. */
export abstract class SdkBaseKelvo extends SdkBaseKelvoLogin {
  static override readonly __cname: string = 'SdkBaseKelvo';

  /** The SDK knows itself what to share. */
  protected readonly noNeedShareParam: boolean = false;

  private readonly payAnswer = new PendingAnswer<Outcome>();
  /** The product of the last payment, until its end was reported. */
  private payRefId: number | undefined;

  protected callSdkPay(payment: Payment): void {
    this.publisher!.pay(payment);
  }

  protected callSdkPushData(data: RoleData): void {
    this.publisher!.pushData(data);
  }

  // ---- Payment ----

  override async pay(order: PayOrder): Promise<Outcome> {
    const payment = paymentOf(order);
    if (!payment) return undefined;
    this.leavePayment();
    this.payRefId = order.payRefId;
    const answer = this.payAnswer.wait();
    this.callSdkPay(payment);
    clock.unscaledOnce(this.hasPayLoading() ? LONGEST_PAYMENT : PAY_TIME, this, this.leavePayment);
    return answer;
  }

  /** Its end comes from the game server. */
  protected leavePayment(): void {
    clock.clear(this, this.leavePayment);
    this.payCallback(HANDED_OVER);
  }

  /** Answers whether a payment was still waited for. */
  payCallback(outcome: Outcome): boolean {
    return this.payAnswer.give(outcome);
  }

  readonly sdkPayCallback = (given?: unknown): void => {
    const message = readRecord<PublisherMessage>(given);
    const status = message && statusOf(message);
    this.log('onPayCallback', status);
    if (!message) this.warn('fail, payCallback msg null');
    const failure = status === '1' ? undefined : payFailure(status);
    if (failure === undefined) this.warn('充值成功');
    else {
      FW.startupLog(failure);
      this.error(failure);
    }
    // Whoever has waited tells the player himself
    if (!this.payCallback(failure) && failure !== undefined) Game.showTip(failure);
    this.reportPay(failure);
  };

  private reportPay(failure: Outcome): void {
    const { payRefId } = this;
    this.payRefId = undefined;
    if (payRefId === undefined) return;
    if (failure === undefined) GameCollect.onPaySuccess(payRefId, '支付成功');
    else GameCollect.onPayFail(payRefId, failure);
  }

  // ---- Reports ----

  override submitData(event: SubmittedData): void {
    if (!Game.ModelMgr.ModelPlayer.getCmdPlayer()) {
      this.warn('submitData cmdPlayer null');
      return;
    }
    const data = roleDataOf(event, this.sdkUserId);
    if (!data) {
      this.warn(`submitData: ${event}`);
      return;
    }
    this.log(`submitData: ${event}`);
    this.callSdkPushData(data);
  }

  // ---- Sharing ----

  /** Answers whether the host has shared by itself. */
  protected callShareFunc(_share: Share): boolean {
    return false;
  }

  protected shareAppMessage2(imageUrl: string, title: string, data: ShareData): boolean {
    const { publisher } = this;
    const invitation = invitationOf(data, this.accountInfo);
    const share = (query: string): Share => ({
      title,
      imageUrl,
      query,
      success: () => this.log('转发成功'),
      fail: () => this.log('转发失败 fail'),
    });
    if (publisher?.share && (!publisher.sdkInterface || publisher.sdkInterface.share)) {
      if (this.noNeedShareParam) publisher.share();
      else publisher.share(share(JSON.stringify(invitation)));
      return true;
    }
    const own = share(queryOf(invitation));
    if (!this.callShareFunc(own)) ownHost()?.shareAppMessage?.(own);
    return true;
  }

  // ---- The publisher's official account ----

  override isOpenSDKGZH(): boolean {
    const { publisher } = this;
    return !!publisher?.subscribe && publisher.sdkInterface?.subscribe === true;
  }

  /** Asks whether the player follows it. */
  override openSDKGZH({ callback, callbackCaller }: Follower = {}): boolean {
    if (!this.isOpenSDKGZH()) return false;
    this.publisher!.subscribe!((answer) => {
      this.log('公众号关注状态获取结果', answer ? answer.subscribe : 'ret 空的');
      if (answer) Game.ModelMgr.ModelCommon.doCallback(callback, callbackCaller, answer.subscribe === 1);
    });
    return true;
  }
}

function payFailure(status: string | undefined): string {
  if (status === '0') return FW.G_W('充值取消');
  return status === '-2' ? FW.G_W('下单失败') : FW.G_W('充值失败');
}
