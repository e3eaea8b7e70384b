/*
 * Gives the rest of the game one place from which to open the panels about boxes, decorations and
 * city bonuses. Each opener pairs a panel class with, where it takes any, a function that packs
 * the caller's arguments into the single object its `init` receives.
 */
import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelBox } from './PanelBox';
import { PanelBoxReward } from './PanelBoxReward';
import type { BoxReward } from './PanelBoxReward';
import { PanelBuff } from './PanelBuff';
import { PanelCityBuff } from './PanelCityBuff';
import { PanelTujian } from './PanelTujian';
import { PanelTujianBuild } from './PanelTujianBuild';
import type { BuildingBook } from '../../script/ref/rows/town';

/**
 * Merges into the existing `Built` interface, so the controller is typed there without that module
 * importing this one.
 */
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

  showPanelBox = opens(PanelBox);

  showPanelBoxReward = opens(
    PanelBoxReward,
    (refId: number, tlCmdGoods: BoxReward['tlCmdGoods'], type: BoxReward['type'], paramExtend?: BoxReward['paramExtend']) => ({
      refId,
      tlCmdGoods,
      type,
      paramExtend,
    }),
  );

  showPanelTujian = opens(PanelTujian);

  /**
   * Callers that leave out `isShowLevel` get the level in the title; the book of decorations
   * passes false.
   */
  showPanelTujianBuild = opens(PanelTujianBuild, (itemInfo: BuildingBook, level: number, isShowLevel: boolean = true) => ({
    itemInfo,
    level,
    isShowLevel,
  }));

  showPanelBuff = opens(PanelBuff);

  showPanelCityBuff = opens(PanelCityBuff);
}
