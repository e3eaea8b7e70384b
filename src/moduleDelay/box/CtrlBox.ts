import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelBox } from './PanelBox';
import { PanelBoxReward } from './PanelBoxReward';
import type { BoxReward } from './PanelBoxReward';
import { PanelBuff } from './PanelBuff';
import { PanelCityBuff } from './PanelCityBuff';
import { PanelTujian } from './PanelTujian';
import { PanelTujianBuild } from './PanelTujianBuild';
import type { BuildingBook } from '../../script/ref/rows/town';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlBox: CtrlBox;
  }
}

/** Boxes with decorations, what decorations there are, and what they do for the city. */
export class CtrlBox extends CtrlImpl {
  static override readonly __cname: string = 'CtrlBox';

  static get instance(): CtrlBox {
    return only(CtrlBox);
  }

  /** Panels in which the player buys boxes without being asked. */
  readonly unasked = new Set<string>();

  async showPanelBox(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelBox);
  }

  async showPanelBoxReward(
    refId: number,
    tlCmdGoods: BoxReward['tlCmdGoods'],
    type: BoxReward['type'],
    paramExtend?: BoxReward['paramExtend'],
  ): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelBoxReward, { refId, tlCmdGoods, type, paramExtend });
  }

  async showPanelTujian(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTujian);
  }

  async showPanelTujianBuild(itemInfo: BuildingBook, level: number, isShowLevel = true): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelTujianBuild, { itemInfo, level, isShowLevel });
  }

  async showPanelBuff(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelBuff);
  }

  async showPanelCityBuff(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelCityBuff);
  }
}
