import { Container, Matrix } from 'pixi.js';
import type { Renderer } from 'pixi.js';
import { Emitter } from '../Emitter';
import { setTop } from './display';
import { Fingers } from './Fingers';
import { DESIGN } from './placing';
import type { Placing } from './placing';
import type { PointerEvents, PointerTarget, StageEvent } from './pointer';
import { Screen } from './Screen';

export interface KeyPress {
  /** Code of the key: 16 shift, 27 escape, capital letters and digits by their character code. */
  readonly code: number;
}

export interface StageEvents extends PointerEvents {
  /** The size of the stage or its place on the page has changed. */
  resize: void;
  /** The app is shown again, or hidden. On a desktop a window without the focus counts as hidden, but goes on. */
  focus: void;
  blur: void;
  /** The device has a network again. */
  online: void;
  /** What the page itself tells in some app shells. */
  resume: void;
  pause: void;
  keyDown: KeyPress;
  keyUp: KeyPress;
}

export interface StageSettings extends Placing {
  /** Size of the stage in its own pixels; `fittedSize` gives the one that fills a screen. */
  width: number;
  height: number;
  /** Frames a second. */
  frameRate: 30 | 60;
  background: string;
}

/**
 * The screen in design pixels. Pointer events end here after they have passed all objects under the finger.
 * It works without being started, only that nothing is drawn and the clock waits to be moved by hand: so tests use it.
 */
export class Stage extends Emitter<StageEvents> implements PointerTarget {
  readonly designWidth = DESIGN.width;
  readonly designHeight = DESIGN.height;
  /** Holds the layers; the highest `zIndex` is on top. */
  readonly root = new Container({ sortableChildren: true, isRenderGroup: true });
  readonly fingers = new Fingers(this);
  /** Leads from stage pixels to pixels of the page, for what lies over the canvas. */
  readonly pageTransform = new Matrix();
  readonly settings: Readonly<StageSettings> = {
    ...DESIGN,
    scaleMode: 'showAll',
    upright: false,
    align: 'center',
    valign: 'middle',
    frameRate: 30,
    background: '#000000',
  };
  readonly above = undefined;

  private screen: Screen | undefined;
  private readonly targets = new WeakMap<Container, PointerTarget>();

  get width(): number {
    return this.settings.width;
  }

  get height(): number {
    return this.settings.height;
  }

  /** Milliseconds of script that the last frame took to move everything, and to draw it. */
  get busy(): { readonly update: number; readonly draw: number } {
    return this.screen?.busy ?? { update: 0, draw: 0 };
  }

  get renderer(): Renderer | undefined {
    return this.screen?.renderer;
  }

  /**
   * Puts the stage on the page and lets its clock run. Only the first call does so, later ones change settings. Nobody
   * needs to wait for the renderer: what is put on the stage meanwhile appears with the first picture.
   */
  start(settings: Partial<StageSettings> = {}): Promise<void> {
    this.set(settings);
    this.screen ??= new Screen(this);
    return this.screen.ready;
  }

  set(settings: Partial<StageSettings>): void {
    const { width, height } = this;
    Object.assign(this.settings, settings);
    if (this.screen) this.screen.place();
    else if (width !== this.width || height !== this.height) this.emit('resize');
  }

  /** Puts a layer on the stage; what takes touches in it is found through its target, a sprite's is the sprite itself. */
  addLayer(layer: Container, order: number, target?: PointerTarget): void {
    const found = target ?? ('hit' in layer ? (layer as Container & PointerTarget) : undefined);
    if (found) this.targets.set(layer, found);
    layer.zIndex = order;
    this.root.addChild(layer);
  }

  /** The top-most object at a place of the stage; without one the stage itself is touched. */
  hit(x: number, y: number): PointerTarget | undefined {
    if (x < 0 || y < 0 || x >= this.width || y >= this.height) return undefined;
    this.root.sortChildren();
    const layers = this.root.children;
    for (let i = layers.length - 1; i >= 0; i--) {
      const target = this.targets.get(layers[i]!)?.hit(x, y);
      if (target) return target;
    }
    return undefined;
  }

  touched(event: StageEvent): void {
    this.emit(event.type, event);
  }
}

export const stage = new Stage();
setTop(stage.root);
