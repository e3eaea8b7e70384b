import { FW } from '../../framework/FW';
import { GameUI } from '../../framework/gsm/GameUI';
import type { TaskQueue } from '../../framework/task/TaskQueue';
import type { Component } from '../../uikit';
import type { SCENE_TYPE } from '../controller/hud/hud';

const SORTING_ORDER = 99;

/** Base of what stands over city and world. `CtrlUI` creates each part once, and then shows and hides it. */
export abstract class AppGameUI extends GameUI {
  static override readonly __cname: string = 'AppGameUI';

  constructor(taskQueue: TaskQueue) {
    super(taskQueue);
    this.container.sortingOrder = SORTING_ORDER;
  }

  /** Pixels that the part keeps free below the notch. */
  getLiuhaiHeightAdjust(): number {
    return 0;
  }

  override async initWrap(param?: unknown): Promise<void> {
    await super.initWrap(param);
    FW.adjustViewFullPhone(this.com, this.getLiuhaiHeightAdjust());
  }

  /** Hides the view for itself: the part stays shown for the rest of the game. */
  setUIVisible(visible: boolean): void {
    const view: Component | undefined = this.com;
    if (view && view.visible !== visible) view.visible = visible;
  }

  /** The part is about to be shown over a scene. */
  updateBySceneType(_sceneType: SCENE_TYPE): void {}
}
