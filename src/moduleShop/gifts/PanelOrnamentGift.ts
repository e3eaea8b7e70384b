/*
 * Sells one pack of fragments and chooses what the player sees after the payment. `init` fills the
 * panel from the row `giftId` and the pay channel it is given; a tap notes how many fragments the
 * player holds and passes that to `buy` with the offer. When the result comes, `finish` gets the
 * same note back, and `completedBy` adds the delivered fragments to it. A completed look has its
 * own panel, anything else the usual delivery, and this panel closes after both.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdPayResult } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { readOffer, sells, showDelivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/goodsTypes';
import { RefGame } from '../../script/ref/RefGame';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { PayChannel } from '../../script/ref/rows/payment';
import { showContents } from './showContents';

interface Given {
  readonly rewards: GoodsList;
  readonly payChannel: PayChannel;
  /** Row of `RefRechargeOrnamentGift`. */
  readonly giftId: number;
}

interface Purchase {
  /** Of the look, with the pack. */
  readonly fragments: Goods;
  /** That the player had already. */
  readonly before: number;
}

/** Fragments of a look for the player's city. */
export class PanelOrmamentGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelOrmamentGift';

  /**
   * `finish` runs only for a result from whose `payExtra` an offer can be read.
   */
  private readonly buy = sells<Purchase>(this, {
    sold: (purchase, result) => readOffer(result.payExtra) && this.finish(purchase, result),
  });

  getPoolUrl() {
    return 'ui://player/组件_角色_皮肤礼包' as const;
  }

  init({ giftId: id, payChannel, rewards }: Given): void {
    const { com } = this;
    const pack = Game.RefMgr.RefRechargeOrnamentGift.getData(id)!;
    com.tm('icon').url = RefGame.urlOf(pack.icon1);
    com.tm('icon2').url = RefGame.urlOf(pack.icon2);
    com.tm('文本_标题').text = pack.desc;
    com.tm('按钮_购买').text = FW.G_W('￥{0}', payChannel.rmb);
    showContents(com.tm('list'), rewards);
    com.tm('按钮_购买').setClick(this, () => {
      const fragments = pack.rewards[0]!;
      // Counted at the tap, before the goods arrive. Read later, the number could already include
      // them, and `completedBy` would add them twice. No row counts as 0.
      const before = GameCacheMgr.instance.get('CmdFragment', fragments.refId)?.number ?? 0;
      void this.buy({ before, fragments }, { fromType: 'rechargeOrnamentGift', id }, payChannel, pack.name);
    });
  }

  private finish({ before, fragments }: Purchase, result: CmdPayResult): void {
    // A result that lists no goods is taken to have brought the pack's first reward.
    const come = result.cmdGoodsList?.tlCmdGoods ?? [fragments];
    const complete = completedBy(
      before,
      come.find(({ refId }) => refId === fragments.refId),
    );
    if (complete) Game.CtrlMgr.CtrlUI.showPanelGetNewOrnamet(complete);
    else void showDelivery(result);
    void this.closePanel();
  }
}

/** The look of which the player has all fragments since these have come. */
function completedBy(before: number, fragments: Goods | undefined): number | undefined {
  // Goods without this fragment complete nothing, so the usual delivery is shown.
  if (!fragments) return undefined;
  // The id of a fragment is that of its look plus FRAGMENT; the tests pair fragment 1130005 with
  // look 1030005.
  const id = fragments.refId - FRAGMENT;
  // Infinity for a look without a row or a `composeNum`: no number of fragments can reach it.
  const needed = Game.RefMgr.RefOrnament.getData(id, false)?.composeNum ?? Infinity;
  // Reaching the number exactly is enough: 3 held and 10 delivered complete a look that needs 13,
  // but not one that needs 14.
  return before + fragments.number >= needed ? id : undefined;
}
