import { Graphics } from 'pixi.js';
import type { Texture } from 'pixi.js';
import { Patch } from '../../engine';
import type { Bordered } from '../../engine';
import type { FillData, LoaderChild, SkinData } from '../format';

export type Fit = NonNullable<LoaderChild['fit']>;

const QUARTER = Math.PI / 2;
/** A mask without any area is an error in WebGL. */
const LEAST_AMOUNT = 1e-4;

/**
 * Display object of what shows a picture: it draws a texture into a rectangle, stretched between its borders or in its
 * own proportions, whole or only a part of it.
 */
export class Drawing extends Patch {
  /** How a texture without borders fits the rectangle. */
  fit: Fit = 'contain';

  private wide = 0;
  private high = 0;

  private way: FillData['way'] = 'horizontal';
  private amount = 1;
  private reversed = false;
  /** A picture with borders is drawn smaller instead of being cut off. */
  private shrinks = false;
  private sector: Graphics | undefined;

  /** Without a texture nothing is drawn. */
  show(texture: Texture | undefined, skin?: SkinData): void {
    this.texture = texture;
    this.bordered = skin?.borders && (skin as Bordered);
    this.arrange();
  }

  resize(width: number, height: number): void {
    this.wide = width;
    this.high = height;
    this.arrange();
  }

  /** Shows a part, from 0 to 1: cut off, or drawn smaller if it has borders and may shrink. */
  showPart(way: FillData['way'], amount: number, reversed = false, shrinks = false): void {
    this.way = way;
    this.amount = amount > LEAST_AMOUNT ? Math.min(amount, 1) : LEAST_AMOUNT;
    this.reversed = reversed;
    this.shrinks = shrinks;
    this.arrange();
  }

  private arrange(): void {
    if (this.destroyed) return;
    const { texture } = this;
    if (texture && this.bordered) this.stretch();
    else if (texture) this.scaleTo(texture.width, texture.height);
    this.cutOff();
    this.changed();
  }

  private lay(left: number, top: number, width: number, height: number): void {
    this.left = left;
    this.top = top;
    this.right = left + width;
    this.bottom = top + height;
  }

  private scaleTo(ownWidth: number, ownHeight: number): void {
    const { wide, high, fit } = this;
    // An object that nobody gave a size shows its picture as it is
    if (!wide && !high) this.lay(0, 0, ownWidth, ownHeight);
    else if (fit === 'stretch') this.lay(0, 0, wide, high);
    else {
      const scale = fit === 'none' ? 1 : fitting(fit, wide / ownWidth, high / ownHeight);
      const width = ownWidth * scale;
      const height = ownHeight * scale;
      this.lay((wide - width) / 2, (high - height) / 2, width, height);
    }
  }

  private stretch(): void {
    const { way, amount, reversed, wide, high } = this;
    const { left, top, right, bottom } = this.bordered!.borders;
    let width = wide;
    let height = high;
    if (this.shrinks && way === 'horizontal') {
      width = Math.round(wide * amount);
      // What is shorter than its round ends becomes a smaller drop
      height *= Math.min(width / (left + right || 1), 1);
    } else if (this.shrinks && way === 'vertical') {
      height = Math.round(high * amount);
      width *= Math.min(height / (top + bottom || 1), 1);
    }
    const x = way === 'vertical' ? 0.5 : reversed ? 1 : 0;
    const y = way === 'vertical' ? (reversed ? 0 : 1) : 0.5;
    this.lay((wide - width) * x, (high - height) * y, width, height);
  }

  private cutOff(): void {
    const { wide, high, way, amount, reversed } = this;
    const partly = amount < 1 && !(this.shrinks && this.bordered);
    const sized = wide > 0 && high > 0;
    this.window = undefined;
    if (sized && (this.fit === 'cover' || partly)) {
      const across = partly && way === 'horizontal' ? wide * amount : wide;
      const down = partly && way === 'vertical' ? high * amount : high;
      const left = reversed ? wide - across : 0;
      const top = reversed ? 0 : high - down;
      this.window = { left, top, right: left + across, bottom: top + down };
    }
    if (sized && partly && way === 'radial') this.cutSector();
    else if (this.sector) {
      this.mask = null;
      this.sector.destroy();
      this.sector = undefined;
    }
  }

  /** From the top clockwise; its corners lie outside the rectangle. */
  private cutSector(): void {
    const x = this.wide / 2;
    const y = this.high / 2;
    const reach = Math.hypot(this.wide, this.high);
    const end = this.amount * 4 * QUARTER;
    const turn = this.reversed ? -1 : 1;
    const points = [x, y];
    for (let angle = 0; ; angle += QUARTER) {
      const at = Math.min(angle, end);
      points.push(x + turn * reach * Math.sin(at), y - reach * Math.cos(at));
      if (at === end) break;
    }
    if (!this.sector) {
      this.sector = this.addChild(new Graphics());
      this.mask = this.sector;
    }
    this.sector.clear().poly(points).fill(0xffffff);
  }
}

/** The scale at which a picture fits, from the scales that would fill both sides. */
export const fitting = (fit: Fit, x: number, y: number): number => (fit === 'cover' ? Math.max(x, y) : Math.min(x, y));
