/*
 * Wires the lower bar of the world map, whose buttons open panels, hide or show the rest of the
 * HUD and lead back to the city. It also names a cell, which it is told from outside through
 * updateWorldPoint. Some controllers are fetched asynchronously, and where one is not to be had
 * its step is skipped.
 */
import type { UIObject } from '../../../../uikit';
import { AppGameUI } from '../../../base/AppGameUI';
import { Game } from '../../../Game';

/** Leads over the world map and back to the city. */
export class UIMainBottomWorld extends AppGameUI {
  static override readonly __cname: string = 'UIMainBottomWorld';

  // The cell that it names
  private x: number | undefined;
  private y: number | undefined;

  getComUrl() {
    return 'ui://main/组件_下UI_世界' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    com.tm('按钮_搜索').setClick(this, () => Game.CtrlMgr.CtrlExplorer.showPanelExplorer());
    com.tm('按钮_主城').setClick(this, this.returnToCity);
    com.tm('按钮_雷达地图').setClick(this, this.showRadar);
    com.tm('按钮_隐藏').setClick(this, () => Game.CtrlMgr.CtrlUI.hideWorldUI());
    com.tm('按钮_显示').setClick(this, () => Game.CtrlMgr.CtrlUI.showWorldUI());
    com.tm('组件_坐标显示', '按钮_坐标搜索').setClick(this, () => Game.CtrlMgr.CtrlExplorer.showPanelCoordinateExplorer());
    com
      .tm('组件_坐标显示', '按钮_收藏')
      .setClick(this, async () => (await Game.CtrlMgr.getCtrlFavorites())?.showPanelFavorites());
  }

  /** For the tutorial: the buttons at its lower edge. */
  getGuideCom(): UIObject {
    return this.com.tm('新手特效');
  }

  /** The cell in the middle of the map. */
  updateWorldPoint(x: number, y: number): void {
    // Texts are written only when the cell changes. Before the first call both fields are
    // undefined, so the first cell gets through.
    if (x === this.x && y === this.y) return;
    this.x = x;
    this.y = y;
    const place = this.com.tm('组件_坐标显示');
    place.tm('x').text = `x:${x}`;
    place.tm('y').text = `y:${y}`;
  }

  private async showRadar(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlWorldMap())?.showPanelRadarMap();
  }

  private async returnToCity(): Promise<void> {
    // The animation is started before the change of scene and not awaited. Without that controller
    // the player still gets back to the city.
    (await Game.CtrlMgr.getCtrlWorld())?.playChangeSceneAni();
    await Game.CtrlMgr.CtrlUI.worldToMainCity();
  }
}
