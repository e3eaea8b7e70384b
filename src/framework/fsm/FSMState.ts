import { BaseImpl } from '../base/BaseImpl';

export class FSMState extends BaseImpl {
  static override readonly __cname: string = 'FSMState';

  private readonly stateName: string;

  constructor(name?: string) {
    super();
    this.stateName = name ?? this.className;
  }

  getName(): string {
    return this.stateName;
  }

  /** Gets what the switch was given. */
  onEnter(..._args: unknown[]): void {}

  onExit(): void {}

  /** False ends the state and leaves the machine without one. */
  onUpdate(): boolean {
    return true;
  }
}
