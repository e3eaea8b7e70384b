/*
 * Checks how the pages of controllers change a child, and what becomes of values that code sets in
 * between. The helper make builds a component with one child and keeps it in view, through which
 * show turns the pages of "state"; the tests then read the child or its display object. Each test
 * has to assign view, because it is disposed after every one.
 */
import { afterEach, describe, expect, it } from 'vitest';
import { faults, forgetComplaints } from '../engine';
import { child, column, design } from '../../tests/kit/design';
import type { Component } from './Component';
import { createComponent } from './create';
import type { ChildData, ConditionData, Look } from './format';
import './kinds';
import type { UIObject } from './UIObject';

const of = (name: string, ...is: string[]): ConditionData => ({ of: name, is });
let view: Component;
afterEach(() => view.dispose());

/** A text and a label whose looks depend on two controllers. */
function make(when: [ConditionData, Look][], more: Partial<ChildData> = {}): UIObject {
  // Words and alpha are what comes back once no look holds. The controller "mark" starts at index
  // 1, so conditions on its page "yes" hold from the beginning.
  const text: ChildData = { kind: 'text', words: 'designed', alpha: 0.9, when };
  view = createComponent(
    design(column([child({ ...text, ...more } as ChildData)]), {
      controllers: [
        { name: 'state', pages: ['open', 'done', 'lost'] },
        { name: 'mark', pages: ['no', 'yes'], start: 1 },
      ],
    }),
  )!;
  return view.getChildAt(0)!;
}
const show = (page: string): void => view.getController('state')!.select(page);

describe('pages', () => {
  it('change only what they name, and put it back', () => {
    const text = make([
      [of('state', 'done'), { words: 'done', alpha: 0.5 }],
      [{ all: [of('state', 'done', 'lost'), of('mark', 'yes')] }, { greyed: true }],
    ]);
    const now = (): unknown[] => [text.text, text.alpha, text.greyed];
    expect(now()).toEqual(['designed', 0.9, false]);
    // Both looks hold now. On "lost" the first one ends, so words and alpha are put back, while
    // greyed has the same value in both combinations and is not written again.
    show('done');
    expect(now()).toEqual(['done', 0.5, true]);
    show('lost');
    expect(now()).toEqual(['designed', 0.9, true]);
    show('open');
    expect(now()).toEqual(['designed', 0.9, false]);
  });

  it.each<[string, (text: UIObject) => void, string[]]>([
    [
      'text set before the page',
      (text) => {
        // The value to put back is read when the look begins, so it is "code" and not the designed
        // words.
        text.text = 'code';
        show('done');
        show('open');
      },
      ['code'],
    ],
    [
      'text set on the page',
      (text) => {
        show('done');
        // This differs from the "done" that the page gave, so update takes it as the new value to
        // put back.
        text.text = 'code';
        show('open');
      },
      ['code'],
    ],
    [
      'text set on a page that says nothing of it',
      (text) => {
        // Neither condition holds on "lost": the bits stay 0 and update returns before it writes
        // anything.
        text.text = 'code';
        show('lost');
      },
      ['code'],
    ],
    [
      'the same page again',
      (text) => {
        show('done');
        text.text = 'code';
        show('done');
      },
      ['code'],
    ],
    [
      'the next page with words',
      (text) => {
        show('done');
        text.text = 'code';
        // Both looks hold now and the later one wins, so the words go from "done" to "unmarked". A
        // changed look is written even over text from code.
        view.getController('mark')!.select('no');
      },
      ['unmarked'],
    ],
  ])('leave alone: %s', (_, change, expected) => {
    const text = make([
      [of('state', 'done'), { words: 'done' }],
      [of('mark', 'no'), { words: 'unmarked' }],
    ]);
    change(text);
    expect([text.text]).toEqual(expected);
  });

  it('hide children, which stay and are hidden still when code shows them', () => {
    const text = make([], { shown: of('state', 'done') });
    // Code's wish and the page's are kept apart, and the display object is visible when both
    // agree.
    expect([text.visible, text.shownByPage, text.displayObject!.visible]).toEqual([true, false, false]);
    text.visible = false;
    show('done');
    expect(text.displayObject!.visible).toBe(false);
    text.visible = true;
    expect(text.displayObject!.visible).toBe(true);
  });

  it('are shared with the parts that a controller leads', () => {
    const state = { name: 'state', pages: ['open', 'done'] };
    const part: ChildData = { kind: 'part', body: design(column([]), { controllers: [state] }) };
    view = createComponent(design(column([child(part)]), { controllers: [{ ...state, leads: [0] }] }))!;
    const follower = (view.getChildAt(0) as Component).getController('state')!;
    show('done');
    expect(follower.selectedPage).toBe('done');
    // Leading goes one way: the part may turn its own page and the leader stays on "done".
    follower.select('open');
    expect(view.getController('state')!.selectedPage).toBe('done');
  });

  it('stay as they are when data names one that is missing', () => {
    const complaints: string[] = [];
    const { complain } = faults;
    // A repeated complaint is reported once, as the second "7" shows, so those remembered from
    // before must go first.
    forgetComplaints();
    faults.complain = (text) => complaints.push(text);
    make([]);
    show('done');
    show('7');
    show('7');
    view.getController('state')!.selectedIndex = 9;
    // Put back ahead of the expectations, so that a failing one does not leave the replacement in
    // place for later tests.
    faults.complain = complain;
    expect(view.getController('state')!.selectedPage).toBe('done');
    expect(complaints).toEqual([expect.stringContaining('has no page "7"'), expect.stringContaining('no page number 9')]);
  });
});
