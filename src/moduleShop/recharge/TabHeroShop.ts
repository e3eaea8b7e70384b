/*
 * Runs a gift stand inside a shop tab. The stand calls back with a gift to show, with the news
 * that there is none, or with the result of a sale, and the tab switches between two states:
 * show() fills it and close() greys it out as sold out. isSoldOut decides what a tap on the buy
 * button does.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { showDelivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { showGifts } from '../cards/showGifts';
import { GiftStand } from '../gifts/GiftStand';
import { offeredHero } from '../gifts/PanelHeroGift';
import type { HeroGift } from '../gifts/PanelHeroGift';

/** The same pack around a hero that also comes up by itself. */
export class TabHeroShop extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroShop';

  private isSoldOut = false;

  getPoolUrl() {
    return 'ui://shopHeroShop/组件_商店_英雄' as const;
  }

  init(): void {
    const stand: GiftStand<HeroGift> = new GiftStand<HeroGift>(this, {
      cache: 'CmdGiftBag',
      offered: offeredHero,
      show: (gift) => this.show(gift),
      gone: () => this.close(),
      // The delivery is shown without waiting for it, and the stand opens again at once to find
      // out what is on offer after the sale.
      sold(result) {
        void showDelivery(result);
        stand.open();
      },
    });
    this.com.tm('按钮_购买').setClick(this, () => {
      // The grey button can still be tapped, so the flag is what keeps a tap from buying.
      if (this.isSoldOut) Game.showTip(FW.G_W('英雄礼包已售罄'));
      else void stand.buy();
    });
  }

  private show({ hero: refId, name, product, rewards, until }: HeroGift): void {
    const { com } = this;
    const hero = Game.RefMgr.RefHero.getData(refId, false);
    // A gift for a hero that the tables don't know can't be drawn, so the tab ends up as if it
    // were sold out, and buying is off.
    if (!hero) {
      Game.showTip(FW.G_W('英雄数据错误！'));
      this.close();
      return;
    }
    // Takes back what close() may have set before: the flag here, the price and the grey look
    // further down.
    this.isSoldOut = false;
    com.tm('组件_英雄_形象').updateByRefId(refId);
    com.tm('组件_通用_物品').updateByRefId(hero.book);
    com.tm('文本_标题').text = name;
    com.tm('文本_技能').text = hero.describe2;
    showGifts(com.tm('list'), rewards);
    com.tm('按钮_购买').text = FW.G_W('￥{0}', product.rmb);
    com.tm('按钮_购买').tmc('变灰').isOn = false;
    // Some stay for as long as the server wants, and all until it withdraws them
    com.tmc('显示倒计时').isOn = serverNow() < until;
    countdown(this, {
      // The switch doubles as the sign that time is running. Once close() or the end turns it off,
      // the countdown is given no end any more.
      until: () => (com.tmc('显示倒计时').isOn ? until : undefined),
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => (com.tmc('显示倒计时').isOn = false),
    });
  }

  private close(): void {
    const { com } = this;
    this.isSoldOut = true;
    com.tmc('显示倒计时').isOn = false;
    com.tm('按钮_购买').text = FW.G_W('已售罄');
    com.tm('按钮_购买').tmc('变灰').isOn = true;
  }
}
