import { FW } from '../../framework/FW';
import type { Goods } from '../../script/ref/rows/goods';
import { Game } from '../../script/Game';
import { Exchange } from './Exchange';
import { pagesHeld } from './pages';

/** Torn pages buy a skill book. */
export class PanelSkillExchanTab extends Exchange {
  static override readonly __cname: string = 'PanelSkillExchanTab';

  private price!: Goods;
  private book = 0;

  init([price, { id }]: readonly [price: { readonly id: number; readonly number: number }, book: { readonly id: number }]): void {
    this.price = { refId: price.id, number: price.number };
    this.book = id;
    this.start(FW.G_W('技能兑换'), Math.floor(pagesHeld() / price.number));
  }

  protected offer(count: number): { given: Goods; got: Goods } {
    const { refId, number } = this.price;
    return { given: { refId, number: number * count }, got: { refId: this.book, number: count } };
  }

  protected async trade(number: number): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdBookExchangeReqMsg', { refId: this.book, number }));
  }
}
