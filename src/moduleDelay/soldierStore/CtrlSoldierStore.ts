import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import type { MergePlan } from '../../script/model/city/mergePlan';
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
  async showPanelSoldierStore({ id }: { readonly id: number | bigint }): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelSoldierStore, id);
  }

  /** Merges all that a plan names. */
  async showPanelSoldierStoreHeCheng(plan: MergePlan & { readonly soldType: number }): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelSoldierStoreHeCheng, plan);
  }

  async showPanelSoldierStoreSetting(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelSoldierStoreSetting);
  }
}
