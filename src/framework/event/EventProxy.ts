import type { Container } from 'pixi.js';
import { reportFault } from '../../engine';
import type { UIObject } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { isGone } from '../base/destroyable';
import { TMap } from '../collection/TMap';
import { forgetListener, noteListener } from './listening';

type Listener = (...args: never[]) => unknown;

/** One function for each event of one caller; a function without caller is a group of its own. */
interface ListenerGroup {
  readonly caller: object | null;
  readonly listeners: Map<PropertyKey, Listener>;
}

/** Maps event keys to the arguments that their listeners get. */
export type Events = object;
type Args<E, K extends keyof E> = E[K] extends readonly unknown[] ? E[K] : never;
type CallerListener<T, E, K extends keyof E> = (this: T, ...args: Args<E, K>) => unknown;

/**
 * Source of events. Listeners are grouped by the object that listens: a destroyed one is never called, and its group goes
 * with the next event that it would have heard. An event sent from within a listener of the same source is dropped.
 */
export class EventProxy<E extends Events> extends BaseImpl {
  static override readonly __cname: string = 'EventProxy';

  private readonly groups = new TMap<object, ListenerGroup>();
  private dispatching = false;

  /** A listener replaces the one that its caller had for the event. */
  addListener<K extends keyof E, T extends object>(event: K, caller: T, listener: CallerListener<T, E, K>): void {
    this.assert(caller, 'addListener without caller');
    this.add(event, caller ?? null, listener);
  }

  /** Does nothing when the caller has another listener for the event by now. */
  removeListener<K extends keyof E>(event: K, caller: object, listener: Listener): void {
    this.remove(event, caller ?? listener, listener);
  }

  // The same for callers of one kind

  addGObjectListener<K extends keyof E, T extends UIObject>(event: K, caller: T, listener: CallerListener<T, E, K>): void {
    this.addListener(event, caller, listener);
  }

  removeGObjectListener<K extends keyof E>(event: K, caller: UIObject, listener: Listener): void {
    this.removeListener(event, caller, listener);
  }

  addNodeListener<K extends keyof E, T extends Container>(event: K, caller: T, listener: CallerListener<T, E, K>): void {
    this.addListener(event, caller, listener);
  }

  removeNodeListener<K extends keyof E>(event: K, caller: Container, listener: Listener): void {
    this.removeListener(event, caller, listener);
  }

  addFunctionListener<K extends keyof E>(event: K, listener: (...args: Args<E, K>) => unknown): void {
    this.add(event, null, listener);
  }

  removeFunctionListener<K extends keyof E>(event: K, listener: Listener): void {
    this.remove(event, listener, listener);
  }

  removeCallerListener(caller: object): void {
    if (this.destroyed) return;
    this.assertIdle('派发过程中 暂时不支持删监听者');
    this.drop(caller);
  }

  removeAll(): void {
    if (this.destroyed) return;
    this.assertIdle('派发过程中 暂时不支持删监听者 removeAll');
    for (const key of this.groups.keys) this.drop(key);
  }

  /** Forgets a listener without a word, also while an event is under way. */
  drop(listener: object): void {
    this.groups.remove(listener);
    forgetListener(listener, this);
  }

  dispatchEvent<K extends keyof E>(event: K, ...args: Args<E, K>): void {
    if (this.destroyed) return;
    if (this.dispatching) {
      this.warn(`dispatchEvent: ${String(event)}`);
      this.assertIdle('派发过程中 暂时不支持再次派发');
      return;
    }
    this.dispatching = true;
    // A group that leaves and comes again stands at the end, and would be reached again and again
    let left = this.groups.length;
    try {
      for (const [key, group] of this.groups.entries()) {
        if (left-- === 0) break;
        this.call(key, group, event, args);
      }
    } finally {
      this.dispatching = false;
    }
  }

  override destroy(): void {
    this.removeAll();
    super.destroy();
  }

  private call(key: object, { caller, listeners }: ListenerGroup, event: PropertyKey, args: readonly unknown[]): void {
    const listener = listeners.get(event);
    if (!listener) return;
    if (isGone(caller)) return this.drop(key);
    // One that throws must silence neither the others nor the next event
    try {
      listener.apply(caller, args as never[]);
    } catch (error) {
      reportFault(error);
    }
  }

  private add(event: PropertyKey, caller: object | null, listener: Listener): void {
    if (this.destroyed) return;
    this.assertIdle('派发过程中 暂时不支持增加监听者');
    // It would never be called, and perhaps never dropped
    if (isGone(caller)) return;
    const key = caller ?? listener;
    let group = this.groups.get(key);
    if (!group) {
      this.groups.set(key, (group = { caller, listeners: new Map() }));
      noteListener(key, this);
    }
    group.listeners.set(event, listener);
  }

  private remove(event: PropertyKey, key: object, listener: Listener): void {
    if (this.destroyed) return;
    this.assertIdle('派发过程中 暂时不支持删监听者');
    const group = this.groups.get(key);
    if (group?.listeners.get(event) !== listener) return;
    group.listeners.delete(event);
    if (!group.listeners.size) this.drop(key);
  }

  private assertIdle(message: string): void {
    this.assert(!this.dispatching, message);
  }
}
