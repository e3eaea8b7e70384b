/*
 * Runs figures on a small made-up arm, with its files put straight into the loader and time moved
 * by the shared clock. Positions are compared with the pose worked out by hand, and complaints are
 * gathered in a list. A last series builds a template from the data of each folder in
 * `assets/figures`.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { Container, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, it } from 'vitest';
import { clock } from '../Clock';
import { faults, forgetComplaints } from '../faults';
import { loader } from '../load/ResourceLoader';
import type { SkeletonData } from './format';
import { Skeleton } from './Skeleton';
import { SkeletonTemplate } from './SkeletonTemplate';

const ARM: SkeletonData = {
  origin: [0, 0],
  bones: { shoulder: { x: 100, y: 0 }, elbow: { parent: 'shoulder', x: 100, y: 50 } },
  slots: { hand: 'elbow' },
  pictures: { hand: [100, 80], fist: [100, 90] },
  animations: {
    wave: {
      length: 200,
      bones: {
        shoulder: {
          rotation: [
            [0, 0],
            [100, 90, 'linear'],
            [200, 0],
          ],
        },
      },
    },
    hit: {
      length: 100,
      bones: { elbow: { rotation: [[0, 90]], scaleY: [[0, 2]] } },
      slots: { hand: [[50, 'fist']] },
    },
  },
};

const { complain } = faults;
let complaints: string[];
let skeleton: Skeleton | undefined;

beforeEach(() => {
  complaints = [];
  forgetComplaints();
  faults.complain = (text) => complaints.push(text);
  loader.put('arm.sk', ARM);
  loader.put('arm.atlas', []);
  loader.put('arm/hand.png', Texture.WHITE);
  loader.put('arm/fist.png', Texture.EMPTY);
});

afterEach(() => {
  skeleton?.destroy();
  faults.complain = complain;
  for (const address of ['arm.sk', 'arm.atlas', 'arm/hand.png', 'arm/fist.png']) loader.drop(address);
});

const hand = (of: Skeleton): number[] => [of.children[0]!.x, of.children[0]!.y].map(Math.round);

it('plays its first animation over and over when it arrives late, and moves what hangs on a bone with it', async () => {
  skeleton = new Container().addChild(new Skeleton('arm.sk'));
  // Nothing ticks yet: the figure joins the clock when `play` finds its template, so these 100
  // milliseconds don't count.
  clock.advance(100);
  await skeleton.loaded;
  // Halfway to the key at 100 the turn is 45 degrees. The hand rests 80 below the shoulder at 100,
  // 0, so it comes to 100 - 56.6 and 56.6.
  clock.advance(50);
  expect(hand(skeleton)).toEqual([43, 57]); // an eighth of a turn around the shoulder
  clock.advance(50);
  expect(hand(skeleton)).toEqual([20, 0]);
  // The time of 300 wraps round the length of 200 to 100 again.
  clock.advance(200);
  expect(hand(skeleton)).toEqual([20, 0]);
});

it('plays an animation once and tells of its end, but not of being stopped', async () => {
  const ends: string[] = [];
  skeleton = new Container().addChild(new Skeleton('arm.sk'));
  skeleton.play('hit', false, () => ends.push('early'));
  await skeleton.loaded;
  // The hand rests 30 below the elbow at 100, 50; `scaleY` makes that 60, and the quarter turn
  // lays it to the left, at 40, 50. The fist comes at 50, so at 40 the first picture is still
  // shown.
  clock.advance(40);
  expect([hand(skeleton), skeleton.children[0]]).toEqual([[40, 50], expect.objectContaining({ texture: Texture.WHITE })]);
  clock.advance(60);
  expect([ends, skeleton.playing]).toEqual([['early'], false]);
  expect(skeleton.children[0]).toHaveProperty('texture', Texture.EMPTY);
  skeleton.play(1, false, () => ends.push('stopped'));
  skeleton.stop();
  clock.advance(100);
  expect(ends).toEqual(['early']);
});

it('counts who uses a file, so that its textures can be freed when nobody does', async () => {
  skeleton = new Skeleton('arm.sk');
  const other = new Skeleton('arm.sk');
  await Promise.all([skeleton.loaded, other.loaded]);
  // Both figures share one template, which `load` counts up and `destroy` counts down.
  const { template } = skeleton;
  expect([template?.users, template?.textures]).toEqual([2, ['arm.atlas']]);
  other.destroy();
  expect(template?.users).toBe(1);
});

it('tells what is wrong with a file, and loads it anew the next time', async () => {
  loader.put('arm2.sk', { ...ARM, slots: { hand: 'knee' } });
  loader.put('arm2.atlas', []);
  const broken = new Skeleton('arm2.sk');
  await broken.loaded;
  broken.destroy();
  expect(complaints).toEqual(['The skeleton arm2.sk is broken: nothing is called "knee"']);
  // The failed load must not be remembered, or the same address would stay broken with good data.
  loader.put('arm2.sk', ARM);
  skeleton = new Skeleton('arm2.sk');
  await skeleton.loaded;
  expect(skeleton.playing).toBe(true);
});

it.each(readdirSync('assets/figures'))('assets/figures/%s names only what is there', (name) => {
  const folder = `assets/figures/${name}`;
  const data = JSON.parse(readFileSync(`${folder}/figure.json`, 'utf8')) as SkeletonData;
  // Each file of the folder counts as a picture under its name without `.svg`, placed at 0, 0,
  // because only the names matter here.
  data.pictures = Object.fromEntries(readdirSync(folder).map((file) => [file.replace('.svg', ''), [0, 0]]));
  expect(() => new SkeletonTemplate(data, () => Texture.EMPTY, [])).not.toThrow();
});
