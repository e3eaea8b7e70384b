import { complain } from '../engine';
import type { Component } from './Component';
import { creators } from './creators';
import type { ChildData, ComponentData } from './format';
import { itemAt } from './Package';
import type { PackageItem } from './Package';
import type { UIObject } from './UIObject';
import type { ViewAt } from './views';

const classes = new Map<string, new () => Component>();
/** Designs that are being built right now, each inside the one before. */
const building: ComponentData[] = [];

/** Has all components of an address built as instances of a class from now on, wherever they are placed. */
export function registerClass<A extends string>(address: A, type: new () => ViewAt<A> & Component): void {
  classes.set(address, type);
}

/** For tests that begin with plain components. */
export const forgetClasses = (): void => classes.clear();

/** Makes what an address leads to, fully built; nothing while its package isn't added or lacks it. */
export function createObject<A extends string>(address: A): ViewAt<A> | undefined {
  const item = itemAt(address);
  if (item) return createItem(item) as ViewAt<A> | undefined;
  complain(`No package has ${address}`);
  return undefined;
}

export function createItem(item: PackageItem): UIObject | undefined {
  const { data, address } = item;
  if (data.kind === 'component') return createComponent(data, item);
  if (data.kind === 'font') {
    complain(`${address} is a font and can't be shown`);
    return undefined;
  }
  const object = createChild(data.kind === 'clip' ? { kind: 'clip', item: address } : { kind: 'picture', picture: data.picture });
  object.item = item;
  object.ownSize(object.naturalWidth(), object.naturalHeight(object.naturalWidth()));
  return object;
}

/** Makes a component of a design, which may be an item of a package or a part of another component. */
export function createComponent(data: ComponentData, item?: PackageItem): Component | undefined {
  if (building.includes(data)) {
    complain(`${item?.address} contains itself`);
    return undefined;
  }
  const registered = item && classes.get(item.address);
  const component = registered ? new registered() : creators.component[data.as?.kind ?? 'plain']();
  component.take(data, item);
  component.complete();
  if (!component.destroyed) return component;
}

/** Has a component make what its design says; one that can't is disposed. */
export function carryOut(component: Component, data: ComponentData): void {
  building.push(data);
  try {
    component.build(data);
  } catch (error) {
    complain(`${component.describe} can't be built: ${String(error)}`);
    component.dispose();
  } finally {
    building.pop();
  }
}

/** What stands in a view is built when it is first shown, unless its class must know its children before. */
function createPart(data: ComponentData, item?: PackageItem): Component | undefined {
  const isAsked = data.as?.kind === 'progress' || data.as?.kind === 'slider' || (item && classes.has(item.address));
  if (isAsked || building.includes(data)) return createComponent(data, item);
  const part = creators.component[data.as?.kind ?? 'plain']();
  part.take(data, item);
  return part;
}

/** Makes a child of a component. What can't be made is an empty component, so that the others keep their places. */
export function createChild(data: ChildData): UIObject {
  const child = newChild(data) ?? creators.component.plain();
  child.setup(data);
  return child;
}

function newChild(data: ChildData): UIObject | undefined {
  if (data.kind === 'use') {
    const item = itemAt(data.item);
    return item?.data.kind === 'component' ? createPart(item.data, item) : createObject(data.item);
  }
  if (data.kind === 'part') return createPart(data.body);
  return creators.child[data.kind](data as never);
}
