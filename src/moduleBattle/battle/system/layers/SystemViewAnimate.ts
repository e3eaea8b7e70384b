import type { Component } from '../../../../uikit';
import { SystemBattleBase } from '../../SystemBattleBase';

/** The layers below and above the armies, for all that flashes and flies. */
export class SystemViewAnimate extends SystemBattleBase {
  static override readonly __cname: string = 'SystemViewAnimate';

  getComByZorderType(_name: string): Component {
    return this.ecs.rootCom!;
  }
}
