/*
 * Plays through the example views of the gallery by touch and keyboard, and compares what they
 * show afterwards. Each test gets a view of its own from `example`, acts on its parts by name, and
 * lets the clock run on where an effect takes time. Results are read back from the views
 * themselves, mostly as text.
 */
import { describe, expect, it } from 'vitest';
import { fill } from '../../boot/gallery/fill';
import type { Component, ViewAddress, ViewAt } from '../../src/uikit';
import { advance, drag, show, tap, texts, type } from '.';

/**
 * `fill` gets the view only once it is shown, and 100 milliseconds pass before a test touches it.
 */
async function example<A extends ViewAddress>(address: A): Promise<ViewAt<A>> {
  const view = await show(address);
  fill(view as Component);
  await advance(100);
  return view;
}

describe('the examples of the gallery do what they say:', () => {
  it('buttons', async () => {
    const view = await example('ui://__test_fn_examples/buttons');
    await tap(view, 'press');
    await tap(view, 'byCode');
    expect(view.tm('count').text).toBe('2');
    await tap(view, 'check');
    expect(view.tm('check').selected).toBe(true);
  });

  it('inputs', async () => {
    const view = await example('ui://__test_fn_examples/inputs');
    await type(view.tm('name'), 'A name that is too long');
    // The first 12 characters remain, the last of them a space.
    expect(view.tm('written').text).toBe('A name that ');
    await type(view.tm('amount'), '1a2');
    expect(view.tm('written').text).toBe('12');
  });

  it('transitions', async () => {
    const view = await example('ui://__test_fn_examples/transitions');
    const medal = view.tm('medal');
    await tap(view, 'first');
    await advance(400);
    // Caught on its way: 400 milliseconds in, the scale must lie strictly between both bounds, and
    // no mark is counted yet.
    expect([medal.scaleX < 1.2 && medal.scaleX > 0.5, view.tm('marks').text]).toEqual([true, '0']);
    await tap(view, 'play');
    await advance(1000);
    expect([medal.scaleX, view.tm('marks').text, view.getTransition('shine').playing]).toEqual([1, '1', true]);
  });

  it('a slider', async () => {
    const view = await example('ui://__test_fn_examples/bars');
    const slider = view.tm('slider');
    await drag(slider.tm('knob'), slider.localToGlobal(slider.width, 0));
    expect(view.tm('chosen').text).toBe('10');
  });

  it('a long list', async () => {
    const view = await example('ui://__test_fn_examples/longList');
    const list = view.tm('list');
    await tap(view, 'middle');
    // Indexes count from 0 and texts from 1, so index 4999 reads 5000.
    expect([list.firstInView, texts(list)[0]]).toEqual([4999, '5000']);
    await tap(view, 'bottom');
    expect(texts(list)).toContain('10000');
    // Although the texts go up to 10000, the list holds fewer than 30 children at a time.
    expect(list.numChildren).toBeLessThan(30);
    await tap(view, 'top');
    await advance(3000);
    expect(list.firstInView).toBe(0);
  });

  it('a list that brings more when it is pulled', async () => {
    const view = await example('ui://__test_fn_examples/pulling');
    const list = view.tm('list');
    await drag(list.itemAt(0)!, { x: 320, y: 700 });
    await advance(500);
    // Half a second after the pull, there are still 20 items below the notice. Two seconds later
    // ten more have come, and the first text is that of an item again.
    expect([list.numItems, texts(view)[0]]).toEqual([20, 'Loading ...']);
    await advance(2000);
    expect([list.numItems, texts(view)[0]]).toEqual([30, '1']);
  });

  it('a picture that is carried into a slot', async () => {
    const view = await example('ui://__test_fn_examples/dragging');
    await drag(view.tm('potion'), view.tm('slot3'));
    expect([view.tm('slot2').url, view.tm('slot3').url]).toEqual(['', 'res/public/icons/potionRed.png']);
    const horn = view.tm('horn');
    // Taken before the drag, as `horn.x` changes with it.
    const { x } = horn;
    await drag(horn, { x: 500, y: 500 });
    expect(horn.x).toBeGreaterThan(x + 100);
  });
});
