import type { Component } from './Component';
import type { ChildKind, ComponentData } from './format';
import type { UIObject } from './UIObject';

export type ComponentKind = NonNullable<ComponentData['as']>['kind'] | 'plain';

/**
 * Makes objects by their kind in a package. The classes enter themselves in `kinds.ts`, so that a component can hold
 * lists, which are components, without either module importing the other.
 */
export const creators = {
  child: {} as Record<Exclude<ChildKind, 'part' | 'use'>, () => UIObject>,
  component: {} as Record<ComponentKind, () => Component>,
};
