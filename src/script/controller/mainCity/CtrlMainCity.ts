import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { SceneMainCity } from './SceneMainCity';
import { only } from '../../../framework/base/only';

/** The player's city. */
export class CtrlMainCity extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMainCity';

  static get instance(): CtrlMainCity {
    return only(CtrlMainCity);
  }

  async loadSceneMainCity(): Promise<void> {
    await FW.GameSceneMgr.loadGameScene(SceneMainCity);
  }
}
