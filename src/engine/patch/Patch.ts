import { Bounds, Container } from 'pixi.js';
import type { InstructionSet, Renderer, RenderLayer, Texture } from 'pixi.js';
import './CanvasPatchPipe';
import './PatchPipe';
import type { PatchElement } from './PatchPipe';

export interface Edges {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** A picture whose borders don't stretch. They are measured in the same pixels as its whole size. */
export interface Bordered {
  readonly width: number;
  readonly height: number;
  readonly borders: Readonly<Edges>;
}

/**
 * Draws a texture into a rectangle of its own, below the nodes that it holds. Nearly all that is seen is made of these,
 * so there is no second node for the picture, and no mask where only a part of it shows.
 */
export class Patch extends Container implements Edges {
  override readonly renderPipeId = 'patch';

  /** Nothing is drawn without one. After changes of this and the following, call `changed`. */
  texture: Texture | undefined;
  left = 0;
  top = 0;
  right = 0;
  bottom = 0;
  bordered: Bordered | undefined;
  /** Only what lies within it is drawn. */
  window: Readonly<Edges> | undefined;

  /** What the renderer draws, once it has been seen. */
  element: PatchElement | undefined;

  get bounds(): Bounds {
    return new Bounds(this.left, this.top, this.right, this.bottom);
  }

  changed(): void {
    this._didViewChangeTick++;
    if (this.didViewUpdate) return;
    this.didViewUpdate = true;
    (this.renderGroup ?? this.parentRenderGroup)?.onChildViewUpdate(this);
  }

  override collectRenderablesSimple(instructions: InstructionSet, renderer: Renderer, layer: RenderLayer): void {
    renderer.renderPipes.patch.addRenderable(this, instructions);
    this.didViewUpdate = false;
    super.collectRenderablesSimple(instructions, renderer, layer);
  }
}
