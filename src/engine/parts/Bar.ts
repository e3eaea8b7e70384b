import { NineSliceSprite, Texture } from 'pixi.js';
import type { DestroyOptions } from 'pixi.js';
import { loader } from '../load/ResourceLoader';
import { Sprite } from '../stage/Sprite';

export interface Borders {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/**
 * A progress bar that needs no package: a picture, and over it another one that grows with the value. The second is
 * named like the first with "$bar" before its ending. The borders of both don't stretch.
 */
export class Bar extends Sprite {
  private _value = 0;
  private readonly ground: NineSliceSprite;
  private readonly fill: NineSliceSprite;

  constructor(skin: string, { left, top, right, bottom }: Borders, width: number, height: number) {
    super();
    const slice = (): NineSliceSprite =>
      this.addChild(
        new NineSliceSprite({ texture: Texture.EMPTY, leftWidth: left, topHeight: top, rightWidth: right, bottomHeight: bottom }),
      );
    this.ground = slice();
    this.fill = slice();
    this.setSize(width, height);
    this.arrange();
    void this.load(this.ground, skin);
    void this.load(
      this.fill,
      skin.replace(/\.\w+$/, (ending) => `$bar${ending}`),
    );
  }

  /** From 0 to 1. */
  get value(): number {
    return this._value;
  }
  set value(value: number) {
    this._value = Math.min(Math.max(value, 0), 1);
    this.arrange();
  }

  override destroy(options?: DestroyOptions): void {
    this.ground.destroy();
    this.fill.destroy();
    super.destroy(options);
  }

  private arrange(): void {
    this.ground.setSize(this.width, this.height);
    this.fill.setSize(this.width * this._value, this.height);
    this.fill.visible = this._value > 0;
  }

  private async load(slice: NineSliceSprite, address: string): Promise<void> {
    await loader.load(address, 'image');
    const texture = loader.texture(address);
    if (!texture || slice.destroyed) return;
    slice.texture = texture;
    this.arrange();
  }
}
