import { clock } from '../../../../engine';
import { FW } from '../../../../framework/FW';
import type { Component } from '../../../../uikit';
import { Game } from '../../../Game';

/** Milliseconds that it stays, and that the button beside it is left alone afterwards. */
const STAY = 3500;
const REST = 5000;

/** Tells once a day of the best commander's contest, beside the button of activities. */
export class CommanderTip {
  /** Whether the button may have a bubble of its own. */
  leavesRoom = false;
  private hasChecked = false;
  private tip: Component | undefined;

  constructor(
    private readonly button: () => Component | undefined,
    /** `leavesRoom` has changed. */
    private readonly changed: () => void,
  ) {}

  /** At the first moment when nothing else is on the screen. */
  check(): void {
    if (
      this.hasChecked ||
      !FW.GamePanelMgr.isNoPanelNew() ||
      !Game.CtrlMgr.CtrlGuide.isStart ||
      Game.CtrlMgr.CtrlGuide.isGuideRunning
    )
      return;
    this.hasChecked = true;
    const { ModelActivity, ModelFunctionLimit } = Game.ModelMgr;
    if (!ModelActivity.isCloseCommanderTips && ModelFunctionLimit.isFunctionLimitByKey('task_commander')) {
      ModelActivity.isCloseCommanderTips = true;
      this.show();
    } else this.leaveRoom();
  }

  destroy(): void {
    clock.clearAll(this);
    this.tip?.dispose();
  }

  private show(): void {
    const button = this.button();
    const tip = button && FW.PackageMgr.getOrCreateCom2('ui://main/组件_最强指挥官');
    if (!tip) return this.leaveRoom();
    this.tip = tip;
    tip.sortingOrder = 99;
    // Beside whatever stands in its row
    const { children } = button.parent!;
    const x = Math.min(...children.filter(({ y }) => y === button.y).map((each) => each.x));
    tip.setXY(x, button.y + button.height / 2);
    tip.setClick(null, async () => (await Game.CtrlMgr.getCtrlActivity())?.showActivityPanel('TabCommander'));
    button.parent!.addChild(tip);
    tip.getTransition('t0').play();
    clock.once(STAY, this, this.hide);
  }

  private hide(): void {
    this.tip?.dispose();
    this.tip = undefined;
    clock.once(REST, this, this.leaveRoom);
  }

  private leaveRoom(): void {
    this.leavesRoom = true;
    this.changed();
  }
}
