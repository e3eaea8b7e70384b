import type { Component, ViewClasses, Views } from '../../uikit';
import type { NamedClass } from '../base/BaseImpl';

type ViewTable = ViewClasses & Omit<Views, keyof ViewClasses> & { [address: string]: Component };

/** The view at an address: any view where the address is only known at run time, none where there is no address. */
export type ViewOf<Address> = Address extends string ? ViewTable[Address] : undefined;

interface Startable {
  init(param?: unknown): void;
}

/** What the `init` of an activity takes. */
export type Param<T extends Startable> = Parameters<T['init']>[0];

/** Arguments that begin with the parameter of an activity, which may be left out only where its `init` can do without. */
export type Given<T extends Startable, More extends unknown[] = []> =
  undefined extends Param<T> ? [param?: Param<T>, ...more: More] : [param: Param<T>, ...more: More];

/** A class that a manager makes its activities of, and finds them by. */
export type ActivityClass<T, Args extends unknown[]> = NamedClass & (new (...args: Args) => T);
