import { only } from '../../../framework/base/only';
import { EventProxy } from '../../../framework/event/EventProxy';
import { CtrlImpl } from '../CtrlImpl';
import type { RedDotType } from './RedDotType';

/** Tells views that a badge has changed. */
export class CtrlRedDot extends CtrlImpl {
  static override readonly __cname: string = 'CtrlRedDot';

  static get instance(): CtrlRedDot {
    return only(CtrlRedDot);
  }

  readonly eventProxy = new EventProxy<Record<RedDotType, []>>();

  override destroy(): void {
    this.eventProxy.destroy();
    super.destroy();
  }
}
