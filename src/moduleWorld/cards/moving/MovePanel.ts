import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { showPrice } from '../../../script/controller/common/prices';
import type { Price } from '../../../script/controller/common/prices';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';

/** Diamonds for which a city moves without a scroll. */
export const fullPrice = (): number => Game.RefMgr.RefWorldConfig.setting('moveConsumeDiamond')!;

/** Before the player's city moves: a scroll pays for it, or diamonds if he has none. */
export abstract class MovePanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'MovePanel';

  private price!: Price;

  getPoolUrl() {
    return 'ui://world/组件_世界_迁移基地信息' as const;
  }

  protected showPayment(scroll: number, price: Price): void {
    const { com } = this;
    const held = Game.ModelMgr.ModelItem.getCountByRefId(scroll);
    this.price = price;
    com.tm('组件_通用_物品').updateByRefId(scroll);
    com.tm('name').text = Game.RefMgr.RefItem.getData(scroll)!.name;
    com.tm('number').text = held;
    com.tmc('迁城道具').isOn = !!held;
    showPrice(com.tm('按钮_立刻使用'), price);
  }

  /** Else he is led to where he gets more. */
  protected hasDiamonds(): boolean {
    return Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(this.price.each, RefGame.keyDiamond);
  }
}
