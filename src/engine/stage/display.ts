import type { Container, PointData } from 'pixi.js';

let top: Container | undefined;

/** The stage names its top-most container. */
export const setTop = (container: Container): void => {
  top = container;
};

export const stageTop = (): Container | undefined => top;

/** Hidden objects are on the stage too. */
export function isOnStage(node: Container): boolean {
  for (let each: Container | null = node; each; each = each.parent) if (each === top) return true;
  return false;
}

/** Where a place in a node lies on the stage, as everything stands now and not as it was last drawn. */
export const toStage = (node: Container, x: number, y: number): PointData => node.toGlobal({ x, y });

export const fromStage = (node: Container, x: number, y: number): PointData => node.toLocal({ x, y });
