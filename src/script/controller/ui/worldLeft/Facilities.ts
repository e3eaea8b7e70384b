/*
 * Fills the list of the player's works and lets him fold it, go to a field or tear down what
 * stands there. The constructor only wires the block and leaves it unfolded; rows come with
 * `update`, which has to be called again for the remaining times to move on. Tearing down asks
 * first, then sends the same request for finished and unfinished works.
 */
import { FW } from '../../../../framework/FW';
import { StringUtil } from '../../../../framework/utils/StringUtil';
import type { CmdWorldResBuilding } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { serverNow } from '../../../utils/serverCalendar';
import { worldView } from '../WorldView';
import { playFold } from './playFold';
import { showProgress, timeLeft } from './showTime';

/** The player's works on fields of the map: how long they are built, and then protected. */
export class Facilities {
  private readonly block;

  constructor(private readonly com: ViewAt<'ui://worldMinMap/组件_主UI_世界左UI'>) {
    this.block = com.tm('组件_资源设施');
    this.block.tmc('show').selectedPage = 'yes';
    this.block.tm('list').initVirtualList(this, this.renderWorks);
    this.block.tm('按钮_透明').setClick(this, this.toggle);
  }

  private toggle(): void {
    const page = this.block.tmc('show');
    // The page still tells the old state here: `no` means folded, so this tap unfolds it.
    const opens = page.selectedPage === 'no';
    playFold(opens);
    page.selectedPage = opens ? 'yes' : 'no';
    this.update();
  }

  update(): void {
    const isHome = Game.ModelMgr.ModelCrossService.isServerSameMyWorldBuild;
    // Away from the player's own world the works count as none, which hides the whole block.
    // Folding empties just the list and leaves the block in place.
    const works = isHome ? Game.ModelMgr.ModelCommandCollege.getTlCmdWorldResBuilding() : [];
    this.com.tmc('资源设施').selectedPage = works.length ? 'yes' : 'no';
    this.block.tm('list').updateVirtualList(this.block.tmc('show').selectedPage === 'yes' ? works : []);
  }

  private renderWorks(_index: number, row: ViewAt<'ui://worldMinMap/组件_世界左UI_设施'>, works: CmdWorldResBuilding): void {
    const { buildEndTime, buildStartTime, defendEndTime, worldType, x, y } = works;
    const isBuilding = buildEndTime > serverNow();
    // For works built from 1000 to 1600 and protected until 2500, the span at 1200 is 1000 to
    // 1600, and at 1700 it is 1600 to 2500. At exactly 1600 the protection counts already.
    const span = isBuilding
      ? { startTime: buildStartTime, endTime: buildEndTime }
      : { startTime: buildEndTime, endTime: defendEndTime };
    row.tmc('类型').select(String(worldType));
    row.tmc('ing').selectedPage = isBuilding ? 'yes' : 'no';
    row.tm('文本_坐标x').text = x;
    row.tm('文本_坐标y').text = y;
    row.tm('title').text = timeLeft(span);
    showProgress(row.tm('组件_进度条'), span);
    row.tm('按钮_透明').setClick(null, () => worldView()?.cameraAtGridPos(x, y));
    row.tm('按钮_操作').setClick(null, () => askToTearDown(works, isBuilding));
  }
}

function askToTearDown(works: CmdWorldResBuilding, isBuilding: boolean): void {
  const tip = isBuilding ? FW.G_W('放弃建造中的设施将无法获得资源返还，确定放弃吗') : lossOf(works);
  // There is no text if the tables lack the field or its works; then nothing is asked and nothing
  // is sent.
  if (tip) void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: () => tearDown(works) });
}

/** The field's type names the works that stand on it by its own key. */
function lossOf({ worldType }: CmdWorldResBuilding): string | undefined {
  const { RefWorldType, RefWorldTypeKey } = Game.RefMgr;
  const field = RefWorldType.getData(worldType);
  // A field with the key `oil` looks up `oil_build`.
  const works = field && RefWorldTypeKey.getData(`${field.key}_build`);
  return works && StringUtil.formatS(FW.G_W('%s被摧毁后，所有部队将立即返回至主城，确定摧毁吗'), [works.name]);
}

const TEAR_DOWN = 1;

const tearDown = ({ x, y }: CmdWorldResBuilding): unknown =>
  Game.AppNetwork.send('CmdWorldResBuildingBuildReqMsg', { x, y, operateType: TEAR_DOWN });
