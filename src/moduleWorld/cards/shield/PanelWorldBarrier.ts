import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { priceOf, showPrice, vipPurchases } from '../../../script/controller/common/prices';
import type { Purchase, VipPurchases } from '../../../script/controller/common/prices';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import { runningBuff } from '../../../script/utils/buffs';
import { renews } from '../../../script/utils/renews';

/** Items, and the offers of the shop that sell them. */
const SHIELDS = [
  { slot: '组件_护盾1', refId: 501_005, offer: 18 },
  { slot: '组件_护盾2', refId: 501_006, offer: 19 },
  { slot: '组件_护盾3', refId: 501_007, offer: 20 },
] as const;

type Shield = (typeof SHIELDS)[number];

const heldOf = ({ refId }: Shield): number => Game.ModelMgr.ModelItem.getCountByRefId(refId);

/** Puts a shield over the player's city, which he may buy first. */
export class PanelWorldBarrier extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWorldBarrier';

  private chosen: Shield = SHIELDS[0];
  /** Nothing for one that the player has. */
  private price: Purchase | undefined;
  private bought: VipPurchases | undefined;

  getPoolUrl() {
    return 'ui://world/组件_世界_使用护盾' as const;
  }

  override async initAsync(): Promise<void> {
    this.bought = await vipPurchases();
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_确定').setClick(this, this.useItem);
    com.tm('按钮_立刻使用').setClick(this, this.onClickBuy);
    for (const shield of SHIELDS) com.tm(shield.slot, '按钮_透明').setClick(this, this.setSelItem, [shield]);
    this.setSelItem(this.chosen);
    const { eventProxy } = GameCacheMgr.instance.getCache('CmdItem');
    eventProxy.addListener(EventType.onChange, this, () => this.setSelItem(this.chosen));
    renews(this, async () => {
      await this.initAsync();
      if (!this.isDestroyed()) this.setSelItem(this.chosen);
    });
  }

  private setSelItem(shield: Shield): void {
    const { com } = this;
    this.chosen = shield;
    this.price = heldOf(shield) ? undefined : priceOf(shield.offer, this.bought);
    for (const each of SHIELDS) this.itemView(each);
    com.tmc('使用方式').selectedPage = this.price ? '钻石' : '道具';
    if (this.price) showPrice(com.tm('按钮_立刻使用'), this.price);
  }

  private itemView(shield: Shield): void {
    const slot = this.com.tm(shield.slot);
    const held = heldOf(shield);
    slot.tmc('存在道具').isOn = !!held;
    slot.tmc('选择框').isOn = shield === this.chosen;
    slot.tm('组件_通用_物品').updateByRefId(shield.refId);
    slot.tm('name').text = Game.RefMgr.RefItem.getData(shield.refId)!.name;
    slot.tm('num').text = held;
  }

  private onClickBuy(): void {
    const { each = 0 } = this.price ?? {};
    if (!each || !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(each, RefGame.keyDiamond)) return;
    this.ask(FW.G_W('是否消耗{0}钻石购买?', each), this.useItem);
  }

  /** A shield that still stands is lost: the player is asked before he pays for another. */
  private useItem(): void {
    if (runningBuff('base_barrier')) this.ask(FW.G_W('新的护盾将替换旧的护盾，确定要使用吗'), this.buyAndUse);
    else void this.buyAndUse();
  }

  private ask(tip: string, rightCallback: () => unknown): void {
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback, rightCallbackCaller: this });
  }

  private async buyAndUse(): Promise<void> {
    const { chosen, price } = this;
    if (price) {
      const { refId, request } = price;
      const answer = await Game.AppNetwork.send(request, { refId, number: 1 }, this);
      if (!answer) return;
      if (request === 'CmdShopVipBuyReqMsg') this.bought?.set(refId, answer.cmdShopGoods.buyTimes);
      // It is his now, even if it can't be used
      this.setSelItem(chosen);
    }
    const shield = { refId: chosen.refId, diamond: true };
    if (await Game.AppNetwork.send('CmdItemUseBaseBarrierReqMsg', shield, this)) await this.closePanel();
  }
}
