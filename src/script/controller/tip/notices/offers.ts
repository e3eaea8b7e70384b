import { settled } from '../../../../framework/base/result';
import { Game } from '../../../Game';
import { later } from '../../../later';
import { watchDeparture } from '../../../stay/leaving';

interface Offer {
  isDue(): boolean;
  /** Has it wait for its turn among the panels that come by themselves. */
  queue(): Promise<unknown>;
}

const OFFERS: readonly Offer[] = [
  {
    isDue() {
      const { ModelRecharge } = Game.ModelMgr;
      const isFirstOver = ModelRecharge.hasFirstPay() && !ModelRecharge.isHasFirstPayToday();
      return !isFirstOver || !ModelRecharge.isPermanentActive() || ModelRecharge.getPremanetGiftRedNum() > 0;
    },
    queue: () => later.shop.showPanelPayFrist(true),
  },
  { isDue: () => Game.ModelMgr.ModelShop.checkRecharLevel(), queue: () => later.shop.showPanelRechargeLevelAwait(true) },
  { isDue: () => Game.ModelMgr.ModelShop.isShowSoldierGift(), queue: () => later.shop.showPanelShopSoldierGif(true) },
  { isDue: () => Game.ModelMgr.ModelShop.isShowHeroSkillGift(), queue: () => later.shop.showPanelShopHeroSkillGif(true) },
];

/** Queues what the shop has to offer today. The tutorial waits until all have their places; one that fails keeps none back. */
export function queueOffers(): void {
  for (const offer of OFFERS) void settled(() => queueBeforeGuide(offer));
  void settled(queueGifts);
}

async function queueBeforeGuide(offer: Offer): Promise<void> {
  if (!offer.isDue()) return;
  const { GameUtil } = Game;
  const isLeft = watchDeparture();
  GameUtil.guildeStartRetain();
  try {
    await offer.queue();
  } finally {
    // Whoever leaves gives up all that holds the tutorial back
    if (!isLeft()) GameUtil.guildeStartRelease();
  }
}

async function queueGifts(): Promise<void> {
  if (!Game.AppSdk.isShowPayBtn()) return;
  for (const gift of Game.ModelMgr.ModelShop.checkPushSpecialGift()) await later.shop.showPanelPushSpecialGiftAwait(gift, true);
}
