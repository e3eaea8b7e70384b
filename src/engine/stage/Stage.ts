import { Container } from 'pixi.js';
import { Emitter } from '../Emitter';
import type { PointerEvents, PointerTarget } from './pointer';

export interface KeyPress {
  /** Code of the key: 16 shift, 27 escape, capital letters and digits by their character code. */
  readonly code: number;
}

export interface StageEvents extends PointerEvents {
  /** The size of the stage or its place on the page has changed. */
  resize: void;
  /** The app is shown again, or hidden. */
  focus: void;
  blur: void;
  keyDown: KeyPress;
  keyUp: KeyPress;
}

/** The screen in design pixels. Pointer events end here after they have passed all objects under the finger. */
export class Stage extends Emitter<StageEvents> {
  /** Holds the layers; the highest `zIndex` is on top. */
  readonly root = new Container({ sortableChildren: true });
  width = 640;
  height = 1136;

  /** Puts a layer on the stage; what takes touches in it is found through its target. */
  addLayer(_layer: Container, _order: number, _target?: PointerTarget): void {
    throw new Error('not built yet');
  }
}

export const stage = new Stage();
