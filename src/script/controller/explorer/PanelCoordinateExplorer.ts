/*
 * Lets the player type a cell and moves the map's camera there. `init` fills the fields with the
 * point of the last search, or else with the lowest x and y of his own place. `go` has `faultOf`
 * check the texts, and stores a valid cell in `searchPoint` for the next `init`.
 */
import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';

/**
 * `7` and `+12` match; `0`, `07`, `-3` and `1.5` don't.
 */
const WHOLE = /^\+?[1-9]\d*$/;

/** Has the map show a cell that the player names. */
export class PanelCoordinateExplorer extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCoordinateExplorer';

  getPoolUrl() {
    return 'ui://world2/组件_搜索_坐标搜索' as const;
  }

  init(): void {
    const { com } = this;
    const { ModelWorldExporer, ModelWorldItem } = Game.ModelMgr;
    const home = ModelWorldItem.getMyWorldItem()?.getCmdWorldPoint();
    const shown = ModelWorldExporer.searchPoint ?? (home && { x: home.minX, y: home.minY });
    if (shown) for (const axis of ['x', 'y'] as const) com.tm(`输入_${axis}`).text = String(shown[axis]);
    com.tm('按钮_前往').setClick(this, this.go);
  }

  private go(): void {
    const world = Game.CtrlMgr.CtrlWorld?.world;
    if (!world) return;
    const [x, y] = [this.com.tm('输入_x').text.trim(), this.com.tm('输入_y').text.trim()];
    const { gridHeightCount, gridWidthCount } = world.tileMap;
    const fault = faultOf(x, y, gridWidthCount, gridHeightCount);
    // The panel stays open, so the player can correct his text.
    if (fault) {
      Game.showTip(fault);
      return;
    }
    const place = { x: Number(x), y: Number(y) };
    world.cameraAtGridPos(place.x, place.y);
    Game.ModelMgr.ModelWorldExporer.searchPoint = place;
    void this.closePanel();
  }
}

/**
 * Gives the first fault only. The range comes last, when both texts are known to be numbers. The
 * bounds are inclusive: of 100 columns, 100 passes and 101 doesn't.
 */
function faultOf(x: string, y: string, columns: number, rows: number): string | undefined {
  if (!x) return FW.G_W('请输入 X坐标');
  if (!y) return FW.G_W('请输入 Y坐标');
  if (!WHOLE.test(x)) return FW.G_W('X坐标 应为正整数');
  if (!WHOLE.test(y)) return FW.G_W('Y坐标 应为正整数');
  if (Number(x) > columns) return FW.G_W('X坐标 超出地图范围');
  return Number(y) > rows ? FW.G_W('Y坐标 超出地图范围') : undefined;
}
