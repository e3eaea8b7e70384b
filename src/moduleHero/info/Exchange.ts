import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';

/** Has the player choose how many books he gives or gets. */
export abstract class Exchange extends AppGamePanelUsePool {
  static override readonly __cname: string = 'Exchange';

  private count = 1;
  private most = 1;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_分解碎片' as const;
  }

  /** What he gives and gets for a number of books. */
  protected abstract offer(count: number): { readonly given: Goods; readonly got: Goods };
  /** Answers whether it is done. */
  protected abstract trade(count: number): Promise<boolean>;

  protected start(title: string, most: number): void {
    const { com } = this;
    this.most = most;
    this.setTitle(title);
    com.tm('组件_数量选择').setCallback({ changeCount: (count) => this.changeCount(count) });
    com.tm('组件_数量选择').initData(1, most, 1);
    com.tm('按钮_确定').setClick(this, this.confirm);
    com.tm('按钮_取消').setClick(this, this.closePanel);
  }

  private changeCount(count: number): void {
    this.count = count;
    const { given, got } = this.offer(count);
    this.showSide('分解道具', given);
    this.showSide('获得道具', got);
  }

  private showSide(name: '分解道具' | '获得道具', { number, refId }: Goods): void {
    const side = this.com.tm(name);
    side.tm('组件_通用_物品').updateByRefId(refId, number);
    side.tm('组件_名字').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
  }

  private async confirm(): Promise<void> {
    const { count, most } = this;
    if (!count) return Game.showTip(FW.G_W('请设置数量'));
    if (count > most) return Game.showTip(FW.G_W('数量不足'));
    const { got } = this.offer(count);
    if (!(await this.trade(count))) return;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward([got]);
  }
}
