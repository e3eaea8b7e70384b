import type { Matrix } from 'pixi.js';
import type { Stage } from './Stage';

/** Where the stage is seen: the page of a browser, or the whole screen that another host gives. Sizes are its own pixels. */
export interface Surface {
  readonly width: number;
  readonly height: number;
  /** Real pixels for each. */
  readonly pixelRatio: number;
  readonly isHidden: boolean;
  openCanvas(): HTMLCanvasElement;
  /** Shows the canvas at a size, where the stage's `pageTransform` leads. */
  layCanvas(canvas: HTMLCanvasElement, width: number, height: number, place: Matrix): void;
  /** Hands touches, keys and whether somebody looks on to the stage. */
  serve(stage: Stage, canvas: HTMLCanvasElement, resized: () => void): void;
  /** Calls a listener within each touch, when hosts allow what they refuse else. */
  onTouch(listener: () => void): void;
}

const nobody = (): never => {
  throw new Error('There is no screen to draw on');
};

/** Programs without a screen, such as tests, can ask for its size. */
export const noSurface: Surface = {
  width: 0,
  height: 0,
  pixelRatio: 1,
  isHidden: false,
  openCanvas: nobody,
  layCanvas: nobody,
  serve: nobody,
  onTouch() {},
};
