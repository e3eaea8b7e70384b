/*
 * Opens the gift panels one by one for a tour of the screens, each through the shop controller,
 * which every entry fetches anew when it runs.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';

const shop = async () => (await Game.CtrlMgr.getCtrlShopl())!;

export const screens: Screens = {
  level: async () => (await shop()).showPanelRechargeLevel(),
  hero: async () => (await shop()).showPanelHeroGift(),
  parts: async () => (await shop()).showPanelShopSoldierGif(),
  skills: async () => (await shop()).showPanelShopHeroSkillGif(),
  look: async () => {
    // Unlike the other panels, this one takes its data ready-made, so the row and its pay channel
    // are looked up first.
    const { id: giftId, payChannelKey, rewards } = Game.RefMgr.RefRechargeOrnamentGift.getData(1)!;
    await (
      await shop()
    ).showPanelOrmamentGift({ giftId, rewards, payChannel: Game.RefMgr.RefPayChannel.getData(payChannelKey)! });
  },
  special: async () => (await shop()).showPanelSpecialGift(),
  limited: async () => (await shop()).showPanelLimitSpecialGift(),
  // The 3 is the gift id; isAutoPopup stays false.
  forYou: async () => (await shop()).showPanelPushSpecialGiftAwait(3),
  daily: async () => (await shop()).showPanelDailyGift(),
};
