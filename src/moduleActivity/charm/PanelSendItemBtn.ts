import { FW } from '../../framework/FW';
import type { CmdBasePlayer, CmdPlayerLeagueInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { renews } from '../../script/utils/renews';
import type { ViewAt } from '../../uikit';
import { leftToGive } from './leftToGive';

/** How many can be given at once. */
const AMOUNTS = [1, 9, 99, 520, 999, 1314] as const;

export interface Target {
  readonly playerId: bigint;
  readonly playerInfo: CmdBasePlayer & { readonly zoneId: number };
  readonly cmdPlayerLeagueInfo?: CmdPlayerLeagueInfo;
}

interface Gift {
  readonly refId: number;
  readonly owned: number;
}

/** Gives somebody flowers. What the player lacks he can buy along with it. */
export class PanelSendItemBtn extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSendItemBtn';

  private target!: Target;
  /** How many he may still give today. */
  private left: number | undefined;
  private gifts: readonly Gift[] = [];
  private chosen: Gift | undefined;
  private isSending = false;

  getPoolUrl() {
    return 'ui://activityCharm/组件_赠送礼物_固定数量' as const;
  }

  init({ number, ...target }: Target & { readonly number?: number }): void {
    const { com } = this;
    this.target = target;
    const { ModelCharm, ModelItem } = Game.ModelMgr;
    this.gifts = ModelCharm.getTlItemRefId().map((refId) => ({ refId, owned: ModelItem.getItemCountById(refId) }));
    this.chosen = this.gifts.find(({ owned }) => owned > 0) ?? this.gifts[0];
    Game.CtrlMgr.CtrlPlayerInfo.updatePlayerInfo(com.tm('组件_玩家信息'), target.playerInfo, target.cmdPlayerLeagueInfo);
    this.showLeft(number);
    renews(this, async () => this.showLeft(await leftToGive()));
    com.tm('listBtn').initVirtualList(this, this.renderButton)(AMOUNTS);
    this.showGifts();
  }

  private showLeft(left: number | undefined): void {
    if (this.isDestroyed()) return;
    this.left = left;
    this.com.tmc('数量').isOn = left !== undefined;
    this.com.tm('文本_数量').text = String(left ?? '');
  }

  private showGifts(): void {
    this.com
      .tm('list')
      .initVirtualList(this, this.renderGift)
      .keyedBy(({ refId }) => refId)(this.gifts);
  }

  private renderGift(_index: number, cell: ViewAt<'ui://activityCharm/组件_赠送礼物_物品'>, gift: Gift): void {
    cell.tm('组件_通用_物品').updateByRefId(gift.refId, gift.owned);
    cell.tm('文本_信息').text = nameOf(gift);
    cell.tmc('选择框').selectedPage = gift === this.chosen ? '有' : '无';
    cell.tm('按钮_点击').setClick(null, () => {
      this.chosen = gift;
      this.showGifts();
    });
  }

  private renderButton(_index: number, button: ViewAt<'ui://activityCharm/组件_赠送礼物_按钮'>, count: number): void {
    button.tm('title').text = FW.G_W('送{0}个', count);
    button.setClick(null, () => this.onSend(count));
  }

  private async onSend(count: number): Promise<void> {
    const { chosen, left } = this;
    if (!chosen || this.isSending) return;
    if (left !== undefined && left < count) {
      Game.showTip(FW.G_W('今日可赠送数量不足，提升VIP可以增加赠送数量'));
      return;
    }
    const missing = count - chosen.owned;
    const offer = missing > 0 ? Game.ModelMgr.ModelShop.getShopRefDataByRefId(chosen.refId, missing) : undefined;
    if (missing > 0 && !offer) this.error('没有这个道具', chosen.refId);
    if (!offer) return this.send(chosen, count);
    const packs = Math.ceil(missing / offer.goods[0]!.number);
    const cost = packs * offer.priceValue;
    const bought = packs * offer.goods[0]!.number;
    await Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('{0}数量不足{1}个，是否花费{2}钻石购买{3}个{0}', nameOf(chosen), count, cost, bought),
      isDouble: true,
      rightCallback: () => this.buyAndSend(chosen, count, { id: offer.id, packs, cost }),
    });
  }

  private async buyAndSend(
    gift: Gift,
    count: number,
    { cost, id, packs }: Record<'id' | 'packs' | 'cost', number>,
  ): Promise<void> {
    if (this.isDestroyed() || this.isSending) return;
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(cost, RefGame.keyDiamond)) return;
    this.isSending = true;
    try {
      if (!(await Game.ModelMgr.ModelShop.sendBuyShopItem(id, packs))) return;
    } finally {
      this.isSending = false;
    }
    await this.send(gift, count);
  }

  private async send({ refId }: Gift, count: number): Promise<void> {
    const { playerId } = this.target;
    // It closes, and takes no further taps
    this.isSending = true;
    void Game.ModelMgr.ModelCharm.sendCmdActivityCharmSendReqMsg(playerId, refId, count);
    if (!this.isDestroyed()) await this.closePanel();
  }
}

const nameOf = ({ refId }: Gift): string => Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
