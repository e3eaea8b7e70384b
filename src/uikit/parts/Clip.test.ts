/*
 * Steps the clock by hand and compares the frames a clip shows, along with how often it told
 * "ended". A clip moves only while it is in a view, so the moment it enters or leaves the root
 * decides what is seen.
 */
import { Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { clock, loader } from '../../engine';
import type { PlaySettings } from '../../engine';
import { Component } from '../Component';
import { createObject } from '../create';
import type { PackageData } from '../format';
import '../kinds';
import { look } from '../look';
import { addPackage } from '../Package';
import { Root } from '../Root';
import type { Clip } from './Clip';

let root: Root;
let ends: number;
beforeEach(() => {
  root = new Root();
  ends = 0;
});
afterEach(() => root.dispose());

/** Five frames of 10 ms. */
function make(): Clip {
  const pictures = ['a', 'b', 'c', 'd', 'e'].map((name) => `clipTest/${name}`);
  // Registered before the clip is created, since setup looks up its textures by name at once.
  for (const name of pictures) look.setPicture(name, new Texture());
  const data: PackageData = {
    id: 'cliptest',
    name: 'clipTest',
    items: { flame: { kind: 'clip', id: 'f', pictures, interval: 10 } },
  };
  loader.put('test/clipTest.txt', JSON.stringify(data));
  addPackage('test/clipTest');
  const clip = createObject('ui://clipTest/flame') as unknown as Clip;
  clip.on('ended', null, () => ends++);
  return clip;
}

/**
 * Time moves before each reading, so a clip starting at frame 0 in a view gives 1 first.
 */
const frames = (clip: Clip, count: number) =>
  Array.from({ length: count }, () => {
    clock.advance(10);
    return clip.frame;
  });

it('plays for ever by itself, while it is in a view', () => {
  const clip = make();
  expect(frames(clip, 2)).toEqual([0, 0]);
  root.addChild(clip);
  expect(frames(clip, 6)).toEqual([1, 2, 3, 4, 0, 1]);
  clip.removeFromParent();
  expect(frames(clip, 2)).toEqual([1, 1]);
});

// The second row starts at 1, shows 2, 1, 2 to finish its two rounds, then rests at 0. With times
// -1 no end is told.
it.each<{ settings?: PlaySettings; seen: number[]; told: number }>([
  { seen: [1, 2, 3, 4, 4, 4], told: 1 },
  { settings: { from: 1, to: 2, times: 2, rest: 0 }, seen: [2, 1, 2, 0, 0, 0], told: 1 },
  { settings: { from: 3, times: -1 }, seen: [4, 3, 4, 3, 4, 3], told: 0 },
])('plays with $settings', ({ settings, seen, told }) => {
  const clip = make();
  // Asked for outside a view, the play waits and starts when the clip enters.
  clip.play(settings);
  root.addChild(clip);
  expect([frames(clip, 6), ends]).toEqual([seen, told]);
});

it('goes on in another parent, but not after a rest in a pool', () => {
  const view = root.addChild(new Component());
  const clip = view.addChild(make());
  clip.play();
  frames(clip, 2);
  // The clip leaves and enters within one frame of the clock, so it continues from frame 2.
  root.addChild(new Component()).addChild(view);
  expect(frames(clip, 3)).toEqual([3, 4, 4]);
  clip.play();
  frames(clip, 2);
  view.removeFromParent();
  // This step makes the clock's frame differ from the one in which the clip left, so on its return
  // it begins as designed: from 0, without end. The interrupted play never tells "ended", hence
  // the count of 1.
  clock.advance(10);
  root.addChild(view);
  expect([frames(clip, 6), ends]).toEqual([[1, 2, 3, 4, 0, 1], 1]);
});
