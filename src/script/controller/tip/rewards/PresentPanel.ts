import { clock } from '../../../../engine';
import type { ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import { showReceived } from './Received';
import type { Received } from './Received';

/** Milliseconds between two goods that pop out of the present. */
const NEXT = 25;
/** From this quality on they flash. */
const RARE = 5;
/** Goods for which lines of three look better than lines of four. */
const THREES = [5, 6, 9];

/** Base of what has the player unwrap what he has got. */
export abstract class PresentPanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PresentPanel';

  private opened = 0;

  /** The present itself moves. */
  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('huodejiangli');
  }

  private get present() {
    return this.com as ViewAt<'ui://reward/组件_获得奖励_仅查看'>;
  }

  protected unwrap(goods: readonly Received[]): void {
    this.showGoods(goods);
    this.appear();
  }

  protected showGoods(goods: readonly Received[]): void {
    const { present } = this;
    this.opened = clock.now;
    present.tmc('每行').selectedPage = THREES.includes(goods.length) ? '三个' : '四个';
    present.tm('list').initVirtualList(this, this.renderItem)(goods);
  }

  protected appear(): void {
    this.present.getTransition('t0').play();
    this.present.getTransition('turn').play();
  }

  protected renderItem(index: number, item: ViewAt<'ui://common/组件_获得物品'>, goods: Received): void {
    showReceived(item.tm('组件_通用_物品'), goods);
    // Those that come into view later are unwrapped by then
    const pops = item.getTransition('t0');
    const time = clock.now - this.opened - index * NEXT;
    const isRare = time < pops.length && (Game.RefMgr.RefGoods.getRef(goods.refId)?.quality ?? 0) >= RARE;
    item.tmc('稀有').isOn = isRare;
    if (time < pops.length) pops.play(undefined, 1, Math.max(0, -time), Math.max(0, time));
  }
}
