/*
 * Runs drags through simulated fingers on the real stage, on a list that a fresh root holds for
 * each test. Handlers push words into `notes`, so one comparison checks both which events came and
 * their order. The clock is advanced by hand before the scroll position is read.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { clock, loader, stage } from '../../engine';
import { design, row } from '../../../tests/kit/design';
import '../kinds';
import { List } from '../list/List';
import { addPackage } from '../Package';
import { Root } from '../Root';
import type { UIObject } from '../UIObject';
import { dragAgent } from './DragAgent';

let root: Root;
let list: List;
let rows: readonly UIObject[];
let notes: string[];

/** 10 rows of 100 pixels in a view of 400. */
beforeEach(() => {
  const data = { kind: 'component', id: '1', ...design(row([], { width: 300, height: 100 })) };
  loader.put('ui/drag.txt', JSON.stringify({ id: 'dragdrag', name: 'drag', items: { row: data } }));
  addPackage('ui/drag');
  root = new Root();
  list = root.addChild(new List({ kind: 'list', flow: 'column', item: 'ui://drag/row' }));
  list.setSize(300, 400);
  list.numItems = 10;
  rows = list.children;
  notes = [];
  list.on('clickItem', null, () => notes.push('click'));
});
afterEach(() => root.dispose());

it('moves a draggable object with the finger, while its list stands still', () => {
  const second = rows[1]!;
  second.draggable = true;
  for (const event of ['dragStart', 'dragMove', 'dragEnd'] as const) second.on(event, null, () => notes.push(event));
  stage.fingers.press(50, 150);
  // 5 pixels stay within SHAKE, so this move emits nothing; the next one begins the drag.
  stage.fingers.move(55, 150);
  stage.fingers.move(60, 190);
  stage.fingers.move(70, 250);
  clock.advance(16);
  // Offsets count from the press, the first 5 pixels included: 70 - 50 = 20 across, and 100 + (250
  // - 150) = 200 down.
  expect([second.x, second.y, list.scrollPane!.scrollY]).toEqual([20, 200, 0]);
  stage.fingers.release(70, 250);
  // The release has stopped the watch, so this move must change neither place nor notes.
  stage.fingers.move(90, 290);
  expect([second.y, ...notes]).toEqual([200, 'dragStart', 'dragMove', 'dragMove', 'dragEnd']);
  second.draggable = false;
  stage.fingers.press(70, 250);
  stage.fingers.release(70, 250);
  expect(notes.at(-1)).toBe('click');
});

it('carries a picture over all else, and the row below hears the release', () => {
  const [first, , third] = rows;
  first!.on('move', null, () => {
    // Further moves of the same finger come while the agent is dragging and mustn't start it
    // again.
    if (!dragAgent.dragging) dragAgent.start(first, 'ui://drag/row', 'cargo');
  });
  third!.on('release', null, () => notes.push(`dropped ${String(dragAgent.cargo)}`));
  dragAgent.on('dragEnd', list, () => notes.push('end'));
  stage.fingers.press(50, 50);
  stage.fingers.move(70, 50);
  expect([dragAgent.x, dragAgent.y, dragAgent.onStage]).toEqual([70, 50, true]);
  stage.fingers.move(60, 250);
  clock.advance(16);
  expect([dragAgent.x, dragAgent.y, list.scrollPane!.scrollY]).toEqual([60, 250, 0]);
  stage.fingers.release(60, 250);
  // The row's note holds the cargo, so it must still be there during the release, though it is
  // gone afterwards.
  expect([dragAgent.onStage, dragAgent.cargo, ...notes]).toEqual([false, undefined, 'dropped cargo', 'end']);
  dragAgent.offAll(list);
});
