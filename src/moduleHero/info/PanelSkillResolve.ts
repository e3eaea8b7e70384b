import { FW } from '../../framework/FW';
import { resolved } from '../../script/ref/books';
import type { Goods } from '../../script/ref/rows/goods';
import { Game } from '../../script/Game';
import { Exchange } from './Exchange';

/** Skill books become torn pages. */
export class PanelSkillResolve extends Exchange {
  static override readonly __cname: string = 'PanelSkillResolve';

  private refId = 0;

  init([refId, held]: readonly [refId: number, held: number]): void {
    this.refId = refId;
    this.start(FW.G_W('分解技能书'), held);
  }

  protected offer(count: number): { given: Goods; got: Goods } {
    const { refId } = this;
    const { RefBookRare, RefSkillBook } = Game.RefMgr;
    const { level, rare } = RefSkillBook.getData(refId)!;
    const [page] = RefBookRare.getData(rare)!.resolve;
    return { given: { refId, number: count }, got: { refId: page!.refId, number: resolved(page!.number, level) * count } };
  }

  protected async trade(number: number): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdBookResolveReqMsg', { refId: this.refId, number }));
  }
}
