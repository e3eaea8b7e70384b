/*
 * Finds what keeps the middle of an object from being seen or touched. One check walks up the
 * parents for hidden ones and scroll panes, then compares the middle with the stage; the other
 * asks the stage what lies at that point. Both go by the middle alone, so an object with covered
 * edges still counts as free.
 */
import { stage } from '../../src/engine';
import type { PointerTarget } from '../../src/engine';
import { UIObject } from '../../src/uikit';
import type { Component } from '../../src/uikit';

export interface Spot {
  x: number;
  y: number;
}

export const middleOf = (object: UIObject): Spot => object.localToGlobal(object.width / 2, object.height / 2);

/** Why a player doesn't see the middle of an object; nothing where he does. */
export function whyUnseen(object: UIObject): string | undefined {
  if (!object.onStage) return "it isn't on the stage";
  const spot = middleOf(object);
  const { x, y } = spot;
  let hidden: UIObject | undefined;
  let pane: Component | undefined;
  // Runs to the root without stopping, so the outermost hidden ancestor wins over those further
  // in.
  for (let each: UIObject | undefined = object; each; each = each.parent) {
    if (!each.visible || !each.shownByPage) hidden = each;
    if (each.parent?.scrollPane && !contains(each.parent, spot)) pane = each.parent;
  }
  if (hidden) return hidden === object ? 'it is hidden' : `${hidden.describe} is hidden`;
  if (pane) return `it is scrolled out of view in ${pane.describe}`;
  // The far edges are outside: on a stage 100 wide, x = 99 is on the screen and x = 100 is off it.
  const onScreen = x >= 0 && y >= 0 && x < stage.width && y < stage.height;
  return onScreen ? undefined : `it lies off the screen, at ${Math.round(x)}, ${Math.round(y)}`;
}

/** What keeps touches from the middle of an object. */
export function coverOf(object: UIObject): string | undefined {
  const { x, y } = middleOf(object);
  const { opaque } = object;
  // Set for this one query and put back at once, before the answer is judged.
  object.opaque = true;
  const hit = stage.hit(x, y);
  object.opaque = opaque;
  // What takes no touches at all lets them through to what is around it
  if (!hit || isWithin(hit, object) || isWithin(object, hit)) return undefined;
  return hit instanceof UIObject ? hit.describe : 'a layer of the stage';
}

/**
 * An object is within itself, and undefined is within nothing.
 */
export function isWithin(inner: PointerTarget | undefined, outer: PointerTarget): boolean {
  for (let each = inner; each; each = each.above) if (each === outer) return true;
  return false;
}

function contains(object: UIObject, spot: Spot): boolean {
  const { x, y } = object.globalToLocal(spot.x, spot.y);
  return x >= 0 && y >= 0 && x < object.width && y < object.height;
}
