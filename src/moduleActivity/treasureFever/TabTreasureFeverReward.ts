/*
 * Previews goods in two sections: what an opening may bring, and the extra reward for collected
 * points. Both come from tables the activity page has loaded; before that the sections are there
 * but empty.
 */
import { FW } from '../../framework/FW';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import { rowsOf, settingOf } from './treasure';

interface Section {
  readonly title: string;
  readonly goods: GoodsList;
}

export class TabTreasureFeverReward extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTreasureFeverReward';

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_神秘宝藏_奖励预览分页_道具奖励' as const;
  }

  init(): void {
    // Only the first goods of each find are taken. The slice gives nothing for a find without
    // goods, where an index would put undefined into the list.
    this.com.tm('list').initVirtualList(this, this.renderSection)([
      { title: FW.G_W('开启奖励'), goods: rowsOf('mysticalTreasuresItemReward').flatMap(({ reward }) => reward.slice(0, 1)) },
      { title: FW.G_W('积分累计奖励'), goods: settingOf('extraReward') ?? [] },
    ]);
  }

  private renderSection(
    _index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_道具奖励_项'>,
    { goods, title }: Section,
  ): void {
    row.tm('文本_标题').text = title;
    Game.CtrlMgr.CtrlCommon.loadListItemReward(row, goods);
  }
}
