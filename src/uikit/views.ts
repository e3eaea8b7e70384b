import type { Component } from './Component';
import type { Controller, Switchable } from './Controller';
import type { Transition } from './parts/Transition';
import type { UIObject } from './UIObject';

/** What a view holds: its named children with their types, its controllers with their pages, its transitions. */
export interface ViewShape {
  children: object;
  controllers: object;
  moves: string;
}

/** What the addresses of all views create. The build extends it by what stands in `ui/`. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface Views {}

/** Classes registered for addresses. Whoever registers a class extends it, so that lookups answer with that class. */
// oxlint-disable-next-line typescript/no-empty-interface
export interface ViewClasses {}

export type ViewAddress = keyof Views & string;

/** The type of what an address creates. */
export type ViewAt<A extends string> = A extends keyof ViewClasses
  ? ViewClasses[A]
  : A extends keyof Views
    ? Views[A]
    : Component;

/** What a view holds, for a class that is registered for its address. */
export type ShapeAt<A extends ViewAddress> = ShapeOf<Views[A]>;

type IsAny<T> = 0 extends 1 & T ? true : false;

/** Names of children; any text for code that serves all views. */
export type ChildName<V> = IsAny<V> extends true ? string : V extends ViewShape ? keyof V['children'] & string : never;

/** A child that its view is known to have, or what any view may or may not have. */
export type ChildAt<V, N> =
  IsAny<V> extends true
    ? UIObject | undefined
    : V extends ViewShape
      ? N extends keyof V['children']
        ? V['children'][N]
        : never
      : never;

/** The shape of a child that is a component itself; any shape for a child that nobody knows. */
// oxlint-disable-next-line typescript/no-explicit-any
export type ShapeOf<T> = undefined extends T ? any : T extends Component<infer V> ? V : never;

export type ControllerName<V> = IsAny<V> extends true ? string : V extends ViewShape ? keyof V['controllers'] & string : never;

export type ControllerAt<V, N> =
  IsAny<V> extends true
    ? Controller | undefined
    : V extends ViewShape
      ? N extends keyof V['controllers']
        ? Controller<V['controllers'][N] & string> & Switchable<V['controllers'][N] & string>
        : never
      : never;

export type MoveName<V> = IsAny<V> extends true ? string : V extends ViewShape ? V['moves'] : never;

/** A transition that its view is known to have, or what any view may or may not have. */
export type MoveAt<V> = IsAny<V> extends true ? Transition | undefined : Transition;
