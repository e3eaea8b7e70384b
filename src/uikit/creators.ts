import type { Component } from './Component';
import type { ChildData, ComponentData } from './format';
import type { UIObject } from './UIObject';

type Makers = { [K in Exclude<ChildData['kind'], 'part' | 'use'>]: (data: Extract<ChildData, { kind: K }>) => UIObject };

export type ComponentKind = NonNullable<ComponentData['as']>['kind'] | 'plain';

/**
 * Makes objects by their kind in a package. The classes enter themselves in `kinds.ts`, so that a component can hold
 * lists, which are components, without either module importing the other.
 */
export const creators = {
  child: {} as Makers,
  component: {} as Record<ComponentKind, () => Component>,
};
