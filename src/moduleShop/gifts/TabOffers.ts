/*
 * Lists what the shop offers now as cards, each leading to the panel of its offer. `show` gathers
 * the offers, remembers which are new, marks all as seen and draws them; it runs on opening, on a
 * change of the red dot, through `renews` and when a card's time is up. `news` is only ever added
 * to, so a card keeps its badge through redraws while the tab lives, although the offer already
 * counts as seen.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { ViewAt } from '../../uikit';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { showBadge } from '../../script/controller/hud/badges';
import { isNews, noteSeen, offersInShop } from '../../script/controller/hud/inShop';
import type { ShopOffer } from '../../script/controller/hud/inShop';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import { renews } from '../../script/utils/renews';

type Card = ViewAt<'ui://shopOffers/组件_优惠'>;

/** Ways to all packs that are offered to the player now. */
export class TabOffers extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabOffers';

  /** Keys of what the player sees here for the first time. */
  private readonly news = new Set<string>();

  getPoolUrl() {
    return 'ui://shopOffers/组件_商店_优惠' as const;
  }

  init(): void {
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDShopOffers, this, this.show);
    renews(this, this.show);
    this.show();
  }

  private show(): void {
    const offers = offersInShop();
    // Must come before `noteSeen`, which ends the newness that is asked for here.
    for (const offer of offers) if (isNews(offer)) this.news.add(offer.row.key);
    noteSeen(offers);
    this.com
      .tm('list')
      .initVirtualList(this, this.renderCard)
      .keyedBy(({ row }) => row.key)(offers);
  }

  private renderCard(_index: number, card: Card, { row, rule }: ShopOffer): void {
    card.tm('icon').url = RefGame.urlOf(row.icon);
    // The rule's own wording comes first, then the name in the row, then nothing.
    card.tm('title').text = rule.word?.() ?? row.name ?? '';
    // The badge stands for either reason: something waits to be collected, or the offer is new in
    // this tab.
    showBadge(card, rule.waits?.() || this.news.has(row.key));
    const until = rule.until?.();
    card.tmc('显示倒计时').isOn = !!until;
    countdown(card, {
      until: () => until,
      tick: (seconds) => (card.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      // Only a card that had an end time redraws the list.
      end: () => until && this.show(),
    });
    // The rule goes along as an argument, so `open` need not find the offer again.
    card.setClick(this, this.open, [rule]);
  }

  /** Most open once no other panel is. */
  private async open({ tap }: ShopOffer['rule']): Promise<void> {
    // Awaited, so the shop is gone before the offer opens. The tab goes with it, which is why only
    // the rule is used afterwards. A rule without `tap` just closes the shop.
    await FW.GamePanelMgr.removeGamePanelByName('PanelShop');
    await tap?.();
  }
}
