import { afterEach, beforeEach, describe, expect, it, onTestFinished } from 'vitest';
import { faults, loader, stage } from '../../engine';
import { block, child, column, design, row } from '../../../tests/kit/design';
import type { Designed } from '../../../tests/kit/design';
import { Component } from '../Component';
import { createComponent, registerClass } from '../create';
import type { ComponentData, PackageData, PlaceData } from '../format';
import '../kinds';
import { addPackage } from '../Package';
import { services } from '../services';

/** Stands for a text: letters 10 wide, lines 20 high, broken anywhere. Its custom text tells the letters. */
class Words extends Component {
  letters = 0;
  override setup(data: Parameters<Component['setup']>[0]): void {
    super.setup(data);
    // The count arrives as a string, put there by `words`.
    this.letters = Number(data.data);
  }
  write(letters: number): void {
    this.letters = letters;
    // Setting `letters` alone tells nobody that the natural size is different now.
    this.contentChanged();
  }
  override naturalWidth = (): number => this.letters * 10;
  override leastWidth = (): number => 0;
  /**
   * Part of a line counts as a whole one: 25 letters are 250 wide, which at a width of 100 makes 3
   * lines, so 60.
   */
  override naturalHeight = (width: number): number => Math.ceil((this.letters * 10) / width) * 20;
}

/**
 * Made of the package name and the item name that `beforeEach` uses; the three have to agree.
 */
const ADDRESS = 'ui://layoutTest/words';
const words = (letters: number, place: PlaceData = {}): Designed =>
  child({ kind: 'use', item: ADDRESS, data: String(letters) }, place);

beforeEach(() => {
  const data: PackageData = {
    id: 'layouttt',
    name: 'layoutTest',
    items: { words: { kind: 'component', id: 'w', ...design(row([])) } },
  };
  // The text has to be with the loader before `addPackage` is called for that name.
  loader.put('layoutTest.txt', JSON.stringify(data));
  addPackage('layoutTest');
  registerClass(ADDRESS, Words);
});

const made: Component[] = [];
function make(box: Designed, more?: Partial<ComponentData>): Component {
  const component = createComponent(design(box, more))!;
  made.push(component);
  return component;
}
afterEach(() => {
  // `splice(0)` empties the list while handing over what was in it, so the next test starts with
  // none.
  for (const component of made.splice(0)) component.dispose();
});

/**
 * Rounds to two digits, and the plus sign turns the text back into a number, so that 7.50 reads
 * 7.5.
 */
const places = (view: Component): string =>
  view.children.map(({ x, y, width, height }) => [x, y, width, height].map((each) => +each.toFixed(2)).join(' ')).join(', ');

// Edges go left, top, right, bottom: in the first case the width is 1 + 50 + 10 + 30 + 3 = 94 and
// the height 2 + 40 + 4 = 46. The lower block lies in the middle of the row, at 2 + (40 - 20) / 2
// = 12.
describe('places of children (x y width height)', () => {
  // Growing splits what the others leave: 340 - 40 = 300 goes 1 to 2, so 100 and 200. One that
  // meets its limit of 50 passes the rest on, so its neighbour gets 250 of 300. A pin of -6 at the
  // right reaches beyond the edge: 50 - 10 + 6 = 46.
  it.each<[string, Designed, string, string]>([
    [
      'a row is as large as its content',
      row([block(50, 20), block(30, 40)], { gap: 10, pad: [1, 2, 3, 4] }),
      '94 46',
      '1 12 50 20, 61 2 30 40',
    ],
    ['a column stretches what has no width', column([words(3), block(50, 20)]), '50 40', '0 0 50 20, 0 20 50 20'],
    [
      'growing shares what is left',
      row([block(40, 10), words(1, { grow: 1 }), words(9, { grow: 2 })], { width: 340 }),
      '340 20',
      '0 5 40 10, 40 0 100 20, 140 0 200 20',
    ],
    [
      'growing within limits',
      row([words(1, { grow: 1, maxWidth: 50 }), words(1, { grow: 1 })], { width: 300 }),
      '300 20',
      '0 0 50 20, 50 0 250 20',
    ],
    ['texts give way, not what is fixed', row([block(60, 10), words(30)], { width: 160 }), '160 60', '0 25 60 10, 60 0 100 60'],
    [
      'what grows leaves others their size',
      row([words(90, { grow: 1 }), words(6)], { width: 160 }),
      '160 180',
      '0 0 100 180, 100 80 60 20',
    ],
    [
      'ends and middle',
      row([block(10, 10), block(10, 10, { self: 'end' })], { width: 100, height: 50, along: 'center', across: 'start' }),
      '100 50',
      '40 0 10 10, 50 40 10 10',
    ],
    [
      'spread to both ends',
      row([block(10, 10), block(10, 10), block(10, 10)], { width: 100, along: 'between' }),
      '100 10',
      '0 0 10 10, 45 0 10 10, 90 0 10 10',
    ],
    [
      'a grid has equal columns and lines',
      { place: { flow: 'grid', columns: 2, gap: 10, lineGap: 5, width: 210 }, items: [words(1), words(15), block(20, 10)] },
      '210 55',
      '0 0 100 40, 110 0 100 40, 40 45 20 10',
    ],
    [
      'pinned at edges, out of the row',
      row([
        block(50, 50),
        block(10, 10, { pin: { right: -6, top: -4 } }),
        words(1, { pin: { left: 5, right: 5, bottom: 0 } }),
        block(8, 8, { pin: {} }),
      ]),
      '50 50',
      '0 0 50 50, 46 -4 10 10, 5 30 40 20, 21 21 8 8',
    ],
    [
      'hidden children leave no gap, kept ones do',
      row([block(10, 10, {}, { visible: false }), block(10, 10, { keep: true }, { visible: false }), block(10, 10)], { gap: 5 }),
      '25 10',
      '0 0 10 10, 0 0 10 10, 15 0 10 10',
    ],
    [
      'texts without words leave no gap, unless they have a size',
      row([child({ kind: 'text' }), child({ kind: 'text' }, { width: 10 }), child({ kind: 'loader' }), block(10, 26)], {
        gap: 5,
      }),
      '25 26',
      '0 0 0 0, 0 0 10 26, 0 0 0 0, 15 0 10 26',
    ],
    [
      'boxes within boxes',
      column([row([words(2), block(5, 5)], { gap: 5 }), row([block(8, 8)], { grow: 1, along: 'end' })], {
        width: 100,
        height: 100,
      }),
      '100 100',
      '0 0 20 20, 25 7.5 5 5, 92 56 8 8',
    ],
  ])('%s', (_, box, size, expected) => {
    const view = make(box);
    expect(`${view.width} ${view.height}`).toBe(size);
    expect(places(view)).toBe(expected);
  });
});

describe('what changes afterwards', () => {
  it('settles before the next line reads a place', () => {
    const view = make(column([words(5), block(50, 20)], { width: 100 }));
    const [text, below] = view.pieces as [Words, Component];
    text.write(25);
    // 25 letters at a width of 100 fill 3 lines, 60 high, and the block moves down by as much
    // without any call in between.
    expect([text.height, below.y]).toEqual([60, 60]);
    text.visible = false;
    // Hidden, the text leaves no room, so the block moves up to the top.
    expect(below.y).toBe(0);
  });

  it('keeps what code has moved, and takes sizes of the code as fixed', () => {
    const view = make(row([words(2), block(10, 10), words(1, { grow: 1 })], { width: 200, across: 'start' }));
    const [text, middle, last] = view.pieces as [Words, Component, Words];
    // Code moves it from 20 to 27. The layout keeps these 7 as an offset: with the text 40 wide it
    // stands at 47.
    middle.x += 7;
    text.write(4);
    expect(middle.x).toBe(47);
    // A width set by code no longer follows the words, so the single letter written next leaves it
    // at 100.
    text.width = 100;
    text.write(1);
    // The last one ignores the offset of its neighbour: it begins at 100 + 10 and grows into the
    // remaining 90.
    expect([text.width, middle.x, last.x, last.width]).toEqual([100, 107, 110, 90]);
  });

  it('lets a text that follows its words reach beyond the edge', () => {
    const title = (auto?: 'both'): Designed => child({ kind: 'text', words: '很长的标题', size: 20, auto });
    const view = make(column([title(), title('both')], { width: 60 }));
    // The plain title gives way to the width of 60. The one with `auto` set to 'both' has its full
    // width as its least and overflows.
    expect(view.children.map((each) => each.width > 60)).toEqual([false, true]);
  });

  it('follows the pages: what they show with a box, and the sizes that they change', () => {
    const done = { of: 'state', is: ['done'] };
    const view = make(
      row([column([block(10, 10), block(20, 10)], { shown: done }), block(30, 10, { when: [[done, { width: 50 }]] })], {
        gap: 5,
        when: [[done, { gap: 8, pad: [1, 1, 1, 1] }]],
      }),
      { controllers: [{ name: 'state', pages: ['open', 'done'] }] },
    );
    const state = view.getController('state')!;
    const drawn = (): boolean[] => view.children.map((each) => each.displayObject!.visible);
    // The hidden column takes its gap with it, so only the block of 30 counts.
    expect([view.width, view.pieces[2]!.x, ...drawn()]).toEqual([30, 0, false, false, true]);
    state.select('done');
    // Now 1 + 20 + 8 + 50 + 1 = 80, with the last block at 1 + 20 + 8 = 29: the page changes gap,
    // edges and width together.
    expect([view.width, view.pieces[2]!.x, ...drawn()]).toEqual([80, 29, true, true, true]);
    state.select('open');
    // Going back undoes every change of the page, the edges included.
    expect([view.width, view.height]).toEqual([30, 10]);
  });

  it('leaves a hidden child where code has put it, and places anew what comes back', () => {
    const view = make(row([block(10, 10), block(10, 10, {}, { visible: false })], { width: 100, height: 10 }));
    const [first, hidden] = view.pieces as [Component, Component];
    hidden.x = 70;
    hidden.visible = true;
    // Its place in the row would be 10, so what code has set amounts to an offset of 60.
    expect([hidden.x, hidden.y]).toEqual([70, 0]);
    first.removeFromParent();
    // Without the first block its place is 0, and the offset of 60 remains.
    expect(hidden.x).toBe(60);
    first.setXY(33, 44);
    view.addChild(first);
    // The position set while it was outside is dropped, as the row places it anew; the other one
    // is back at 10 + 60.
    expect([first.x, first.y, hidden.x]).toEqual([0, 0, 70]);
  });

  it('grows around the middle once it has been centred', () => {
    const view = make(column([words(10)], { width: 100 }));
    view.toCenter(0, 5);
    (view.pieces[0] as Words).write(30);
    // 30 letters at a width of 100 are 60 high. The view is centred again for that height, and the
    // 5 given to `toCenter` still counts.
    expect([view.x, view.y, view.height]).toEqual([270, (1136 - 60) / 2 + 5, 60]);
  });

  it('scales a component of fixed size, and places it anew where it is stretched', () => {
    const cell = design(row([block(40, 40, { pin: { right: 0, bottom: 0 } })], { width: 100, height: 100 }));
    const data: PackageData = { id: 'layoutce', name: 'layoutCells', items: { cell: { kind: 'component', id: 'c', ...cell } } };
    loader.put('layoutCells.txt', JSON.stringify(data));
    addPackage('layoutCells');
    const use = (place: PlaceData): Designed => child({ kind: 'use', item: 'ui://layoutCells/cell', pivot: [0.5, 0.5] }, place);
    const view = make(
      row([use({ width: 50, height: 80 }), use({ pin: { left: 0, top: 0, right: 0, bottom: 0 } }), block(10, 10)], {
        width: 300,
        height: 200,
      }),
    );
    const [scaled, stretched, next] = view.pieces as [Component, Component, Component];
    // The width stays 100 in the component's own units, while the row counts 50, where the next
    // block begins.
    expect([scaled.width, scaled.laidScale, next.x]).toEqual([100, 0.5, 50]);
    // The place of 80 begins at (200 - 80) / 2 = 60, and the scaled 50 lie in its middle, 15
    // further down: from 75 to 125.
    expect([scaled.localToGlobal(0, 0), scaled.localToGlobal(100, 100)]).toMatchObject([
      { x: 0, y: 75 },
      { x: 50, y: 125 },
    ]);
    // Pinned at all edges, it is laid at 300 by 200 without scaling, and its own block moves to
    // 300 - 40 = 260.
    expect([stretched.width, stretched.laidScale, stretched.children[0]!.x]).toEqual([300, 1, 260]);
  });

  it('keeps what must be read as large as designed in a component that is made smaller', () => {
    const cell = design(
      row(
        [
          child(
            { kind: 'part', body: design(row([block(20, 10)])), legible: true, pivot: [1, 1] },
            { pin: { right: 0, bottom: 0 } },
          ),
        ],
        { width: 100, height: 100 },
      ),
    );
    const data: PackageData = { id: 'layoutle', name: 'layoutLegible', items: { cell: { kind: 'component', id: 'c', ...cell } } };
    loader.put('layoutLegible.txt', JSON.stringify(data));
    addPackage('layoutLegible');
    const view = make(row([child({ kind: 'use', item: 'ui://layoutLegible/cell' }, { width: 50, height: 50 })]));
    const amount = (view.pieces[0] as Component).pieces[0]!;
    // The cell is halved to 50 by 50, yet the part still covers 20 by 10 up to the corner; halved
    // as well, it would begin at 40, 45.
    expect([amount.localToGlobal(0, 0), amount.localToGlobal(20, 10)]).toMatchObject([
      { x: 30, y: 40 },
      { x: 50, y: 50 },
    ]);
    // What code makes larger grows with the whole
    amount.setScale(4);
    // Here 4 times 0.5 makes 2, so it covers 40 by 20, measured back from the corner at 50, 50.
    expect(amount.localToGlobal(0, 0)).toMatchObject({ x: 10, y: 30 });
  });

  it.each([
    ['height', { height: 100, tall: true }, 296],
    ['limit', { maxHeight: 100, tall: true }, 296],
    ['height of all others', { height: 100 }, 100],
  ])('has the %s of a tall view grow by what a tall screen has below its notch', (_, place, expected) => {
    // Taken before it is replaced, as `services` is shared with the other tests.
    const { notchHeight } = services;
    // 250 more than the design height of 1136. Less the notch of 54 that leaves 196, and 100 + 196
    // = 296.
    stage.set({ width: 640, height: 1386 });
    services.notchHeight = () => 54;
    // Runs even when the expectation fails, so the tall stage and the notch don't reach later
    // tests.
    onTestFinished(() => {
      stage.set({ width: stage.designWidth, height: stage.designHeight });
      services.notchHeight = notchHeight;
    });
    expect(make(column([block(20, 500)], place)).height).toBe(expected);
  });

  it('gives up on a layout that never comes to rest', () => {
    const complaints: string[] = [];
    const { complain } = faults;
    faults.complain = (text) => complaints.push(text);
    const view = make(column([words(1)]));
    const text = view.pieces[0] as Words;
    // Each new width makes the text one letter longer, which changes the width again, without end.
    view.on('resize', null, () => text.write(text.letters + 1));
    text.write(2);
    // Wider than the two letters written above, so the listener did run before the layout gave up.
    expect(view.width).toBeGreaterThan(20);
    faults.complain = complain;
    // One complaint for the whole loop, not one for each round.
    expect(complaints).toEqual([expect.stringContaining('never comes to rest')]);
  });
});
