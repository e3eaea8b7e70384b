import type { ViewAt } from '../../uikit';

type Chests = Pick<ViewAt<'ui://taskArmyRank/组件_任务_军衔任务'>, 'tm'>;
type ChestPage = '未完成' | '已完成' | '已领取';

/** The chests of a day, by their numbers. */
export const CHESTS = [1, 2, 3, 4] as const;
export type ChestNumber = (typeof CHESTS)[number];

export function showChest(view: Chests, n: ChestNumber, page: ChestPage, caller: object, tap: () => unknown): void {
  const chest = view.tm(`宝箱${n}`);
  chest.tmc('宝箱状态').selectedPage = page;
  chest.tm('按钮_点击').setClick(caller, tap);
}

/** How far the day is, in whatever fills it. */
export function showDay(view: Chests, value: number, max: number): void {
  view.tm('文本_任务进度').text = `（${value}/${max}）`;
  Object.assign(view.tm('进度条_任务进度'), { max, value });
}
