import { BaseImpl } from '../base/BaseImpl';
import type { FSMState } from './FSMState';

type StateMap<S> = { readonly [K in keyof S]: FSMState };
type Name<S> = keyof S & string;
type Entry<S extends StateMap<S>, K extends keyof S> = Parameters<S[K]['onEnter']>;

/** State machine. `S` maps the names of its states to their classes, so that a switch is checked with its arguments. */
export class FSM<S extends StateMap<S> = Record<string, FSMState>> extends BaseImpl {
  static override readonly __cname: string = 'FSM';

  private readonly states = new Map<Name<S>, S[Name<S>]>();
  private state: S[Name<S>] | undefined;

  addState<K extends Name<S>>(name: K, state: S[K]): void {
    this.states.set(name, state);
  }

  /** Does nothing when the state is current already. A name without a state leaves the machine without one. */
  trans<K extends Name<S>>(name: K, ...args: Entry<S, K>): void {
    const former = this.state;
    const next = this.states.get(name);
    if (next === former) return;
    former?.onExit();
    this.state = next;
    next?.onEnter(...args);
    this.onSwitch(former?.getName(), next?.getName());
  }

  switchTo<K extends Name<S>>(name: K, ...args: Entry<S, K>): void {
    this.trans(name, ...args);
  }

  update(): void {
    const { state } = this;
    // A state that has switched on its own has had its exit
    if (!state || state.onUpdate() || this.state !== state) return;
    state.onExit();
    this.state = undefined;
  }

  /** Called after every switch, with the names of the states. */
  onSwitch(_former: string | undefined, _next: string | undefined): void {}

  getState(): S[Name<S>] | undefined {
    return this.state;
  }

  getStateName(): string | undefined {
    return this.state?.getName();
  }

  getFSMState<K extends Name<S>>(name: K): S[K] | undefined {
    return this.states.get(name) as S[K] | undefined;
  }

  /** Destroys its states without their exit. */
  override destroy(): void {
    for (const state of this.states.values()) state.destroy();
    this.states.clear();
    this.state = undefined;
    super.destroy();
  }
}
