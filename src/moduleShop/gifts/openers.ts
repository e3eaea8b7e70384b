/*
 * Opens the gift panels for the rest of the shop. Some open at once through opens(), others wait
 * in the await list of GamePanelMgr until the screen is free, and the special ones first ask
 * isSold() whether payment is offered. The type declarations at the end make all of these callable
 * on CtrlShop.
 */
import { FW } from '../../framework/FW';
import type { GamePanel } from '../../framework/gsm/GamePanel';
import type { PanelClass } from '../../framework/gsm/GamePanelMgr';
import { opens } from '../../framework/gsm/opens';
import { Game } from '../../script/Game';
import { PanelDailyGift } from './PanelDailyGift';
import { PanelHeroGift } from './PanelHeroGift';
import { PanelLimitSpecialGift } from './PanelLimitSpecialGift';
import { PanelOrmamentGift } from './PanelOrnamentGift';
import { PanelPushSpecialGift } from './PanelPushSpecialGift';
import type { PushedGift } from './PanelPushSpecialGift';
import { PanelRechargeLevel } from './PanelRechargeLevel';
import { PanelShopHeroSkillGift } from './PanelShopHeroSkillGift';
import { PanelShopSoldierGif } from './PanelShopSoldierGif';
import { PanelSpecialGift } from './PanelSpecialGift';

type Popup = PanelClass<GamePanel & { init(given?: { readonly isAutoPopup?: boolean }): void }>;

/** Opens it when the screen is free, unless it waits for that already. */
function queue(popup: Popup, isAutoPopup: boolean): void {
  // FW.GamePanelMgr is read at each call, not when the module loads.
  const { GamePanelMgr } = FW;
  if (!GamePanelMgr.isAwaited(popup)) GamePanelMgr.addGamePanelAwaitList(popup, { isAutoPopup });
}

/**
 * Not a plain question: when payment is hidden it also tells the player so. Call it just when a
 * panel is about to open.
 */
function isSold(): boolean {
  const isShown = Game.AppSdk.isShowPayBtn();
  if (!isShown) Game.showTipNotOpenNow();
  return isShown;
}

/** Packs for money. `isAutoPopup`: the player hasn't asked for it. */
export const openers = {
  showPanelHeroGift: opens(PanelHeroGift),
  showPanelOrmamentGift: opens(PanelOrmamentGift),
  showPanelDailyGift: opens(PanelDailyGift),

  // Takes no argument, so it counts as asked for by the player; the Await variant lets the caller
  // say otherwise.
  showPanelRechargeLevel: (): void => queue(PanelRechargeLevel, false),
  showPanelRechargeLevelAwait: (isAutoPopup = false): void => queue(PanelRechargeLevel, isAutoPopup),
  showPanelShopSoldierGif: (isAutoPopup = false): void => queue(PanelShopSoldierGif, isAutoPopup),
  showPanelShopHeroSkillGif: (isAutoPopup = false): void => queue(PanelShopHeroSkillGift, isAutoPopup),

  async showPanelSpecialGift(): Promise<void> {
    if (isSold()) await FW.GamePanelMgr.addGamePanel(PanelSpecialGift);
  },

  async showPanelLimitSpecialGift(): Promise<void> {
    if (isSold()) await FW.GamePanelMgr.addGamePanel(PanelLimitSpecialGift);
  },

  showPanelPushSpecialGiftAwait(giftId: number, isAutoPopup = false): void {
    // The class alone doesn't tell two waiting gifts apart. With gift 3 in the list, another
    // request for 3 is dropped, while gift 4 still gets its own place.
    const isSame = (waiting: PushedGift | undefined): boolean => waiting?.giftId === giftId;
    if (isSold() && !FW.GamePanelMgr.isAwaited(PanelPushSpecialGift, isSame))
      FW.GamePanelMgr.addGamePanelAwaitList(PanelPushSpecialGift, { giftId, isAutoPopup });
  },
};

type Gifts = typeof openers;

/**
 * This merges types only. Since Gifts is derived from openers, a method added there is typed on
 * CtrlShop without a change here.
 */
declare module '../CtrlShop' {
  interface CtrlShop extends Gifts {}
}
