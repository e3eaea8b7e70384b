import { CmdTaskStatusEnum } from '../../../netProto/CmdInterface';
import type { ViewAt } from '../../../uikit';
import { RefGame } from '../../ref/RefGame';

const { TaskStatus_complete: REACHED, TaskStatus_reward: REWARDED, TaskStatus_uncomplete: OPEN } = CmdTaskStatusEnum;

const PAGES = { [OPEN]: '未解锁', [REACHED]: '可领取', [REWARDED]: '已领取' } as const;

interface ChestStep {
  /** What the chest before it needs, and what this one does. */
  readonly from: number;
  readonly to: number;
  readonly count: number;
  readonly status: CmdTaskStatusEnum;
  /** Of its own, in place of the usual chest. */
  readonly picture?: string;
}

/** Fills one of the chests along a bar. */
export function showChestStep(view: ViewAt<'ui://async/组件_宝箱_阶段'>, { count, from, picture, status, to }: ChestStep): void {
  const bar = view.tm('进度条');
  bar.max = to - from;
  bar.value = Math.min(to - from, Math.max(0, count - from));
  const chest = view.tm('组件_宝箱');
  chest.tm('label').text = to;
  chest.tmc('状态').selectedPage = PAGES[status];
  chest.tmc('图片').isOn = !!picture;
  chest.tm('图片_宝箱').url = RefGame.urlOf(picture);
}
