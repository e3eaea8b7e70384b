/*
 * Puts views on a stage that all calls of `show` within a test share. The first call opens the
 * root, starts recording reports and registers the cleanup; later ones add to the same root. When
 * the test ends, the cleanup fails it for unexpected reports or for anything left behind.
 */
import { expect, onTestFinished } from 'vitest';
import { speak } from '../../boot/gallery/language';
import { putOnScreen } from '../../boot/gallery/putOnScreen';
import { addPackagesOf } from '../../boot/packages';
import { stage } from '../../src/engine';
import type { Size } from '../../src/engine';
import { createObject, Root } from '../../src/uikit';
import type { Component, ViewAddress, ViewAt } from '../../src/uikit';
import { keyboard } from './keyboard';
import { lift, nextFrame } from './player';
import { listen, stopListening } from './reports';
import { leftovers } from './traces';

const DESIGN: Size = { width: stage.designWidth, height: stage.designHeight };

let root: Root | undefined;

/** Puts a view of the built packages on the stage as the game does. */
export async function show<A extends ViewAddress>(address: A, size = DESIGN): Promise<ViewAt<A>> {
  root ??= open();
  stage.set(size);
  // `createObject` answers at once, so the packages must be there before it.
  await addPackagesOf(address);
  const view = createObject(address) as (ViewAt<A> & Component) | undefined;
  if (!view) throw new Error(`${address} can't be made`);
  putOnScreen(view, root);
  await nextFrame();
  return view;
}

function open(): Root {
  // Counted before the root exists, so the root has to be gone again at the end too.
  const before = leftovers();
  listen();
  onTestFinished(async () => {
    lift();
    keyboard.close();
    root?.dispose();
    root = undefined;
    stage.set(DESIGN);
    await speak('zh');
    await nextFrame();
    // Recording stops only here, so faults while the views are disposed of still count against the
    // test.
    expect(stopListening(), 'Reports that the test did not expect').toEqual([]);
    expect(leftovers(), 'What the views have left behind').toEqual(before);
  });
  return Root.instance;
}
