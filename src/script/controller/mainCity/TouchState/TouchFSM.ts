import { FSM } from '../../../../framework/fsm/FSM';
import type { MainCity } from '../MainCity';
import { TouchFSMCreate } from './TouchFSMCreate';
import { TouchFSMDefault } from './TouchFSMDefault';
import { TouchFSMSelect } from './TouchFSMSelect';

/** What is told of a touch. */
export interface Touch {
  /** What lies under the finger. */
  entityId?: string | undefined;
  /** Stage position of a press; how far a drag has gone in this frame, in pixels of the map. */
  readonly x?: number;
  readonly y?: number;
  readonly isClick?: boolean;
}

interface States {
  readonly default: TouchFSMDefault;
  readonly select: TouchFSMSelect;
  readonly create: TouchFSMCreate;
}

/** Turns touches of the city into selections, drags and taps. */
export class TouchFSM extends FSM<States> {
  static override readonly __cname: string = 'TouchFSM';

  constructor(readonly mainCity: MainCity) {
    super();
    this.addState('default', new TouchFSMDefault('default', this));
    this.addState('select', new TouchFSMSelect('select', this));
    this.addState('create', new TouchFSMCreate('create', this));
  }

  touchBegin(touch: Touch): void {
    this.getState()?.touchBegin(touch);
  }

  touchMove(touch: Touch): void {
    this.getState()?.touchMove(touch);
  }

  touchEnd(touch: Touch): void {
    this.getState()?.touchEnd(touch);
  }

  /** The finger has left the screen: what it dragged is dropped where it is. */
  touchCancel(touch: Touch): void {
    const name = this.getStateName();
    if (name !== 'default') this.touchEnd(touch);
    if (name !== 'create') this.switchTo('default');
  }
}
