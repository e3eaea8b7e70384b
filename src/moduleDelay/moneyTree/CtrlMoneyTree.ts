import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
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

  /** Tells about the tree without leaving the scene. */
  showPanelMoneyTreeNotGoto = opens(PanelMoneyTree);

  /** Leads to the city, where the tree stands. False when the player has left the game on the way. */
  showPanelMoneyTree(): Promise<boolean> {
    return Game.CtrlMgr.CtrlMainCity.checkLoadSceneMainCity();
  }
}
