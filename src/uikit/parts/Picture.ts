import type { PointerTarget } from '../../engine';
import type { FillData, Look, PictureChild } from '../format';
import { look } from '../look';
import { UIObject } from '../UIObject';
import { Drawing } from './Drawing';

/** A skin of the theme, stretched as its borders say, or a picture of an atlas. */
export class Picture extends UIObject {
  /** What it frames, and takes touches for. */
  field: UIObject | undefined;

  private readonly drawing: Drawing;
  private _skin = '';
  private _picture = '';
  /** Shows its skin, not its picture. */
  private skinned = false;
  private _color = '#ffffff';
  private fill: FillData['way'] | undefined;
  private _fillAmount = 1;
  private ownWidth = 0;
  private ownHeight = 0;

  constructor() {
    const drawing = new Drawing();
    super(drawing);
    this.drawing = drawing;
  }

  /** Name in the theme, such as "card.normal"; '' for none, which brings the picture back. */
  override get skin(): string {
    return this._skin;
  }
  override set skin(name: string) {
    if (name === this._skin && this.skinned === !!name) return;
    this._skin = name;
    this.skinned = !!name;
    this.show();
    this.parent?.skinChanged(this);
  }

  /** Name in an atlas, such as "icons/gold"; '' for none, which brings the skin back. */
  get picture(): string {
    return this._picture;
  }
  set picture(name: string) {
    if (name === this._picture && this.skinned === !name) return;
    this._picture = name;
    this.skinned = !name;
    this.show();
  }

  /** Tint; white shows the picture as it is. */
  override get color(): string {
    return this._color;
  }
  override set color(color: string) {
    if (!color || color === this._color) return;
    this._color = color;
    if (this.displayObject) this.displayObject.tint = color;
  }

  /** The share that is shown, from 0 to 1. */
  get fillAmount(): number {
    return this._fillAmount;
  }
  set fillAmount(amount: number) {
    this.grow(amount);
  }

  /** Fills all around, as clocks do. */
  get radial(): boolean {
    return this.fill === 'radial';
  }

  /**
   * Shows a share as a bar does: it is cut off where its design gives it a fill, else a picture with borders is drawn
   * shorter. Its width and height stay those of the whole.
   */
  grow(share: number, way: FillData['way'] = 'horizontal', reversed = false): void {
    this._fillAmount = share;
    this.drawing.showPart(this.fill ?? way, share, reversed, !this.fill);
  }

  override setup(design: PictureChild): void {
    super.setup(design);
    if (!design.fill) return;
    this.fill = design.fill.way;
    this.grow(design.fill.amount ?? 1);
  }

  override apply(change: Look): void {
    if (change.skin !== undefined) this.skin = change.skin;
    if (change.picture !== undefined) this.picture = change.picture;
    if (change.color !== undefined) this.color = change.color;
    super.apply(change);
  }

  override naturalWidth(): number {
    return this.ownWidth;
  }

  override naturalHeight(): number {
    return this.ownHeight;
  }

  protected override hitInside(x: number, y: number): PointerTarget | undefined {
    const { field } = this;
    if (!field?.touchable || !field.visible || !field.shownByPage) return super.hitInside(x, y);
    return x >= 0 && y >= 0 && x < this.width && y < this.height ? field : undefined;
  }

  protected override sizeChanged(): void {
    this.drawing.resize(this.width, this.height);
  }

  private show(): void {
    const skin = this.skinned && this._skin ? look.skin(this._skin) : undefined;
    const name = this.skinned ? this._skin && `skins/${this._skin}` : this._picture;
    const texture = name ? look.picture(name) : undefined;
    this.drawing.show(texture, skin);
    const { width = 0, height = 0 } = skin ?? texture ?? {};
    if (width === this.ownWidth && height === this.ownHeight) return;
    this.ownWidth = width;
    this.ownHeight = height;
    this.contentChanged();
  }
}
