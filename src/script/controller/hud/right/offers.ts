/*
 * Describes the buttons that lead to paid offers: when each is seen, what it opens, and for some
 * of them when the offer ends or what stands on the button. The rules hold no state of their own
 * and read models and caches at each call. Controllers are loaded at the tap, and if one doesn't
 * arrive, nothing opens.
 */
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { CmdActivityTypeEnum } from '../../../../netProto/CmdInterface';
import { Game } from '../../../Game';
import { RedDotType } from '../../redDot/RedDotType';
import { counted, told, waiting } from '../badges';
import type { SideRule } from '../SideColumn';
import { lasts } from './festivals';

/**
 * Three buttons hang on this one: the first payment, the daily gift and the special gift.
 */
const isSold = (): boolean => Game.AppSdk.isShowPayBtn();
/** Without an end they wait in the shop. */
export const endOf = (end = 0): number | undefined => (end > 0 ? end : undefined);
const activities = () => Game.ModelMgr.ModelActivity;
const shop = () => Game.ModelMgr.ModelShop;

const { chrismas_2020, halloween, new_year, new_year_2021, stamina, thanksgiving } = CmdActivityTypeEnum;

/** What the shop offers, some of it for a time. */
export const offers = {
  btn_shouchong: {
    isShown: isSold,
    tap: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelPayFrist(),
    // Once its days are over, only the permanent card is left
    word: () => (Game.ModelMgr.ModelRecharge.isHaveFirstPay() ? undefined : FW.G_W('永久好礼')),
    ...counted(RedDotType.RDFirstRecharge),
  },
  btn_rechargeLevel: {
    isShown: () => shop().hasLevelPack(),
    tap: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelRechargeLevel(),
    // Without a cached pack this is `endOf(undefined)`: the default makes it 0, and 0 becomes
    // `undefined`, the same answer as for a pack without an end.
    until: () => endOf(GameCacheMgr.instance.get('CmdRechargeLevel')?.buyLimitTime),
    offered: () => GameCacheMgr.instance.get('CmdRechargeLevel')?.id,
  },
  btn_daily: {
    // Payment must be possible in either case. After that a stamina gift is enough, or one running
    // activity of the six types.
    isShown: () =>
      isSold() &&
      (!!activities().getActivityStaminaGift() ||
        lasts(new_year, stamina, halloween, thanksgiving, new_year_2021, chrismas_2020)),
    tap: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelDailyGift(),
    until: () => Game.ModelMgr.ModelTime.getNextResetTime(),
  },
  btn_vipGift: {
    // Gives way to `btn_lishileichong`: while the total recharge is open, that one is shown and
    // this one isn't.
    isShown: () => !activities().isOpenTotalRecharge() && activities().isShowVipGift(),
    async tap() {
      // Stands before the first `await`, so the gift is marked at the tap itself, whether or not
      // the controller arrives.
      activities().setRDVIPGiftReadrd(true);
      await (await Game.CtrlMgr.getCtrlActivity())?.showPanelVipGift();
    },
    hears: [RedDotType.RDVIPExclusive],
    waits: () => !activities().isReadrdVipGift && waiting(RedDotType.RDVIPExclusive) > 0,
  },
  btn_lishileichong: {
    isShown: () => activities().isOpenTotalRecharge(),
    tap: () => Game.CtrlMgr.CtrlCondition.onClickGotoKey('totalRecharge'),
    ...counted(RedDotType.RDTotalRecharge),
  },
  btn_specalGift: {
    isShown: isSold,
    tap: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelSpecialGift(),
    ...told(RedDotType.RDBuildingFinancial),
  },
  btn_limitSpecalGift: {
    isShown: () => shop().isShowLimitSpecialGift(),
    tap: async () => (await Game.CtrlMgr.getCtrlShopl())?.showPanelLimitSpecialGift(),
    until: () => shop().limitSpecialGiftMaxTime(),
  },
} satisfies Record<string, SideRule>;
