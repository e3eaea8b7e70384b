/*
 * Plays fingers, wheel turns and frames against lists and a plain scrolling component, then checks
 * where they stand and which events they told. Each test gets a new root, a small package of plain
 * items and an empty `notes`, into which the handlers set by `listOf` write. Time passes only
 * where a test advances the clock, in frames of 16 milliseconds, so a glide needs a `wait` before
 * its resting place can be checked.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { clock, loader, stage } from '../../engine';
import { block, column, design, row } from '../../../tests/kit/design';
import type { Component } from '../Component';
import { createComponent } from '../create';
import type { ComponentItem, ListChild } from '../format';
import '../kinds';
import { addPackage } from '../Package';
import { Root } from '../Root';
import { takeFinger } from './fingers';
import { List } from './List';

let root: Root;
let notes: string[];

beforeEach(() => {
  const item = (id: string, width: number, height: number): ComponentItem => ({
    kind: 'component',
    id,
    ...design(row([], { width, height })),
  });
  // The expected places below rest on these sizes: 10 rows in a view of 400 scroll up to 600, and
  // three cards fill a view of 900.
  const items = { row: item('1', 100, 100), card: item('2', 300, 200), header: item('3', 100, 60) };
  loader.put('ui/scroll.txt', JSON.stringify({ id: 'scrollsc', name: 'scroll', items }));
  addPackage('ui/scroll');
  root = new Root();
  notes = [];
});
afterEach(() => root.dispose());

/** 10 rows of 100 pixels in a view of 400. */
function listOf(data: Partial<ListChild> = {}, count = 10): List {
  const list = root.addChild(new List({ kind: 'list', flow: 'column', item: 'ui://scroll/row', ...data }));
  list.setSize(300, 400);
  list.numItems = count;
  list.on('clickItem', null, (item) => notes.push(`click ${list.getChildIndex(item)}`));
  for (const event of ['pullDown', 'pullUp', 'scrollEnd'] as const) list.on(event, null, () => notes.push(event));
  return list;
}

/** Moves a finger in a few frames. */
function drag(fromX: number, fromY: number, toX: number, toY: number, frames = 10): void {
  stage.fingers.press(fromX, fromY);
  for (let i = 1; i <= frames; i++) {
    stage.fingers.move(fromX + ((toX - fromX) * i) / frames, fromY + ((toY - fromY) * i) / frames);
    clock.advance(16);
  }
}
const tap = (x: number, y: number): void => {
  stage.fingers.press(x, y);
  stage.fingers.release(x, y);
};
const release = (x: number, y: number): void => stage.fingers.release(x, y);
/**
 * Rounds up to whole frames: 100 milliseconds become 7 frames, or 112.
 */
const wait = (milliseconds: number): void => {
  for (let passed = 0; passed < milliseconds; passed += 16) clock.advance(16);
};

describe('under a finger', () => {
  it('follows, glides on and stops at a press; none of it clicks', () => {
    const list = listOf({}, 100);
    const pane = list.scrollPane!;
    // The finger goes 200 pixels, of which the first 10 are spent before the list follows. Other
    // drags in this file lose the same 10.
    drag(150, 350, 150, 150);
    // It doesn't jump by what the finger needed to be taken seriously
    expect(pane.scrollY).toBe(190);
    release(150, 150);
    wait(100);
    expect(pane.scrollY).toBeGreaterThan(250);
    // Stops the glide by holding it. That press also loses its click, so the release below adds
    // nothing to `notes`.
    stage.fingers.press(150, 200);
    const stopped = pane.scrollY;
    wait(100);
    release(150, 200);
    wait(100);
    expect(pane.scrollY).toBe(stopped);
    expect(notes).toEqual(['scrollEnd']);
    tap(150, 200);
    // A place in the view plus the scrolled distance gives the row: stopped at 260, a tap at 200
    // hits 460, which is row 4.
    expect(notes).toEqual(['scrollEnd', `click ${Math.floor((stopped + 200) / 100)}`]);
  });

  it('comes back from beyond its ends, and tells of a pull once the finger lets go', () => {
    // Two rows take 200 of the 400 pixels, so there is nothing to scroll; the pane follows the
    // finger only because someone listens for pulls.
    const list = listOf({}, 2);
    const pane = list.scrollPane!;
    // 30 pixels stay below the 50 that a pull needs, so only the end of scrolling is told.
    drag(150, 100, 150, 130);
    release(150, 130);
    wait(1000);
    expect(notes).toEqual(['scrollEnd']);
    drag(150, 100, 150, 300);
    expect(pane.scrollY).toBeLessThan(-50);
    expect(notes).toEqual(['scrollEnd']);
    release(150, 300);
    wait(1000);
    expect([pane.scrollY, ...notes]).toEqual([0, 'scrollEnd', 'pullDown', 'scrollEnd']);
    // Without bounce the content stays at 0, yet how far the finger pulled still counts at the
    // release.
    pane.bounce = false;
    drag(150, 300, 150, 100);
    expect(pane.scrollY).toBe(0);
    release(150, 100);
    expect(notes.at(-1)).toBe('pullUp');
  });

  it('holds its header open while something loads', () => {
    const list = listOf({ scroll: { way: 'vertical', header: 'ui://scroll/header' } });
    const pane = list.scrollPane!;
    // The handler runs inside the release, before the glide is let go, so the content already
    // comes back to the new end at -60 and not to 0.
    list.setOn('pullDown', null, () => pane.lockHeader(60));
    drag(150, 100, 150, 300);
    release(150, 300);
    wait(1000);
    // The header is 60 high and ends where the content begins, so at -60 its top meets the top of
    // the view.
    expect([pane.scrollY, pane.header!.localToGlobal(0, 0).y]).toEqual([-60, 0]);
    pane.lockHeader(0);
    wait(1000);
    expect([pane.scrollY, pane.header!.visible]).toEqual([0, false]);
  });

  it.each([
    { moves: 'down a strip', to: [150, 10], outer: 170, inner: 0 },
    { moves: 'along a strip', to: [10, 190], outer: 0, inner: 130 },
    { moves: 'along a strip that shows all', to: [10, 190], outer: 0, inner: 0, cards: 1 },
    { moves: 'with something that keeps it', to: [150, 10], outer: 0, inner: 0, taken: true },
  ])('goes to the list of its direction: $moves', ({ to, outer, inner, cards = 3, taken }) => {
    const list = listOf();
    // The second row covers 100 to 200, so the drags from 190 begin on the strip inside it and
    // both lists could take the finger.
    const strip = list.getChildAt(1)! as Component;
    const cardsList = strip.addChild(new List({ kind: 'list', flow: 'row', item: 'ui://scroll/card' }));
    cardsList.setSize(300, 100);
    cardsList.numItems = cards;
    if (taken) cardsList.getChildAt(0)!.on('press', null, (event) => takeFinger(event.touchId));
    drag(150, 190, to[0]!, to[1]!);
    expect([list.scrollPane!.scrollY, cardsList.scrollPane!.scrollX]).toEqual([outer, inner]);
    release(to[0]!, to[1]!);
  });
});

it('comes back at once when it gets shorter during a drag', () => {
  const list = listOf({}, 100);
  const pane = list.scrollPane!;
  // 100 rows allow up to 9600. With 10 rows the end is 600, and the next 100 pixels of the finger
  // count from there, which gives 500.
  pane.scrollY = 5000;
  drag(150, 350, 150, 150);
  list.numItems = 10;
  expect(pane.scrollY).toBe(600);
  stage.fingers.move(150, 250);
  expect(pane.scrollY).toBe(500);
  release(150, 250);
});

describe('any component', () => {
  it('scrolls what is larger than itself, and is touched only within its edges', () => {
    const blocks = [0, 1, 2].map(() => block(100, 300, {}, { name: 'block' }));
    const view = root.addChild(
      createComponent(design(column(blocks, { width: 200, height: 400 }), { overflow: { way: 'vertical' } }))!,
    );
    const pane = view.scrollPane!;
    const last = view.getChildAt(2)!;
    last.setClick(null, () => notes.push('last'));
    expect(pane.contentHeight).toBe(900);
    // The last block covers 600 to 900 and lies beyond the lower edge, so its end is aligned: 900
    // - 400 = 500.
    pane.scrollToChild(last);
    expect([pane.scrollY, pane.atBottom]).toEqual([500, true]);
    pane.scrollToChild(view.getChildAt(1)!, false, true);
    expect(pane.scrollY).toBe(300);
    tap(50, 399);
    // At 300 the last block reaches down to 600 on the stage, but the view ends at 400, so this
    // tap must miss it.
    tap(50, 401);
    expect(notes).toEqual(['last']);
  });

  it('turns with the wheel, up to its end', () => {
    const list = listOf();
    // A notch is two steps of 50. Each turn adds to the goal of the one before, though no frame
    // has passed: 100, 200, then back to 100.
    for (const turn of [-1, -1, 1]) stage.fingers.wheel(50, 50, turn);
    wait(1000);
    expect(list.scrollPane!.scrollY).toBe(100);
    list.scrollPane!.scrollBottom();
    root.on('wheel', null, () => notes.push('beyond'));
    // At its end the list leaves the event alone, and it travels on to the root.
    stage.fingers.wheel(50, 50, -1);
    expect(notes.at(-1)).toBe('beyond');
  });
});

// Ten turns of 0.06 make 0.6 of a notch, or 60 pixels. With `snap` the parts are summed until they
// round to a whole notch, here at the ninth turn with 0.54; ten turns of 0.03 reach just 0.3 and
// move nothing.
it.each([
  { snap: false, turn: -0.06, scrollY: 60 },
  { snap: true, turn: -0.06, scrollY: 100 },
  { snap: true, turn: -0.03, scrollY: 0 },
])('follows a trackpad by its distance, or by whole rows: $snap, $turn', ({ snap, turn, scrollY }) => {
  const list = listOf({ scroll: { way: 'vertical', snap } });
  for (let i = 0; i < 10; i++) stage.fingers.wheel(50, 50, turn);
  wait(1000);
  expect(list.scrollPane!.scrollY).toBeCloseTo(scrollY);
});

describe('a looped list', () => {
  const carousel = (): List => {
    const list = listOf({ flow: 'row', item: 'ui://scroll/card', scroll: { way: 'horizontal', snap: true } }, 0);
    list.setSize(900, 200);
    list.setVirtual(true);
    list.scrollPane!.deceleration = 0.5;
    // Half a card, so the two steps used below move by exactly one card of 300.
    list.scrollPane!.step = 150;
    list.numItems = 3;
    return list;
  };

  it('goes round by steps and by the finger; taps on arrows add up', () => {
    const list = carousel();
    const pane = list.scrollPane!;
    expect(list.firstInView).toBe(0);
    pane.scrollLeft(2);
    expect(list.firstInView).toBe(2);
    // No frame passes between the taps, so each must start from the goal of the last: four cards
    // back from 2 is 1 in a round of three.
    for (let i = 0; i < 4; i++) pane.scrollLeft(2, true);
    wait(1000);
    expect(list.firstInView).toBe(1);
    for (let i = 0; i < 200; i++) pane.scrollRight(2);
    expect(list.firstInView).toBe((1 + 200) % 3);
    // The list follows for 90 pixels, more than a quarter of a card, which is enough to go on to
    // the next one.
    drag(500, 100, 400, 100);
    release(400, 100);
    wait(1000);
    expect([list.firstInView, pane.scrollX % 300]).toEqual([(2 + 200) % 3, 0]);
  });

  it('may have the card in the middle larger and above the others', () => {
    const list = carousel();
    const pane = list.scrollPane!;
    const grow = (): void => {
      const middle = pane.scrollX + pane.viewWidth / 2;
      // Walks over a copy, since setting `sortingOrder` may move cards within `children`.
      for (const card of list.children.slice()) {
        const far = Math.abs(middle - (card.x + card.width / 2)) / card.width;
        card.setPivot(0.5, 0.5);
        // A centred card gets 1.04, one a quarter of its width away 0.98, and from half a width on
        // it is 0.7.
        card.setScale(far >= 0.5 ? 0.7 : 1.04 - 0.24 * far);
        card.sortingOrder = card.scaleX;
      }
    };
    list.on('scroll', null, grow);
    for (let turns = 0; turns < 5; turns++) {
      pane.scrollRight(2, true);
      wait(1000);
      const top = list.children.at(-1)!;
      expect([top.scaleX, top.x - pane.scrollX]).toEqual([1.04, 300]);
      // The larger card now comes last among the children, so their order no longer matches the
      // items and the index has to be translated.
      expect(list.childIndexToItemIndex(list.numChildren - 1)).toBe((list.firstInView + 1) % 3);
    }
  });
});
