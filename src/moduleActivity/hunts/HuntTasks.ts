import { CmdTaskStatusEnum } from '../../netProto/CmdInterface';
import type { CmdActivityTask } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { TaskCondition } from '../../script/ref/rows/tasks';

export interface HuntRow {
  readonly id: number;
  /** What the player is told to do. */
  readonly detail?: string;
  readonly completeCondition: readonly TaskCondition[];
  readonly rewards: GoodsList;
  /** Of its chest, closed and open. */
  readonly icon?: string;
  readonly boxOpenImg?: string;
}

export interface HuntTask {
  readonly row: HuntRow;
  readonly count: number;
  readonly target: number;
  readonly status: CmdTaskStatusEnum;
}

/** Tasks of a hunt, with how far they are. Page and window share them. */
export class HuntTasks {
  rows: readonly HuntRow[] = [];
  private readonly states = new Map<number, CmdActivityTask>();

  constructor(private readonly activityId: number) {}

  note(states: readonly CmdActivityTask[]): void {
    for (const state of states) this.states.set(state.refId, state);
  }

  /** In the order of their table. The server may not have told of all. */
  get all(): HuntTask[] {
    return this.rows.map((row) => {
      const state = this.states.get(row.id);
      return {
        row,
        count: Number(state?.tlCmdTaskCondition[0]?.number ?? 0),
        target: row.completeCondition[0]?.number ?? 0,
        status: state?.cmdTaskStatusEnum ?? CmdTaskStatusEnum.TaskStatus_uncomplete,
      };
    });
  }

  /** Answers whether the player has got his reward, and shows it. */
  async claim({ id: refId, rewards }: HuntRow, caller: object): Promise<boolean> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityPrimitiveMonsterTaskRewardReqMsg', { activityId, refId }, caller);
    if (!answer) return false;
    this.note([answer.cmdActivityTask]);
    void Game.CtrlMgr.CtrlTip.showPanelShowReward(rewards);
    return true;
  }
}
