import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTask } from '../../netProto/messages';
import { UIMainTask } from '../../script/controller/hud/task/UIMainTask';
import { Game } from '../../script/Game';
import type { Task } from '../../script/ref/rows/tasks';

const { TaskStatus_complete: COMPLETE, TaskStatus_reward: REWARDED } = CmdTaskStatusEnum;

/** The page of a row that shows a task in this state. */
export const pageOf = (status: number): '未完成' | '已完成' | '已领取' =>
  status === COMPLETE ? '已完成' : status === REWARDED ? '已领取' : '未完成';

/** How far a task is. */
export function progressOf(task: Pick<CmdTask, 'tlCmdTaskCondition'>, row: Pick<Task, 'completeCondition'>): string {
  const { done, goals } = Game.ModelMgr.ModelTask.getMissing(task, row);
  return `(${BigNumberUtil.shotNumber(done)}/${BigNumberUtil.shotNumber(goals[0]?.number ?? 0)})`;
}

/** The city shows the player his next step, as soon as no panel is open. */
export const pointOn = (): void => FW.GameUIMgr.getGameUI(UIMainTask)?.inmediatelyShowFinger();
