import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CacheSubEnum, CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdTaskPermit } from '../../netProto/messages';
import { showRewards } from '../../script/controller/common/rows/goods';
import { Game } from '../../script/Game';
import type { NamedTask } from '../../script/ref/rows/tasks';
import type { ViewAt } from '../../uikit';

const { TaskStatus_complete: WAITING, TaskStatus_reward: TAKEN } = CmdTaskStatusEnum;

/** Of sundries: what challenges earn. */
const POINTS = 1700002;

export async function challengePoints(): Promise<number> {
  const cache = await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdSundriesEnum, true);
  return cache.getValues().find(({ refId }) => refId === POINTS)?.number ?? 0;
}

/** A task of the day that earns points for a pass. */
export function showChallenge(
  row: ViewAt<'ui://permit/组件_挑战_行'>,
  { completeCondition, name, rewards }: NamedTask,
  { cmdTaskStatusEnum, refId, tlCmdTaskCondition }: CmdTaskPermit,
  claim: (refId: number) => unknown,
): void {
  const [done, needed] = [Number(tlCmdTaskCondition[0]?.number ?? 0), completeCondition[0]?.number ?? 0];
  row.tm('文本_名字').text = name;
  row.tm('文本_进度').text = `${BigNumberUtil.shotNumber(done)}/${BigNumberUtil.shotNumber(needed)}`;
  showRewards(row, 'rewardList', rewards);
  row.tmc('状态').selectedPage = cmdTaskStatusEnum === TAKEN ? '已领取' : cmdTaskStatusEnum === WAITING ? '领取' : '前往';
  row.tm('按钮_前往').setClick(null, () => Game.CtrlMgr.CtrlCondition.onClickGo('PanelPermit', completeCondition));
  row.tm('按钮_领取').setClick(null, () => claim(refId));
}
