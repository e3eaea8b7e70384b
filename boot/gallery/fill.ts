/*
 * Puts sample data into views. A sample is either a function, which gets fill itself to use on
 * other views, or an object, whose names fillChildren matches to controllers and children. From
 * there put sets each child by its type, and nested objects and list rows lead back to
 * fillChildren.
 */
import { samples } from '../../build/generated/samples';
import { complain } from '../../src/engine';
import { Component, List, Loader, ProgressBar, Slider, Text } from '../../src/uikit';
import type { UIObject } from '../../src/uikit';
import { address } from '../../ui/language/values';
import type { Shown } from '../../ui/language';
import type { Fill, Words } from '../../ui/samples';
import { say } from './language';

// Samples without the types of their views, which the compiler has checked
type Filling = boolean | Words | Filled | readonly Filled[];
type Filled = { readonly [name: string]: Filling };
type Filler = (view: Component, fill: Fill) => void;

/** Puts a sample into a view, as its code will do with real data; by default the one for its address, if there is one. */
export const fill: Fill = (view, sample): void => {
  const found = sample ?? (samples as Record<string, object | undefined>)[view.resourceURL ?? ''];
  if (typeof found === 'function') (found as Filler)(view, fill);
  else if (found) fillChildren(view, found as Filled);
};

function fillChildren(view: Component, sample: Filled): void {
  for (const [name, filling] of Object.entries(sample)) {
    const controller = view.getController(name);
    const child = view.getChild(name);
    // A controller goes first, but only if it has a page of that name; otherwise the string falls
    // to the child with the same name.
    if (typeof filling === 'string' && controller?.hasPage(filling)) controller.select(filling);
    else if (child) put(child, filling);
    else complain(`The sample of ${view.describe} fills "${name}", which isn't there`);
  }
}

/**
 * The order of tests matters. A boolean means visibility whatever the child is, and words come
 * before Component, so a string becomes the component's own text while an object goes on to its
 * children.
 */
function put(child: UIObject, filling: Filling): void {
  if (typeof filling === 'boolean') child.visible = filling;
  else if (child instanceof List) putRows(child, filling as number | readonly Filled[]);
  else if (child instanceof Loader) child.url = address(filling as Shown);
  else if (child instanceof ProgressBar || child instanceof Slider) child.value = filling as number;
  else if (isWords(filling)) child.text = say(filling);
  else if (child instanceof Component) fillChildren(child, filling as Filled);
  else if (child instanceof Text)
    child.fill(Object.fromEntries(Object.entries(filling).map(([name, words]) => [name, say(words as Words)])));
}

/**
 * A bare number sets only the count and leaves the renderer as it was.
 */
function putRows(list: List, rows: number | readonly Filled[]): void {
  if (typeof rows === 'object') list.itemRenderer = (index, row) => fillChildren(row as Component, rows[index]!);
  list.numItems = typeof rows === 'object' ? rows.length : rows;
}

const isWords = (filling: Filling): filling is Words => typeof filling !== 'object' || Array.isArray(filling);
