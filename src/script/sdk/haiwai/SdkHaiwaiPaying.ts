import { settled } from '../../../framework/base/result';
import { Func } from '../../../framework/Func';
import { FW } from '../../../framework/FW';
import type { Outcome, PayOrder } from '../../../framework/sdk/records';
import type { ShellMessage } from '../../../framework/sdk/shell';
import { Task } from '../../../framework/task/Task';
import { readOffer } from '../../controller/common/purchases';
import { Game } from '../../Game';
import { Deliveries } from './Deliveries';
import { SdkHaiwaiAccounts } from './SdkHaiwaiAccounts';

/** Milliseconds in which goods arrive as a rule. */
const PAY_WAIT_TIME = 10_000;
/** Milliseconds after which nobody waits for a store or a connection any more: whoever still pays then is served all the same. */
const PATIENCE = 600_000;
const FRAMES = 10;
const RELEASE_TRIES = 3;

/** Offers that can be had a few times only. The game server keeps them for whoever pays. */
const LIMITED: readonly string[] = [
  'rechargeBargain',
  'rechargeLevel',
  'rechargeHeroSkill',
  'rechargeSoldierCompoment',
  'rechargeHeroGift',
];

/** Purchases at the store of the device. Several may be under way at once. */
export class SdkHaiwaiPaying extends SdkHaiwaiAccounts {
  static override readonly __cname: string = 'SdkHaiwaiPaying';

  private readonly deliveries = new Deliveries();

  protected consoleLogInAndroid(_text: string): void {}
  protected payFailedShow(): void {}
  protected sendChargeAdjustEvent(_price: number): void {}

  override async pay(order: PayOrder): Promise<Outcome> {
    this.consoleLogInAndroid(`payTest0:${order.payExtra}`);
    void settled(() => this.purchase(order));
    return 'payfinish';
  }

  private async purchase(order: PayOrder): Promise<void> {
    const { fromType: type = '' } = readOffer(order.payExtra) ?? {};
    if (!LIMITED.includes(type)) {
      await this.sendPayToSdk(order);
      return;
    }
    const lock = { type, payActionQueryId: order.queryId ?? '' };
    const request = { ...lock, result: true };
    const failed = '创建订单失败,请重试';
    const { rsp, isRefused, errMsg } = await Game.AppNetwork.sendOrTell('CmdRechargeGoodsLockReqMsg', request, failed);
    if (isRefused) return;
    if (rsp) await this.release({ ...lock, type: rsp.type, result: await this.sendPayToSdk(order) }, order);
    else {
      // Only the answer may be lost
      Game.showTip(errMsg);
      await this.release({ ...lock, result: false }, order);
    }
  }

  /** In the name of the player who has bought, as soon as he is connected. Otherwise the server lets go by itself some day. */
  private async release(lock: { type: string; payActionQueryId: string; result: boolean }, order: PayOrder): Promise<void> {
    const isThere = (): boolean =>
      String(Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id) === order.playerId &&
      Game.AppNetwork.isCanSendAndNotReconnecting(true);
    for (let tries = 0; tries < RELEASE_TRIES; tries++) {
      if (!isThere()) await Task.instance.waitUntil(isThere, this, FRAMES, PATIENCE);
      if (!isThere() || (await Game.AppNetwork.sendQuiet('CmdRechargeGoodsLockReqMsg', lock))) return;
    }
  }

  /** Answers whether the store has taken the money, whatever fails after that. */
  private async sendPayToSdk(order: PayOrder): Promise<boolean> {
    const goods = JSON.stringify(goodsOf(order));
    const delivery = this.deliveries.expect(order.payExtra ?? '', goods);
    let answer: ShellMessage | undefined;
    try {
      answer = await this.askStore(order, goods);
      delivery.isPaid = answer ? Func.toNum(answer.result) === 0 : delivery.hasArrived;
      if (delivery.isPaid) {
        Game.showTip(FW.G_W('充值成功'));
        await delivery.wait(PAY_WAIT_TIME);
        this.sendChargeAdjustEvent(order.price);
      }
    } catch (error) {
      this.error('pay exception', error);
    } finally {
      this.deliveries.forget(delivery);
    }
    if (!delivery.isPaid) {
      this.payFailedShow();
      Game.showTip(this.payFailure(answer));
    }
    return delivery.isPaid;
  }

  private async askStore({ linkId, queryId, serverid, serverName }: PayOrder, goodsId: string) {
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    if (!player) return undefined;
    const order = {
      serverId: serverid,
      serverName,
      roleId: String(player.id),
      roleName: player.name,
      outOrderid: JSON.stringify({ queryId, goodsId }),
      productId: linkId,
    };
    return this.sendMessageToNative('chongzhi', order, PATIENCE);
  }
}

/** What was bought, as the operator's payment service reads it. */
function goodsOf({ payExtra, payRefId }: PayOrder): object {
  const offer = readOffer(payExtra);
  if (!offer) return { fromType: 'common', id: payRefId };
  if (offer.fromType === 'rechargeHarverster') return { ...offer, id: payRefId };
  return offer.fromType === 'rechargeTaskToken' ? { ...offer, id: offer.contentId } : offer;
}
