import type { Container } from 'pixi.js';

let top: Container | undefined;

/** The stage names its top-most container. */
export const setTop = (container: Container): void => {
  top = container;
};

/** Hidden objects are on the stage too. */
export function isOnStage(node: Container): boolean {
  for (let each: Container | null = node; each; each = each.parent) if (each === top) return true;
  return false;
}
