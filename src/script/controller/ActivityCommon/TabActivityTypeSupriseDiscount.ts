import { FW } from '../../../framework/FW';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';
import { TabSurprisePacks } from './TabSurprisePacks';
import type { SurprisePack, SurpriseState } from './TabSurprisePacks';

/** All pages that `discountPage` makes are alike to code. */
type Page = ViewAt<'ui://activityTypeSuprise_discount/组件_活动类型_惊喜特权_折扣'>;

interface DiscountPack extends SurprisePack {
  /** The level of discount for which it is there. */
  readonly subType: number;
  /** What is paid of the full price, in tenths. */
  readonly discount: number;
  readonly discountTitle: string;
  readonly discountIcon: string;
}

interface DiscountState extends SurpriseState {
  /** The level that the player has drawn; 0 before that. */
  readonly privilege: number;
}

/** The level whose packs are seen before the draw. */
const FIRST_LEVEL = 1;

/** What a pack would cost without its discount, in the currency of its price. */
export const fullPrice = (price: string, discount: number): string =>
  price.replace(/\d+(\.\d+)?/, (amount: string, cents?: string) => {
    if (!cents) return String(Math.ceil((Number(amount) * 10) / discount));
    return (Math.ceil((Math.round(Number(amount) * 100) * 10) / discount) / 100).toFixed(2);
  });

/** Base of pages on which players open a box that tells how cheap the packs are for them. */
export abstract class TabActivityTypeSupriseDiscount extends TabSurprisePacks<DiscountPack, DiscountState> {
  static override readonly __cname: string = 'TabActivityTypeSupriseDiscount';

  override _explainKey = 'shenmizhekou';

  protected abstract openBox(): Promise<Pick<DiscountState, 'privilege'> | undefined>;

  /** What has been drawn is still on show. */
  private isRevealing = false;

  private get level(): number {
    return this.state?.privilege ?? 0;
  }

  protected override get packs(): readonly DiscountPack[] {
    return super.packs.filter(({ subType }) => subType === (this.level || FIRST_LEVEL));
  }

  protected show(): void {
    const com = this.com as Page;
    com.tmc('状态').selectedPage = this.level && !this.isRevealing ? '已激活' : '未激活';
    // Views come back from their pool as they were left
    if (!this.level) com.tm('组件_特效').tmc('状态').selectedPage = '人物';
    com.tm('文本_折扣').text = this.packs[0]?.discountTitle ?? '';
    com.tm('组件_特效', '按钮_宝箱').setClick(this, this.onOpenSuprise);
    com.tm('组件_特效', 'clickAare').setClick(this, this.onClickEffect);
    com.tm('list').initVirtualList(this, this.renderPack)(this.packs);
  }

  private renderPack(_index: number, view: ViewAt<'ui://common/组件_通用_惊喜礼包'>, pack: DiscountPack): void {
    this.showPack(view, pack);
    view.tmc('折扣').isOn = !!this.level;
    view.tm('文本_折扣').text = pack.discountTitle;
    view.tm('文本_原价').text = fullPrice(this.priceOf(pack), pack.discount);
    view.tm('按钮_信息').setClick(this, this.onClickInfo, [pack]);
  }

  private onClickInfo(pack: DiscountPack): void {
    if (this.isSoldOut(pack)) Game.showTip(FW.G_W('购买次数已用完'));
    else this.showDetails(pack);
  }

  private async onOpenSuprise(): Promise<void> {
    if (this.level) return;
    const answer = await this.openBox();
    if (!answer || this.isDestroyed()) return;
    this.isRevealing = true;
    this.state = { tlCmdActivityGoods: [], ...this.state, privilege: answer.privilege || FIRST_LEVEL };
    const effect = (this.com as Page).tm('组件_特效');
    effect.tm('奖', 'numIcon').url = RefGame.urlOf(this.packs[0]?.discountIcon);
    effect.tm('奖', '文本_折扣').text = this.packs[0]?.discountTitle ?? '';
    effect.tmc('状态').selectedPage = '折扣';
    effect.getTransition('t0').play();
    this.show();
  }

  /** The player has seen enough. */
  private onClickEffect(): void {
    if (!this.isRevealing) return;
    this.isRevealing = false;
    this.show();
  }
}
