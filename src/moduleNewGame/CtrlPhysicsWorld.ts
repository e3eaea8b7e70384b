import { only } from '../framework/base/only';
import { opens } from '../framework/gsm/opens';
import { CtrlImpl } from '../script/controller/CtrlImpl';
import { PanelNewGameMap } from './PanelNewGameMap';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlPhysicsWorld: CtrlPhysicsWorld;
  }
}

/** The puzzle: a soldier looks for treasure in caves. */
export class CtrlPhysicsWorld extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPhysicsWorld';

  static get instance(): CtrlPhysicsWorld {
    return only(CtrlPhysicsWorld);
  }

  readonly showNewGameMap = opens(PanelNewGameMap);
}
