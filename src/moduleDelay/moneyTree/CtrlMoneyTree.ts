import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelMoneyTree } from './PanelMoneyTree';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlMoneyTree: CtrlMoneyTree;
  }
}

/** The money tree of the city. */
export class CtrlMoneyTree extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMoneyTree';

  static get instance(): CtrlMoneyTree {
    return only(CtrlMoneyTree);
  }

  /** Leads to the city, where the tree stands. */
  async showPanelMoneyTree(): Promise<void> {
    await Game.CtrlMgr.CtrlMainCity.checkLoadSceneMainCity();
  }

  /** Tells about the tree without leaving the scene. */
  async showPanelMoneyTreeNotGoto(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelMoneyTree);
  }
}
