/*
 * Shows the goods and the totems won by an opening. The caller passes both lists with their
 * titles, goods go through the common reward loader, and each totem record becomes a row with a
 * list of its own.
 */
import type { CmdMysticalTreasuresTotem } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Received } from '../../script/controller/tip/rewards/Received';
import type { ViewAt } from '../../uikit';
import { renderTotem, totemsIn, wins } from './treasure';

export interface TreasureFound {
  readonly title1: string;
  readonly title2: string;
  readonly tlRewards1: readonly Received[];
  /**
   * One record for each treasure opened, so ten after an opening of ten.
   */
  readonly tlRewards2: readonly CmdMysticalTreasuresTotem[];
}

/** What one opening or several have brought. */
export class PanelTreasureFeverGetReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelTreasureFeverGetReward';

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_神秘宝藏_获得奖励' as const;
  }

  init({ title1, title2, tlRewards1, tlRewards2 }: TreasureFound): void {
    const { com } = this;
    com.tm('文本_标题1').text = title1;
    com.tm('文本_标题2').text = title2;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(com, tlRewards1);
    com.tm('list1').initVirtualList(this, this.renderTotems)(tlRewards2);
    com.tm('按钮_确定').setClick(this, () => this.closePanel());
  }

  private renderTotems(
    _index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_图腾行'>,
    record: CmdMysticalTreasuresTotem,
  ): void {
    // The ids serve twice: to decide whether the row is marked as a win, and as the entries of the
    // inner list.
    const totems = totemsIn(record);
    row.tmc('中奖').isOn = wins(totems);
    row.tm('list').initVirtualList(this, renderTotem)(totems);
  }
}
