/*
 * Checks how components behave as a tree: when hooks run on entry and removal, how children are
 * sorted, found and touched, and when timers and layout run. Each test gets a fresh `Root`,
 * disposed afterwards. Hooks and click handlers write into the shared `notes`, so an expected
 * array tells both which calls came and in what order.
 */
import { Container } from 'pixi.js';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { clock, dispatch, faults, loader, stage, StageEvent } from '../engine';
import { block, child, column, design, row } from '../../tests/kit/design';
import { Component } from './Component';
import { createComponent, registerClass } from './create';
import './kinds';
import { addPackage } from './Package';
import { Root } from './Root';
import { UIObject } from './UIObject';

let root: Root;
let notes: string[];

/**
 * Notes its entry with a plus and its removal with a minus before its name.
 */
class Noting extends Component {
  constructor(override name = '') {
    super();
  }
  override initByAddChild(): void {
    notes.push(`+${this.name}`);
  }
  override releaseByRemove(): void {
    notes.push(`-${this.name}`);
  }
}

/** a holds b and d, b holds c. */
function family(): Record<'a' | 'b' | 'c' | 'd', Noting> {
  const [a, b, c, d] = ['a', 'b', 'c', 'd'].map((name) => new Noting(name)) as [Noting, Noting, Noting, Noting];
  b.addChild(c);
  a.addChild(b);
  a.addChild(d);
  // Building the family has already run the hooks of b, c and d, as a child is set up on coming to
  // a parent, even one that stands nowhere itself. Those notes are dropped here.
  notes = [];
  return { a, b, c, d };
}

beforeEach(() => {
  root = new Root();
  notes = [];
});
afterEach(() => root.dispose());

describe('hooks', () => {
  it('run once for each entry and removal, parents first', () => {
    const { a, b } = family();
    root.addChild(a);
    expect(notes).toEqual(['+a']); // the others are set up since they came to a
    // Removal releases the whole branch, so at the next entry every one of the four is set up
    // again.
    a.removeFromParent();
    expect(notes).toEqual(['+a', '-a', '-b', '-c', '-d']);
    notes = [];
    root.addChild(a);
    b.removeFromParent();
    expect(notes).toEqual(['+a', '+b', '+c', '+d', '-b', '-c']);
  });

  it('run in what a page hides once it is shown', () => {
    registerClass('ui://componentTest/inner', Noting);
    const items = { inner: { kind: 'component', id: 'i', ...design(row([])) } };
    loader.put('componentTest.txt', JSON.stringify({ id: 'compotes', name: 'componentTest', items }));
    addPackage('componentTest');
    // The inner component lies in a part that shows on page b, while the view starts on page a.
    const body = design(row([child({ kind: 'use', item: 'ui://componentTest/inner', name: 'inner' })]));
    const view = createComponent(
      design(row([child({ kind: 'part', body, shown: { of: 'state', is: ['b'] } })]), {
        controllers: [{ name: 'state', pages: ['a', 'b'] }],
      }),
    )!;
    root.addChild(view);
    // The hidden part hasn't been made yet, so there is nothing inside it to enter.
    expect(notes).toEqual([]);
    // Changing the page makes the part at once. The view has already entered, so the new part and
    // what it holds enter too.
    view.tmc('state')!.selectedPage = 'b';
    expect(notes).toEqual(['+inner']);
    view.removeFromParent();
    expect(notes).toEqual(['+inner', '-inner']);
  });

  it('release everything once at disposal, and drop what code has bound', () => {
    const { a, b } = family();
    root.addChild(a);
    notes = [];
    b.setUserData('key', 1);
    a.dispose();
    // Disposal removes a from its parent first, which runs the hooks. When the children are
    // disposed of afterwards they have already left, so no name comes twice.
    expect(notes).toEqual(['-a', '-b', '-c', '-d']);
    expect([b.destroyed, b.getUserData('key'), b.displayObject]).toEqual([true, undefined, undefined]);
    // Calls that come after disposal must do no harm: the size stays 0, and destroying it again
    // passes quietly.
    b.setSize(5, 5);
    b.destroy();
    expect(b.width).toBe(0);
  });

  it('go on after one that throws', () => {
    const reports: unknown[] = [];
    const { handle } = faults;
    // Collects the faults instead of handing them on. The former handler is put back before the
    // expectations, so a failing one doesn't leave this in place for other tests.
    faults.handle = (error) => reports.push(error);
    const { a } = family();
    root.addChild(a);
    a.releaseByRemove = () => {
      throw new Error('broken');
    };
    a.removeFromParent();
    faults.handle = handle;
    // The hook that throws leaves no note of its own, but b, c and d are still released.
    expect(notes).toEqual(['+a', '-b', '-c', '-d']);
    expect(reports).toEqual([new Error('broken')]);
  });
});

describe('order of children', () => {
  it('follows the sorting order, and the order of adding among equals', () => {
    const named = (name: string, order: number): UIObject => {
      const child = new UIObject(new Container({ label: name }));
      // Set before the child is added, so it goes straight to its place.
      child.sortingOrder = order;
      return root.addChild(child);
    };
    const a = named('a', 0);
    named('b', 1000);
    named('c', 0);
    named('d', -1);
    named('e', 0.5);
    const order = (): string => root.displayObject!.children.map((each) => each.label).join('');
    // By order that is d at -1, a and c at 0, e at 0.5 and b at 1000. Since a came before c, it
    // stays before it.
    expect(order()).toBe('daceb');
    a.sortingOrder = 0.7;
    expect(order()).toBe('dceab');
    // Index 0 would put a before children of lower order, so it is moved on past d, c and e and
    // ends where it was.
    root.setChildIndex(a, 0);
    expect(order()).toBe('dceab');
    // Code may put display objects between them
    root.displayObject!.addChildAt(new Container({ label: '*' }), 2);
    named('f', 0);
    // Here f comes last among those of order 0, right behind c. Its display object follows that of
    // c, which leaves the foreign one between f and e.
    expect(order()).toBe('dcf*eab');
    a.sortingOrder = -2;
    // With no child before it, a takes the place in front of the display object of d.
    expect(order()).toBe('adcf*eb');
  });
});

it('has a root as large as the stage, and centres on it what has no parent', () => {
  const { width, height } = stage;
  stage.set({ width: 852, height: 1136 });
  const view = new Component();
  view.setSize(100, 100);
  view.toCenterParent(root.addChild(new Component()), 0, -8);
  // Half of what is left beside the view: (852 - 100) / 2 = 376, and (1136 - 100) / 2 = 518, less
  // 8, is 510.
  expect([root.width, root.height, view.x, view.y]).toEqual([852, 1136, 376, 510]);
  // The stage is shared between tests, so its size is put back; the root follows at once.
  stage.set({ width, height });
  expect(root.width).toBe(width);
});

describe('lookups', () => {
  it('find nested children and keep what they found', () => {
    const { a, b, c } = family();
    // A name that isn't found ends the search with undefined, at whichever step it is.
    expect([a.tm('b', 'c'), a.tm('x', 'c'), a.tm('d', 'b', 'c')]).toEqual([c, undefined, undefined]);
    b.removeFromParent();
    // The lookup above was kept, so b is still found by name although it is no longer a child.
    expect(a.tm('b')).toBe(b);
  });
});

describe('touches', () => {
  it('go through components that nobody listens to, and find invisible ones', () => {
    const layer = root.addChild(new Component());
    layer.toFull();
    // The layer covers the stage, but without a listener it must let touches through.
    expect(stage.hit(300, 300)).not.toBe(layer);
    const view = createComponent(design(column([row([block(100, 50)], { pad: [10, 10, 10, 10] })])))!;
    layer.addChild(view.toCenter());
    const button = view.getChildAt(0)!;
    button.setClick(null, () => notes.push('click'));
    // Being fully transparent doesn't keep an object from being touched, unlike `visible`, which
    // is tried last.
    button.alpha = 0;
    // Just inside the lower right corner of the block of 100 by 50; two further right is outside.
    const { x, y } = button.localToGlobal(99, 49);
    expect(stage.hit(x, y)).toBe(button);
    expect(stage.hit(x + 2, y)).not.toBe(button);
    // The same corner lies outside the round shape.
    button.isRound = true;
    expect(stage.hit(x, y)).not.toBe(button);
    view.setPivot(0.5, 0.5);
    view.setScale(2);
    view.rotation = 90;
    // The middle of the button, which belongs to the round shape too. It must be hit through the
    // scale and rotation of the parent.
    const turned = button.localToGlobal(50, 25);
    expect(stage.hit(turned.x, turned.y)).toBe(button);
    view.visible = false;
    expect(stage.hit(turned.x, turned.y)).not.toBe(button);
  });

  it('reach the root, each handler once', () => {
    const child = root.addChild(new Component());
    root.on('click', null, () => notes.push('root'));
    child.setClick(null, () => notes.push('old'));
    // Takes the place of the handler set before. The given arguments come ahead of the event, so x
    // = 5 makes the note `new5`.
    child.setClick(null, (what: string, event) => notes.push(what + event.x), ['new']);
    child.on('click', null, () => notes.push('direct'));
    dispatch(new StageEvent('click', child, 5, 6));
    // Takes away what `setClick` has set; the handler added with `on` stays, as the second click
    // shows.
    child.removeClick();
    dispatch(new StageEvent('click', child, 5, 6));
    expect(notes).toEqual(['new5', 'direct', 'root', 'direct', 'root']);
  });
});

describe('the repeating timer', () => {
  it.each([
    { stops: true, calls: 3 },
    { stops: false, calls: 5 },
  ])('on leaving the stage, stop = $stops', ({ stops, calls }) => {
    const child = root.addChild(new UIObject(new Container()));
    let called = 0;
    // The last argument decides whether leaving the stage ends the timer for good.
    child.loop(100, {}, () => called++, [], stops);
    // Two steps of 110 ms let a timer of 100 ms run twice.
    const wait = (): void => {
      clock.advance(110);
      clock.advance(110);
    };
    // Being hidden doesn't stop it: the next three steps bring three calls.
    child.visible = false;
    wait();
    clock.advance(110);
    child.removeFromParent();
    wait();
    root.addChild(child);
    wait();
    child.stopLoop();
    wait();
    // One that stops adds nothing after the removal and stays at 3. The other adds two before
    // `stopLoop`, which makes 5.
    expect(called).toBe(calls);
  });
});

it('is arranged for children of its design, not for what code adds', () => {
  const view = root.addChild(createComponent(design(row([block(10, 10)])))!);
  expect(view.width).toBe(10);
  let runs = 0;
  const { arrange } = view;
  // Put on the object itself, it stands before the method of the class, so each run of the layout
  // is counted and still carried out.
  view.arrange = () => {
    runs++;
    arrange.call(view);
  };
  const added = view.addChild(new Component());
  added.setSize(30, 30);
  added.visible = false;
  // What code adds is no piece of the design, so neither its size nor its hiding asks for a new
  // layout.
  expect([view.width, runs]).toEqual([10, 0]);
  view.getChildAt(0)!.width = 20;
  // The width is read before `runs`, as asking for it is what has a pending layout carried out.
  expect([view.width, runs]).toEqual([20, 1]);
});
