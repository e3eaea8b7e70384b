/*
 * Lists the player's works in a foldable block, with a countdown and buttons to go there or tear
 * them down. update decides whether the block is seen and which rows it gets; renderWorks fills
 * one row, and toggle folds the list and calls update again.
 */
import type { CmdWorldResBuilding } from '../../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { askToTearDown } from '../../worldCommon/works';
import { worldView } from '../WorldView';
import { playFold } from './playFold';
import { showProgress, timeLeft } from '../showTime';

/** The player's works on fields of the map: how long they are built, and then protected. */
export class Facilities {
  private readonly block;
  private readonly showWorks: ShowRows<CmdWorldResBuilding>;

  constructor(private readonly com: ViewAt<'ui://worldMinMap/组件_主UI_世界左UI'>) {
    this.block = com.tm('组件_资源设施');
    this.block.tmc('show').selectedPage = 'yes';
    // Rows are keyed by their coordinates, so two works on different fields stay distinct.
    this.showWorks = this.block
      .tm('list')
      .initVirtualList(this, this.renderWorks)
      .keyedBy(({ x, y }) => `${x}_${y}`);
    this.block.tm('按钮_透明').setClick(this, this.toggle);
  }

  private toggle(): void {
    const page = this.block.tmc('show');
    const opens = page.selectedPage === 'no';
    playFold(opens);
    page.isOn = opens;
    // Has to follow the change of page, because update reads it to decide on the rows.
    this.update();
  }

  update(): void {
    const isHome = Game.ModelMgr.ModelCrossService.isServerSameMyWorldBuild;
    const works = isHome ? Game.ModelMgr.ModelCommandCollege.getTlCmdWorldResBuilding() : [];
    this.com.tmc('资源设施').isOn = !!works.length;
    // Folding empties the list but leaves the block itself visible, as that depends on the works
    // alone.
    this.showWorks(this.block.tmc('show').isOn ? works : []);
  }

  private renderWorks(_index: number, row: ViewAt<'ui://worldMinMap/组件_世界左UI_设施'>, works: CmdWorldResBuilding): void {
    const { buildEndTime, buildStartTime, defendEndTime, worldType, x, y } = works;
    const isBuilding = buildEndTime > serverNow();
    // With building from 100 to 160 and protection until 400, time 130 shows the span 100 to 160
    // and time 200 shows 160 to 400.
    const span = isBuilding
      ? { startTime: buildStartTime, endTime: buildEndTime }
      : { startTime: buildEndTime, endTime: defendEndTime };
    row.tmc('类型').select(String(worldType));
    row.tmc('ing').isOn = isBuilding;
    row.tm('文本_坐标x').text = x;
    row.tm('文本_坐标y').text = y;
    row.tm('title').text = timeLeft(span);
    showProgress(row.tm('组件_进度条'), span);
    row.tm('按钮_透明').setClick(null, () => worldView()?.cameraAtGridPos(x, y));
    row.tm('按钮_操作').setClick(null, () => askToTearDown(works, isBuilding));
  }
}
