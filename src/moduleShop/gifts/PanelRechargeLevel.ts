/*
 * Sells the level pack that the cached CmdRechargeLevel row names, and goes on to the next one
 * after a sale. `offered` joins that row with the pack and its pay channel into one gift, or gives
 * undefined if a part is missing. GiftStand gets this function and the callbacks for showing,
 * selling and running out, so `init` only wires them up and `show` only draws what it is handed.
 */
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { showDelivery } from '../../script/controller/common/purchases';
import { Game } from '../../script/Game';
import { isOffered } from '../../script/model/ModelShop';
import { RefGame } from '../../script/ref/RefGame';
import { GiftStand, reportPopup } from './GiftStand';
import type { Gift } from './GiftStand';
import { showContents } from './showContents';
import { showEnd } from './showEnd';

const FROM = 'rechargeLevel';

interface LevelGift extends Gift {
  readonly level: number;
  /** What its goods cost one by one. */
  readonly payChannelNumber: string;
}

/** A pack for a level that the player has reached. */
export class PanelRechargeLevel extends PanelFullBase {
  static override readonly __cname: string = 'PanelRechargeLevel';

  getPoolUrl() {
    return 'ui://rechargeLevel/组件_限时等级礼包' as const;
  }

  init({ isAutoPopup = false }: { readonly isAutoPopup?: boolean } = {}): void {
    const stand: GiftStand<LevelGift> = new GiftStand<LevelGift>(this, {
      cache: 'CmdRechargeLevel',
      offered,
      show: (gift) => this.show(gift),
      gone: () => void this.closePanel(),
      sold: (result) => {
        // Then comes the pack for the next level, if there is one
        const callback = (): unknown => !this.destroying && stand.open();
        void showDelivery(result, { callback });
      },
    });
    this.com.tm('按钮_购买').setClick(this, () => void stand.buy());
    // Only a popup with a pack on offer is reported; otherwise the server would count one that
    // showed nothing.
    const gift = isAutoPopup && offered();
    if (gift) reportPopup(FROM, gift.offer.id);
  }

  private show({ level, name, payChannelNumber, product, rewards, until }: LevelGift): void {
    const { com } = this;
    // The level is part of the picture's name: level 10 loads `img_word_10jixianshilibao.png`.
    com.tm('icon').url = `${RefGame.resPath}img_word_${level}jixianshilibao.png`;
    com.tm('文本_标题').text = name;
    com.tm('按钮_购买', '文本_原价').text = FW.G_W('￥{0}', payChannelNumber);
    com.tm('按钮_购买', '文本_现价').text = FW.G_W('￥{0}', product.rmb);
    showContents(com.tm('list'), rewards);
    showEnd(this, com, until, this.closePanel);
  }
}

function offered(): LevelGift | undefined {
  // A missing cache row is read as id 0 with end time 0.
  const { buyLimitTime: until = 0, id = 0 } = GameCacheMgr.instance.get('CmdRechargeLevel') ?? {};
  const pack = isOffered(until) ? Game.RefMgr.RefRechargeLevel.getData(id, false) : undefined;
  // Here the pack's row names its pay channel; without a pack there is nothing to look up.
  const product = pack && Game.RefMgr.RefPayChannel.getData(pack.payChannelKey);
  // The row is spread first, so `offer`, `product` and `until` win over columns of the same name.
  return product && { ...pack, offer: { fromType: FROM, id }, product, until };
}
