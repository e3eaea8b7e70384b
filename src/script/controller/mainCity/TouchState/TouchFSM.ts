import { FSM } from '../../../../framework/fsm/FSM';
import type { MainCity } from '../MainCity';

/** What is told of a touch. */
export interface Touch {
  /** What lies under the finger. */
  entityId?: string;
  /** Stage position of a press; how far a drag has gone in this frame, in pixels of the map. */
  x?: number;
  y?: number;
  isClick?: boolean;
  /** The touch ended without a release on the stage. */
  noUse?: boolean;
}

/** Turns touches of the city into selections, drags and taps. */
export class TouchFSM extends FSM {
  static override readonly __cname: string = 'TouchFSM';

  isCanTouch = true;

  constructor(readonly mainCity: MainCity) {
    super();
  }

  touchBegin(_touch: Touch): void {}
  touchMove(_touch: Touch): void {}
  touchEnd(_touch: Touch): void {}
  touchCancel(_touch: Touch): void {}
}
