/*
 * Drives buttons with the stage's fingers and reads back the page that showState picked for the
 * controller "button". Every test gets a new root, but the fingers and the clock are shared, so a
 * press has to be released and time moved on by hand.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { design, row } from '../../../tests/kit/design';
import { clock, dispatch, stage, StageEvent } from '../../engine';
import { createComponent } from '../create';
import type { ButtonData } from '../format';
import '../kinds';
import { Root } from '../Root';
import type { Button } from './Button';

let root: Root;
beforeEach(() => {
  root = new Root();
});
afterEach(() => root.dispose());

/** 100 x 50, at the corner of the stage. */
function make(mode: ButtonData['mode'], pages = ['up', 'down', 'selected', 'disabled']): Button {
  const data = design(row([], { width: 100, height: 50 }), {
    as: { kind: 'button', mode, shrinks: true },
    controllers: [{ name: 'button', pages }],
  });
  return root.addChild(createComponent(data)!) as Button;
}

const page = (of: Button) => of.getController('button')!.selectedPage;
const fingers = stage.fingers;

it('shows the press until the finger leaves, and clicks only where it was pressed', () => {
  const button = make('push');
  const clicks: string[] = [];
  button.setClick(null, () => void clicks.push(page(button)));
  const states: [string, number][] = [];
  // The left edge tells the scale: shrinking 100 to 92 around the middle moves it by 4.
  const note = () => states.push([page(button), button.localToGlobal(0, 0).x]);

  fingers.press(10, 10);
  note();
  fingers.move(200, 10);
  note();
  fingers.release(200, 10);
  fingers.press(10, 10);
  fingers.release(10, 10);
  note();
  expect(states).toEqual([
    ['down', 4],
    ['up', 0],
    ['up', 0],
  ]);
  // One click, as the first release was outside. The page is "up" already, because the release
  // reaches the button before the click.
  expect(clicks).toEqual(['up']);

  fingers.press(10, 10);
  // Leaving the parent lets go of the press, so page and scale recover without a release.
  button.removeFromParent();
  expect([page(button), button.scaleX]).toEqual(['up', 1]);
  // Frees the shared finger for the next test.
  fingers.release(10, 10);
});

it.each([
  { mode: 'push', selected: [false, false], pages: ['up', 'up'] },
  { mode: 'check', selected: [true, false], pages: ['selected', 'up'] },
  { mode: 'radio', selected: [true, true], pages: ['selected', 'selected'] },
] as const)('is selected by taps as a $mode', ({ mode, selected, pages }) => {
  const button = make(mode);
  // Two taps tell the modes apart: a push ignores both, a check turns on and off, a radio stays
  // on.
  const seen = [0, 1].map(() => {
    fingers.press(10, 10);
    fingers.release(10, 10);
    return [button.selected, page(button)];
  });
  expect(seen).toEqual(selected.map((each, i) => [each, pages[i]]));
});

it('can be fired without a finger: the press is seen, and the click counts once', () => {
  // Without a page "selected", a selected button shows "down" as well.
  const button = make('check', ['up', 'down']);
  let clicks = 0;
  button.setClick(null, () => clicks++);
  // This shows the press but neither selects nor calls the click handler; the event dispatched
  // next does both.
  button.fireClick();
  dispatch(new StageEvent('click', button, 0, 0));
  expect([page(button), clicks, button.selected]).toEqual(['down', 1, true]);
  // Still selected, the button would stay on "down" after the press ends, and the change to "up"
  // could not be seen.
  button.selected = false;
  clock.advance(100);
  expect(page(button)).toBe('up');
});

it('looks disabled while it is greyed, and can still be tapped', () => {
  const button = make('push');
  let clicks = 0;
  button.setClick(null, () => clicks++);
  button.greyed = true;
  fingers.press(10, 10);
  // "disabled" goes before "down" even during a press, and having that page replaces the grey
  // filter.
  expect([page(button), button.displayObject!.filters]).toEqual(['disabled', undefined]);
  fingers.release(10, 10);
  button.greyed = false;
  expect([page(button), clicks]).toEqual(['up', 1]);
  // Without the page "disabled", the inherited filter is used instead.
  const plain = make('push', ['up', 'down']);
  plain.greyed = true;
  expect(plain.displayObject!.filters).toHaveLength(1);
});
