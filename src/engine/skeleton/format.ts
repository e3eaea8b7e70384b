import type { EaseName } from '../easing';

/**
 * A figure of pictures that hang on bones: JSON in a file with the ending ".sk". All places are pixels of the drawing that
 * the pictures were cut from, and all motion starts from there.
 */
export interface SkeletonData {
  /** The point of the drawing that lies at the figure's place. */
  origin: [x: number, y: number];
  /** Joints, each after the one it hangs on. */
  bones: Record<string, BoneData>;
  /** The pictures that are drawn, from back to front, with their bones. */
  slots: Record<string, string>;
  /** Upper left corner of each picture. The pictures are in the atlas of the same name. */
  pictures: Record<string, [x: number, y: number]>;
  /** The first one is played when nothing else is asked for. */
  animations: Record<string, AnimationData>;
}

export interface BoneData {
  parent?: string;
  x: number;
  y: number;
}

export interface AnimationData {
  /** Milliseconds. */
  length: number;
  bones?: Record<string, { [P in BoneProperty]?: Key[] }>;
  /** Pictures that take the place of a slot's own, each from its time on. */
  slots?: Record<string, [time: number, picture: string][]>;
}

/** Shifts in pixels, degrees clockwise, and factors of the size. */
export type BoneProperty = 'x' | 'y' | 'rotation' | 'scaleX' | 'scaleY';

/** The curve leads to this key from the one before; `sineInOut` without one. */
export type Key = [time: number, value: number, ease?: EaseName];
