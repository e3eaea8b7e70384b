import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { SceneMainCity } from './SceneMainCity';

/** The player's city. */
export class CtrlMainCity extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMainCity';

  private static only: CtrlMainCity | undefined;
  static get instance(): CtrlMainCity {
    return (CtrlMainCity.only ??= new CtrlMainCity());
  }

  async loadSceneMainCity(): Promise<void> {
    await FW.GameSceneMgr.loadGameScene(SceneMainCity);
  }
}
