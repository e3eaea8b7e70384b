import type { DestroyOptions } from 'pixi.js';
import { loader } from '../load/ResourceLoader';
import { Patch } from '../patch/Patch';
import type { Edges } from '../patch/Patch';
import { Sprite } from '../stage/Sprite';

/**
 * A progress bar that needs no package: a picture, and over it another one that grows with the value. The second is
 * named like the first with "$bar" before its ending. The borders of both don't stretch.
 */
export class Bar extends Sprite {
  private _value = 0;
  private readonly ground = this.addChild(new Patch());
  private readonly fill = this.addChild(new Patch());

  constructor(
    skin: string,
    private readonly edges: Edges,
    width: number,
    height: number,
  ) {
    super();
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
    this.ground.right = this.width;
    this.fill.right = this.width * this._value;
    this.ground.bottom = this.fill.bottom = this.height;
    this.ground.changed();
    this.fill.changed();
  }

  private async load(patch: Patch, address: string): Promise<void> {
    await loader.load(address, 'image');
    const texture = loader.texture(address);
    if (!texture || patch.destroyed) return;
    patch.texture = texture;
    patch.bordered = { width: texture.width, height: texture.height, borders: this.edges };
    patch.changed();
  }
}
