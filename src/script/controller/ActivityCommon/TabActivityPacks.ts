import { FW } from '../../../framework/FW';
import { StringUtil } from '../../../framework/utils/StringUtil';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdPayResult } from '../../../netProto/messages';
import type { Component } from '../../../uikit';
import { Game } from '../../Game';
import type { GoodsList } from '../../ref/rows/goods';
import type { PayChannel } from '../../ref/rows/payment';
import { countdown } from '../../utils/countdown';
import { sells, showDelivery } from '../common/purchases';
import type { HubButton } from './hubButtons';
import { TabActivityBase } from './TabActivityBase';

/** What an activity sells for money. */
export interface ActivityPack {
  readonly id: number;
  /** Pages sell packs of one kind. */
  readonly type?: number;
  readonly name?: string;
  readonly payChannelKey: number;
  readonly rewards: GoodsList;
}

/** Base of pages that sell packs of an activity until its selling time is over. */
export abstract class TabActivityPacks<Pack extends ActivityPack = ActivityPack> extends TabActivityBase {
  static override readonly __cname: string = 'TabActivityPacks';

  /** Of the activity, with the packs. */
  protected abstract readonly packTable: string;
  /** Where the server finds them. */
  protected readonly fromType: string = 'activity';
  private readonly order = sells<Pack>(this, { sold: (pack, result) => this.sold(pack, result) });

  override init(button: HubButton): void {
    super.init(button);
    const time = (this.com as Component).getChild('文本_倒计时');
    countdown(this, {
      until: () => this.endTime,
      tick: (seconds) => time && (time.text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => this.ended(),
    });
  }

  /** Runs when nothing is sold any more. */
  protected ended(): void {}

  /** Packs that can't be paid for have none. */
  protected productOf({ payChannelKey }: Pack): PayChannel | undefined {
    return Game.RefMgr.RefPayChannel.getData(payChannelKey);
  }

  protected priceOf(pack: Pack): string {
    return FW.G_W('￥{0}', this.productOf(pack)?.rmb ?? '');
  }

  /** What the platform calls it. */
  protected nameOf(pack: Pack): string {
    const { __cname: page } = this.button._class;
    return StringUtil.format(Game.ModelMgr.ModelRecharge.getRechargeName(page) ?? '', this.productOf(pack)?.rmb ?? '');
  }

  protected buy(pack: Pack): void {
    const product = this.productOf(pack);
    if (this.isOver) Game.showTip(FW.G_W('活动已结束'));
    else if (product)
      void this.order(pack, { fromType: this.fromType, id: this.activityId, contentId: pack.id }, product, this.nameOf(pack));
  }

  /** Runs once for each purchase. */
  protected sold(_pack: Pack, result: CmdPayResult): void {
    void showDelivery(result);
  }
}
