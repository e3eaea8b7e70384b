import { settled } from '../../../../framework/base/result';
import { Task } from '../../../../framework/task/Task';
import { Game } from '../../../Game';
import { queueGifts } from '../../hud/right/PushedGifts';
import { watchDeparture } from '../../../stay/leaving';

interface Offer {
  isDue(): boolean;
  /** Has it wait for its turn among the panels that come by themselves. */
  queue(): Promise<unknown>;
}

const OFFERS: readonly Offer[] = [
  {
    isDue() {
      const { ModelHero, ModelRecharge } = Game.ModelMgr;
      // Newcomers get their free hero first
      if (!ModelHero.getTlCmdHero().length) return false;
      const isFirstOver = ModelRecharge.hasFirstPay() && !ModelRecharge.isHasFirstPayToday();
      const isCardDue = !ModelRecharge.isPermanentActive() || ModelRecharge.getPremanetGiftRedNum() > 0;
      return Game.AppSdk.isShowPayBtn() && (!isFirstOver || isCardDue);
    },
    queue: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelPayFrist(),
  },
  {
    isDue: () => Game.ModelMgr.ModelShop.checkRecharLevel(),
    queue: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelRechargeLevelAwait(true),
  },
  {
    isDue: () => Game.AppSdk.isShowPayBtn(),
    queue: () => queueGifts(Game.ModelMgr.ModelShop.checkPushSpecialGift()),
  },
  {
    isDue: () => Game.ModelMgr.ModelShop.isShowSoldierGift(),
    queue: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShopSoldierGif(true),
  },
  {
    isDue: () => Game.ModelMgr.ModelShop.isShowHeroSkillGift(),
    queue: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelShopHeroSkillGif(true),
  },
];

/** Queues what the shop has to offer today. The tutorial waits until all have their places; one that fails keeps none back. */
export function queueOffers(): void {
  for (const offer of OFFERS) void settled(() => queueBeforeGuide(offer));
}

async function queueBeforeGuide(offer: Offer): Promise<void> {
  if (!offer.isDue()) return;
  const { GameUtil } = Game;
  const isLeft = watchDeparture();
  GameUtil.guildeStartRetain();
  try {
    // The shop is loaded once the city is there
    await Task.instance.waitUntil(() => GameUtil.isAfterEnterScene || isLeft());
    if (!isLeft()) await offer.queue();
  } finally {
    // Whoever leaves gives up all that holds the tutorial back
    if (!isLeft()) GameUtil.guildeStartRelease();
  }
}
