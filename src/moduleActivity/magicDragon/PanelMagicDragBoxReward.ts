/*
 * Lists the goods of one reward and closes on confirmation. It needs nothing but `reward`, so
 * chests for points and chests for places can both be passed in as `ref`.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';

/** What is in a chest for points or for a place. */
export class PanelMagicDragBoxReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMagicDragBoxReward';

  getPoolUrl() {
    return 'ui://activityMagicDragon/组件_魔龙_查看奖励' as const;
  }

  init({ ref }: { readonly ref: { readonly reward: GoodsList } }): void {
    Game.CtrlMgr.CtrlCommon.loadListItemReward(this.com, ref.reward);
    this.com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}
