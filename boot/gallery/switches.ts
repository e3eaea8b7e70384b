import { Component, List, Loader } from '../../src/uikit';
import type { Controller } from '../../src/uikit';

/** Buttons turn the pages of this controller themselves. */
const BUTTON = 'button';

/** The controllers of a view and of its parts, by their names and those of the parts. */
export function controllersOf(view: Component, path = ''): Map<string, Controller> {
  const found = new Map<string, Controller>();
  for (const controller of view.controllers)
    if (!path || controller.name !== BUTTON) found.set(path + controller.name, controller);
  for (const child of view.children)
    if (child instanceof Component && child.name && !(child instanceof List) && !(child instanceof Loader))
      for (const [name, controller] of controllersOf(child, `${path}${child.name}/`)) found.set(name, controller);
  return found;
}
