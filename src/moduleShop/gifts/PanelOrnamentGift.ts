import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { readOffer, sells } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/goodsTypes';
import { RefGame } from '../../script/ref/RefGame';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { PayChannel } from '../../script/ref/rows/payment';
import { showContents } from './showContents';

interface Given {
  readonly rewards: GoodsList;
  readonly payChannel: PayChannel;
  /** Row of `RefRechargeOrnamentGift`. */
  readonly giftId: number;
}

interface Chosen {
  readonly rewards: GoodsList;
  /** The look that its fragments complete. */
  readonly complete: number | undefined;
}

/** Fragments of a look for the player's city. */
export class PanelOrmamentGift extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelOrmamentGift';

  private readonly buy = sells<Chosen>(this, { sold: (pack, { payExtra }) => readOffer(payExtra) && this.finish(pack) });

  getPoolUrl() {
    return 'ui://player/组件_角色_皮肤礼包' as const;
  }

  init({ giftId: id, payChannel, rewards }: Given): void {
    const { com } = this;
    const pack = Game.RefMgr.RefRechargeOrnamentGift.getData(id)!;
    com.tm('icon').url = RefGame.resPath + pack.icon1;
    com.tm('icon2').url = RefGame.resPath + pack.icon2;
    com.tm('文本_标题').text = pack.desc;
    com.tm('按钮_购买').text = FW.G_W('￥{0}', payChannel.rmb);
    showContents(com.tm('list'), rewards);
    com.tm('按钮_购买').setClick(this, () => {
      const chosen = { rewards: pack.rewards, complete: completedBy(pack.rewards) };
      void this.buy(chosen, { fromType: 'rechargeOrnamentGift', id }, payChannel, pack.name);
    });
  }

  private finish({ complete, rewards }: Chosen): void {
    if (complete) Game.CtrlMgr.CtrlUI.showPanelGetNewOrnamet(complete);
    else void Game.CtrlMgr.CtrlTip.showPanelShowReward(rewards);
    void this.closePanel();
  }
}

/** The look of which the player then has all fragments. */
function completedBy([fragments]: GoodsList): number | undefined {
  if (!fragments) return undefined;
  const id = fragments.refId - FRAGMENT;
  const held = GameCacheMgr.instance.get('CmdFragment', fragments.refId)?.number ?? 0;
  const needed = Game.RefMgr.RefOrnament.getData(id, false)?.composeNum ?? Infinity;
  return held + fragments.number >= needed ? id : undefined;
}
