/*
 * Tests `Bar` and `FrameClip` with textures put into the loader beforehand, under the addresses
 * that the parts will ask for.
 */
import { Texture } from 'pixi.js';
import { afterEach, expect, it } from 'vitest';
import { clock } from '../Clock';
import { loader } from '../load/ResourceLoader';
import type { Patch } from '../patch/Patch';
import { Bar } from './Bar';
import { FrameClip } from './FrameClip';

const ADDRESSES = ['bar.png', 'bar$bar.png', 'run.atlas', 'run/1.png', 'run/2.png'];

// The loader is shared, so what one test put there has to go before the next.
afterEach(() => {
  for (const address of ADDRESSES) loader.drop(address);
});

it('fills a bar up to its value, and not at all at 0', async () => {
  loader.put('bar.png', Texture.EMPTY);
  loader.put('bar$bar.png', Texture.WHITE);
  const bar = new Bar('bar.png', { left: 10, top: 5, right: 10, bottom: 5 }, 640, 32);
  // A bar offers no promise for its pictures; a timer lets the pending loads finish first.
  await new Promise((done) => setTimeout(done));
  // The ground was added first, so the fill is the second child.
  const fill = bar.children[1] as Patch;
  // A quarter of 640 is 160, and 7 is cut to 1, which gives the full 640.
  const seen = [0, 0.25, 7].map((value) => {
    bar.value = value;
    return [fill.texture, fill.right, fill.bottom];
  });
  expect(seen).toEqual([0, 160, 640].map((width) => [Texture.WHITE, width, 32]));
  bar.destroy();
});

it('runs through the pictures of an atlas, over and over', async () => {
  loader.put('run.atlas', ['run/1.png', 'run/2.png']);
  loader.put('run/1.png', new Texture({ label: 'first' }));
  loader.put('run/2.png', new Texture({ label: 'second' }));
  const clip = new FrameClip('run.atlas');
  await clip.loaded;
  // The steps equal the default interval of 100 ms: the first picture shows at once, the second
  // after one step, and another step wraps round to the first.
  const shown = [0, 100, 100].map((milliseconds) => {
    clock.advance(milliseconds);
    return clip.texture!.label;
  });
  expect(shown).toEqual(['first', 'second', 'first']);
  clip.destroy();
});
