import { Container } from 'pixi.js';
import { Emitter } from '../Emitter';
import type { PointerEvents, PointerTarget, StageEvent } from './pointer';

/**
 * A display node outside the kit: it holds other nodes, and can draw a picture or lines of its own below them.
 * Its `width` and `height` are stored, not measured.
 */
export class Sprite extends Container implements PointerTarget {
  readonly events = new Emitter<PointerEvents>();
  touchable = false;

  /** Draws the picture of an address: at once when it is loaded, else when it arrives. */
  drawPicture(_address: string): void {
    throw new Error('not built yet');
  }

  /** Takes away what was drawn. */
  clearDrawing(): void {
    throw new Error('not built yet');
  }

  hit(_x: number, _y: number): PointerTarget | undefined {
    throw new Error('not built yet');
  }

  get above(): PointerTarget | undefined {
    throw new Error('not built yet');
  }

  touched(event: StageEvent): void {
    this.events.emit(event.type, event);
  }
}
