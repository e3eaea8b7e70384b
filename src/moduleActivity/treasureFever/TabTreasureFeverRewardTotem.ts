/*
 * Groups the combinations by `sortType` and shows one section for each group. Rows of -1 are
 * dropped, and groups stand in the order in which their first row appears in the table.
 */
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { ViewAt } from '../../uikit';
import { renderTotem, rowsOf } from './treasure';
import type { Combination } from './treasure';

/** The combinations that win most, those of a kind together. */
export class TabTreasureFeverRewardTotem extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTreasureFeverRewardTotem';

  getPoolUrl() {
    return 'ui://activityTreasureFever/组件_神秘宝藏_奖励预览分页_图腾大奖' as const;
  }

  init(): void {
    const kinds = new Map<number, Combination[]>();
    for (const row of rowsOf('mysticalTreasuresTotemReward'))
      if (row.sortType !== -1) kinds.set(row.sortType, [...(kinds.get(row.sortType) ?? []), row]);
    this.com.tm('list').initVirtualList(this, this.renderKind)([...kinds.values()]);
  }

  private renderKind(
    _index: number,
    row: ViewAt<'ui://activityTreasureFever/组件_神秘宝藏_图腾大奖_项'>,
    combinations: readonly Combination[],
  ): void {
    // A group is created with a row in it, so the first one exists. Its name and share stand for
    // the whole group.
    const { name, reward } = combinations[0]!;
    row.tm('文本_标题').text = name;
    row.tm('文本_描述').fill({ value: reward / 10 });
    // One flat list: two combinations of three totems give six entries.
    row.tm('list').initVirtualList(this, renderTotem)(combinations.flatMap(({ bonusFlag }) => bonusFlag));
  }
}
