import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import type { GoodsList } from '../../script/ref/rows/goods';
import { PanelTimeChangeHelp } from '../age/PanelTimeChangeHelp';
import { PanelArmyRankUp } from './PanelArmyRankUp';
import { PanelFuncList } from './PanelFuncList';
import { PanelTask, tabToOpen } from './PanelTask';
import { PanelTaskBoxReward } from './PanelTaskBoxReward';
import { PanelTaskRateInfo } from './PanelTaskRateInfo';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlTask: CtrlTask;
  }
}

/** Opens all that tells players what to do. */
export class CtrlTask extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTask';

  static get instance(): CtrlTask {
    return only(CtrlTask);
  }

  /** On a tab by its name. */
  readonly showPanelTask = opens(PanelTask, (tabName?: string) => tabName || tabToOpen());
  readonly showPanelTaskBoxReward = opens(PanelTaskBoxReward, (ref: { readonly rewards: GoodsList }) => ({ ref }));
  /** What a task of the player's rank earns. */
  readonly showPanelTaskRateInfo = opens(PanelTaskRateInfo);
  readonly showPanelArmyRankUp = opens(PanelArmyRankUp);
  /** All there is to do in a day. */
  readonly showPanelFuncList = opens(PanelFuncList);
  /** What the next era brings. */
  readonly showPanelTimeChangeHelp = opens(PanelTimeChangeHelp);
}
