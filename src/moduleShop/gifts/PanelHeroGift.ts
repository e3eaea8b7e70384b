/*
 * Sells the hero pack that the gift bag cache names. The cached id and end time are joined with
 * the pack's row and its product; GiftStand asks for this offer and decides when to draw it, to
 * give up or to show what was sold. Buying goes through the stand too, which checks the offer
 * again before paying. After a sale the panel closes, and a new one opens if the cache still has a
 * pack to show.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { showDelivery } from '../../script/controller/common/purchases';
import type { Delivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { countdown } from '../../script/utils/countdown';
import { serverNow } from '../../script/utils/serverCalendar';
import { GiftStand } from './GiftStand';
import type { Gift } from './GiftStand';
import { showContents } from './showContents';

export interface HeroGift extends Gift {
  readonly hero: number;
}

/** A pack around a hero. */
export class PanelHeroGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroGift';

  getPoolUrl() {
    return 'ui://main/组件_主UI_英雄礼包' as const;
  }

  init(): void {
    // The constructor opens the offer at once, so show or gone runs before stand is assigned.
    // These callbacks must therefore not use it.
    const stand = new GiftStand<HeroGift>(this, {
      cache: 'CmdGiftBag',
      offered: offeredHero,
      show: (gift) => this.show(gift),
      gone: () => {
        Game.showTip(FW.G_W('礼包数据错误！'));
        void this.closePanel();
      },
      sold: (result) => this.finish(result),
    });
    this.com.tm('按钮_购买').setClick(this, () => void stand.buy());
  }

  private show({ hero, name, product, rewards, until }: HeroGift): void {
    const { com } = this;
    com.tm('组件_英雄半身像').updateByRefId(hero);
    com.tm('文本_标题').text = name;
    com.tm('按钮_购买').text = FW.G_W('￥{0}', product.rmb);
    showContents(com.tm('list'), rewards);
    // Some stay for as long as the server wants
    com.tmc('显示倒计时').isOn = serverNow() < until;
    countdown(this, {
      // An offer that has no end, or a past one, gets no countdown; a missing heroGiftTime counts
      // as 0 and falls under this.
      until: () => (com.tmc('显示倒计时').isOn ? until : undefined),
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
      end: () => (com.tmc('显示倒计时').isOn = false),
    });
  }

  private finish(result: Delivery): void {
    const callback = async (): Promise<void> => {
      // The cache is read when the callback runs, not at the sale, so it counts what the server
      // has put there in the meantime.
      if (GameCacheMgr.instance.get('CmdGiftBag')?.heroGiftIsShow) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelHeroGift();
    };
    void showDelivery(result, { callback });
    void this.closePanel();
  }
}

export function offeredHero(): HeroGift | undefined {
  const { heroGiftId: id = 0, heroGiftTime: until = 0 } = GameCacheMgr.instance.get('CmdGiftBag') ?? {};
  const pack = Game.RefMgr.RefRechargeHeroGift.getData(id, false);
  const product = pack && Game.RefMgr.RefPayChannel.getData(pack.payChannelKey);
  // Covers a missing pack as well as a missing product; GiftStand then calls gone.
  if (!product) return undefined;
  // Name and rewards come from the pack's row, and the fields after the spread win over its own.
  // GiftStand tells a replaced offer by the offer's id and until.
  return { ...pack, offer: { fromType: 'rechargeHeroGift', id, contentId: 0 }, hero: pack.heroRefId, product, until };
}
