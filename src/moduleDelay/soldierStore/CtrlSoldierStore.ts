import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelSoldierStore } from './PanelSoldierStore';
import { PanelSoldierStoreHeCheng } from './PanelSoldierStoreHeCheng';
import { PanelSoldierStoreSetting } from './PanelSoldierStoreSetting';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlSoldierStore: CtrlSoldierStore;
  }
}

/** Where soldiers wait who would otherwise stand in the city. */
export class CtrlSoldierStore extends CtrlImpl {
  static override readonly __cname: string = 'CtrlSoldierStore';

  static get instance(): CtrlSoldierStore {
    return only(CtrlSoldierStore);
  }

  /** By any of the buildings that lead there. */
  showPanelSoldierStore = opens(PanelSoldierStore, ({ id }: { readonly id: number | bigint }) => id);

  /** Merges all that a plan names. */
  showPanelSoldierStoreHeCheng = opens(PanelSoldierStoreHeCheng);

  showPanelSoldierStoreSetting = opens(PanelSoldierStoreSetting);
}
