/*
 * Turns the data of a skeleton file into bones, slots and animations that point at each other
 * directly, and sets sprites by them. `loadTemplate` keeps one promise for an address, and the
 * constructor looks up the names once and throws at an unknown one. `pose` works on bones and
 * slots that the figures of a file share: it resets them, applies the animation, computes the
 * matrices and writes the outcome into the sprites. What the bones hold afterwards belongs to the
 * figure posed last.
 */
import { Matrix, Texture } from 'pixi.js';
import type { Sprite } from 'pixi.js';
import { eases } from '../easing';
import type { Ease } from '../easing';
import { complain } from '../faults';
import { loader } from '../load/ResourceLoader';
import type { AnimationData, BoneProperty, SkeletonData } from './format';

interface Bone extends Record<BoneProperty, number> {
  readonly parent: Bone | undefined;
  /** Joint in the drawing. */
  readonly jointX: number;
  readonly jointY: number;
  /** Leads from the drawing, seen from the joint, to the figure. Only good while a figure is posed. */
  readonly matrix: Matrix;
}

interface Picture {
  readonly texture: Texture;
  readonly x: number;
  readonly y: number;
}

interface Slot {
  readonly bone: Bone;
  readonly picture: Picture;
  shown: Picture;
}

interface Track {
  readonly bone: Bone;
  readonly property: BoneProperty;
  readonly keys: readonly { time: number; value: number; ease: Ease }[];
}

interface Swap {
  readonly slot: Slot;
  readonly steps: readonly { time: number; picture: Picture }[];
}

export interface Animation {
  readonly name: string;
  readonly length: number;
  readonly tracks: readonly Track[];
  readonly swaps: readonly Swap[];
}

/**
 * Reused for one sprite after the other: `setFromMatrix` takes position, rotation and scale out of
 * it and doesn't keep it.
 */
const scratch = new Matrix();

/** What all figures of one file share. */
export class SkeletonTemplate {
  readonly animations: readonly Animation[];
  /** How many figures of it there are. */
  users = 0;

  private readonly bones = new Map<string, Bone>();
  private readonly slots = new Map<string, Slot>();

  constructor(
    { origin, bones, slots, pictures, animations }: SkeletonData,
    textureOf: (picture: string) => Texture,
    /** Addresses of its textures, whose memory can be freed while no figure is shown. */
    readonly textures: readonly string[],
  ) {
    const root = bone(undefined, ...origin);
    // A parent has to come before its children, else `named` throws here. The root stays out of
    // the map, so it isn't posed: its matrix remains the identity, and every bone in the map has a
    // parent.
    for (const [name, { parent, x, y }] of Object.entries(bones))
      this.bones.set(name, bone(parent === undefined ? root : named(this.bones, parent), x, y));
    const placed = new Map<string, Picture>();
    for (const [name, [x, y]] of Object.entries(pictures)) placed.set(name, { texture: textureOf(name), x, y });
    for (const [name, joint] of Object.entries(slots)) {
      const picture = named(placed, name);
      this.slots.set(name, { bone: named(this.bones, joint), picture, shown: picture });
    }
    // Comes last, since `read` looks up bones, slots and pictures.
    this.animations = Object.entries(animations).map(([name, data]) => this.read(name, data, placed));
  }

  get slotCount(): number {
    return this.slots.size;
  }

  /** Puts the sprites of a figure, one for each slot, where they are at a time of an animation. */
  pose(sprites: readonly Sprite[], animation: Animation | undefined, time: number): void {
    // A track writes a single property, so without this reset the others would keep the values of
    // the figure posed before.
    for (const bone of this.bones.values()) {
      bone.x = bone.y = bone.rotation = 0;
      bone.scaleX = bone.scaleY = 1;
    }
    for (const slot of this.slots.values()) slot.shown = slot.picture;
    if (animation) {
      for (const track of animation.tracks) track.bone[track.property] = valueAt(track, time);
      // The last step in the list whose time has come wins: with steps at 0 and 200, time 250
      // shows the second.
      for (const { slot, steps } of animation.swaps) for (const step of steps) if (step.time <= time) slot.shown = step.picture;
    }
    // The map keeps the order of insertion, so a parent's matrix is ready before its children
    // build on it.
    for (const bone of this.bones.values()) place(bone);
    let i = 0;
    for (const { bone, shown } of this.slots.values()) {
      const sprite = sprites[i++]!;
      sprite.texture = shown.texture;
      // Shifts the picture to where its corner lies from the joint: corner 100 and joint 130 give
      // -30. The bone's matrix applies after that.
      scratch.set(1, 0, 0, 1, shown.x - bone.jointX, shown.y - bone.jointY);
      sprite.setFromMatrix(scratch.prepend(bone.matrix));
    }
  }

  private read(name: string, { length, bones = {}, slots = {} }: AnimationData, pictures: Map<string, Picture>): Animation {
    const tracks: Track[] = [];
    for (const [joint, properties] of Object.entries(bones))
      for (const [property, keys] of Object.entries(properties)) {
        const bone = named(this.bones, joint);
        // `valueAt` counts on at least one key.
        if (!(property in bone) || !keys.length) throw new Error(`"${name}" can't move ${joint} by "${property}"`);
        tracks.push({
          bone,
          property: property as BoneProperty,
          keys: keys.map(([time, value, ease = 'sineInOut']) => ({ time, value, ease: named(eases, ease) })),
        });
      }
    const swaps = Object.entries(slots).map(([slot, steps]) => ({
      slot: named(this.slots, slot),
      steps: steps.map(([time, picture]) => ({ time, picture: named(pictures, picture) })),
    }));
    return { name, length: Math.max(length, 1), tracks, swaps };
  }
}

const bone = (parent: Bone | undefined, jointX: number, jointY: number): Bone => ({
  parent,
  jointX,
  jointY,
  matrix: new Matrix(),
  x: 0,
  y: 0,
  rotation: 0,
  scaleX: 1,
  scaleY: 1,
});

function named<T>(map: ReadonlyMap<string, T>, name: string): T {
  const found = map.get(name);
  if (!found) throw new Error(`nothing is called "${name}"`);
  return found;
}

/**
 * Keys must be in order of time. Before the first key its value holds, after the last key that
 * one's. Between 10 at time 0 and 30 at time 100, an even ease gives 10 + 20 * 0.25 = 15 at time
 * 25.
 */
function valueAt({ keys }: Track, time: number): number {
  let last = keys[0]!;
  for (const key of keys) {
    if (key.time > time)
      return last === key
        ? key.value
        : last.value + (key.value - last.value) * key.ease((time - last.time) / (key.time - last.time));
    last = key;
  }
  return last.value;
}

/**
 * Turns and scales about the joint, then shifts by its distance from the parent's joint: joints at
 * 130 and 100 with an `x` of 5 give 35.
 */
function place({ parent, jointX, jointY, matrix, x, y, rotation, scaleX, scaleY }: Bone): void {
  const turn = (rotation * Math.PI) / 180;
  const cos = Math.cos(turn);
  const sin = Math.sin(turn);
  const left = jointX - parent!.jointX + x;
  const top = jointY - parent!.jointY + y;
  matrix.set(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, left, top).prepend(parent!.matrix);
}

// ---- Loading ----

const templates = new Map<string, Promise<SkeletonTemplate | undefined>>();

/** Answers nothing when the file is missing or broken, which has been told then. */
export function loadTemplate(address: string): Promise<SkeletonTemplate | undefined> {
  let template = templates.get(address);
  if (!template) {
    template = readTemplate(address);
    templates.set(address, template);
  }
  return template;
}

async function readTemplate(address: string): Promise<SkeletonTemplate | undefined> {
  const name = address.replace(/\.\w+$/, '');
  const atlas = `${name}.atlas`;
  await Promise.all([loader.load(address, 'json'), loader.load(atlas)]);
  const data = loader.get<SkeletonData>(address);
  // Without data, or after an error in the constructor, control falls through to the end and the
  // answer is undefined.
  if (data)
    try {
      return new SkeletonTemplate(data, (picture) => loader.texture(`${name}/${picture}.png`) ?? Texture.EMPTY, [atlas]);
    } catch (error) {
      complain(`The skeleton ${address} is broken: ${(error as Error).message}`);
    }
  // It may be there the next time
  templates.delete(address);
}
