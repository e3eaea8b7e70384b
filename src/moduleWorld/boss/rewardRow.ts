import type { GoodsList } from '../../script/ref/rows/goods';
import type { Goods } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';

export type RewardRow = ViewAt<'ui://worldBoss/组件_世界boss_奖励_行'>;

const MEDALS = ['1', '2', '3'] as const;

/** The first three places have medals, all others what `label` says. */
export function showReward(row: RewardRow, label: string, isCurrent: boolean, reward: GoodsList): void {
  row.tmc('排名').selectedPage = MEDALS.find((medal) => medal === label) ?? '其他';
  row.tm('文本_排名').text = label;
  row.tmc('当前').isOn = isCurrent;
  row.tm('rewardList').initVirtualList(row, (_, cell, { number, refId }: Goods) => cell.updateByRefId(refId, number))(reward);
}
