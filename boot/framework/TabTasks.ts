/*
 * Lists errands with their rewards and lets the player claim one by its row, or all finished ones
 * after a question. Both ways end in the same method, which writes the new state into the shared
 * errands and shows the list again, so order, rows and the mark for claimable ones follow from
 * those states.
 */
import { FW } from '../../src/framework/FW';
import { GameTabUsePool } from '../../src/framework/gsm/GameTabUsePool';
import type { ShowRows, ViewAt } from '../../src/uikit';
import { PanelQuestion } from './PanelQuestion';
import { chapterReward, errands } from './sample';
import type { Errand } from './sample';
import { showThings } from './showThings';

const CASTLE = 'res/public/icons/castle.png';

/** A long list of which only the rows on show are built and those that are done go last, and a question before all is claimed. */
export class TabTasks extends GameTabUsePool {
  static override readonly __cname: string = 'TabTasks';
  private showErrands!: ShowRows<Errand>;

  getPoolUrl() {
    return 'ui://taskSocialTime/组件_任务_篇章任务' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('loaderPageIcon').url = CASTLE;
    com.tm('文本_章节').text = FW.G_W('石头城墙');
    com.tm('文本_描述').text = FW.G_W('强盗沿河而来，请在冬天之前加固城市。');
    showThings(com.tm('list2'), chapterReward);
    // The level stands for the errand, both as the key of its row and when claiming, so no two
    // errands may share one.
    this.showErrands = com
      .tm('list')
      .initVirtualList(this, this.showErrand)
      .keyedBy(({ level }) => level);
    com.tm('按钮_全部领取').setClick(this, this.askToClaim);
  }

  override enter(): void {
    this.show();
  }

  private show(): void {
    this.com.tmc('可领取').isOn = !!done().length;
    // Claimed ones count 1 and others 0, so they sink to the end, while the stable sort keeps the
    // order within both groups. The sorted list is a copy; the shared array stays as it is.
    this.showErrands(errands.toSorted((a, b) => Number(a.state === '已领取') - Number(b.state === '已领取')));
  }

  private showErrand(
    _index: number,
    row: ViewAt<'ui://taskSocialTime/组件_任务_篇章任务行'>,
    { level, reward, state }: Errand,
  ): void {
    row.tmc('任务状态').selectedPage = state;
    row.tm('装载器_奖励').url = CASTLE;
    row.tm('文本_任务要求').text = FW.G_W('将城堡升到{0}级', level);
    showThings(row.tm('list'), reward);
    // The outer brackets hold the arguments, the inner ones are the list of levels: the row of
    // level 5 claims [5].
    row.tm('按钮_领取').setClick(this, this.claim, [[level]]);
  }

  private askToClaim(): void {
    // Taken once, so that a yes claims just as many errands as the question named.
    const levels = done();
    if (!levels.length) return;
    const words = FW.G_W('领取{0}个任务的奖励？', levels.length);
    void FW.GamePanelMgr.addGamePanel(PanelQuestion, { words, agree: () => this.claim(levels) });
  }

  private claim(levels: readonly number[]): void {
    for (const errand of errands) if (levels.includes(errand.level)) errand.state = '已领取';
    this.show();
  }
}

/**
 * Worked out anew at each call, as claiming changes the states. It may stand below the class
 * because it is first read when a method runs.
 */
const done = (): number[] => errands.filter(({ state }) => state === '已完成').map(({ level }) => level);
