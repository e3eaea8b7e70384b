import { complain, loader } from '../../engine';
import { Component } from '../Component';
import { createItem } from '../create';
import type { FillData, LoaderChild, Look } from '../format';
import { look } from '../look';
import { itemAt, packageNamed } from '../Package';
import { services } from '../services';
import { unsettle } from '../settle';
import type { UIObject } from '../UIObject';
import { Drawing, fitting } from './Drawing';

/** What a view may tell its loader in the custom text. */
interface LoaderData {
  /** Picture that it shows whenever it comes into a parent. */
  imgUrl?: string;
  /** 0 is shown only without high-definition pictures, 1 only with them. */
  __zqhd?: number;
  /** An address whose package serves the loader's own one in id form. */
  gLoaderResUrl?: string;
}

const isPackaged = (address: string): boolean => /^ui:?\/\//.test(address);
/** Neither in a package nor in an atlas: a file, which is given up while nobody shows it. */
const isFile = (address: string): boolean => !!address && !isPackaged(address) && !look.find(address);

/**
 * Shows whatever an address leads to: a picture, clip or component of a package ("ui://common/coin"), or a picture file
 * ("res/public/icons/gold.png"), which isn't loaded where an atlas has brought the same picture.
 */
export class Loader extends Component {
  private readonly drawing: Drawing;
  private _url = '';
  private _color = '#ffffff';
  private way: FillData['way'] = 'horizontal';
  private _fillAmount = 1;
  /** The clip or component that it shows. */
  private shown: UIObject | undefined;
  private inside = false;
  /** What its view shows in it, and whether that went with its last parent. */
  private designed = '';
  private dropped = false;
  private askedById = false;

  constructor() {
    const drawing = new Drawing();
    super(drawing);
    this.drawing = drawing;
  }

  get url(): string {
    return this._url;
  }
  set url(address: string) {
    if (this.destroyed) return;
    this.dropped = false;
    const former = this._url;
    const wanted = address && this.suits() ? address : '';
    if (wanted === former) return;
    this._url = wanted;
    if (!wanted !== !former) this.contentChanged();
    if (isFile(wanted)) services.pictureUsed(wanted);
    if (isFile(former)) services.pictureDropped(former);
    this.reload();
  }

  override get icon(): string {
    return this._url;
  }
  override set icon(address: string) {
    this.url = address;
  }

  /** The component that it shows, once it is there. */
  get component(): Component | undefined {
    return this.shown instanceof Component ? this.shown : undefined;
  }

  /** Tint; white shows everything as it is. */
  override get color(): string {
    return this._color;
  }
  override set color(color: string) {
    if (!color || color === this._color) return;
    this._color = color;
    if (this.displayObject) this.displayObject.tint = color;
  }

  get fillAmount(): number {
    return this._fillAmount;
  }
  set fillAmount(amount: number) {
    this._fillAmount = amount;
    this.drawing.showPart(this.way, amount);
  }

  /** Shows its address anew: its package may have been added meanwhile. */
  reload(): void {
    if (this.shown) {
      this.shown.dispose();
      this.shown = undefined;
      this.contentChanged();
    }
    const address = this._url;
    if (isPackaged(address)) this.showItem(address);
    else if (address) this.showPicture(address);
    else this.draw(undefined);
  }

  override setup(design: LoaderChild): void {
    this.drawing.fit = design.fit ?? 'contain';
    super.setup(design);
    if (!design.fill) return;
    this.way = design.fill.way;
    this.fillAmount = design.fill.amount ?? 1;
  }

  override apply(change: Look): void {
    if (change.color !== undefined) this.color = change.color;
    if (change.icon !== undefined) this.designed = change.icon;
    super.apply(change);
  }

  override entered(): void {
    this.inside = true;
    const { imgUrl } = this.getJsonData<LoaderData>() ?? {};
    if (imgUrl) this.url = imgUrl.includes(services.resourcePath()) ? imgUrl : services.resourcePath() + imgUrl;
    else if (this.dropped && !this._url) this.url = this.designed;
    this.dropped = false;
    this.shown?.entered();
  }

  /** Files don't stay with views that wait in a pool. */
  override left(): void {
    if (!this.inside) return;
    this.inside = false;
    this.shown?.left();
    if (!isFile(this._url)) return;
    this.url = '';
    this.dropped = true;
  }

  override doAfterAddChild(child: UIObject): void {
    if (this.inside) super.doAfterAddChild(child);
  }

  override dispose(): void {
    this.url = '';
    super.dispose();
  }

  override get isEmpty(): boolean {
    return !this._url;
  }

  override naturalWidth(): number {
    return this.fixedWidth ? this.width : (this.shown?.naturalWidth() ?? this.drawing.texture?.width ?? 0);
  }

  override naturalHeight(): number {
    if (this.fixedHeight) return this.height;
    return this.shown?.naturalHeight(this.shown.naturalWidth()) ?? this.drawing.texture?.height ?? 0;
  }

  protected override get laysAll(): boolean {
    return true;
  }

  override relayout(): void {
    if (this.shown) unsettle(this);
  }

  override arrange(): void {
    const { shown, width, height } = this;
    if (!shown) return;
    const { fit } = this.drawing;
    if (fit === 'stretch') {
      shown.lay(0, 0, width, height);
      return;
    }
    const ownWidth = shown.naturalWidth();
    const ownHeight = shown.naturalHeight(ownWidth);
    const sized = width && height && ownWidth && ownHeight;
    const scale = sized && fit !== 'none' ? fitting(fit, width / ownWidth, height / ownHeight) : 1;
    const left = sized ? (width - ownWidth * scale) / 2 : 0;
    const top = sized ? (height - ownHeight * scale) / 2 : 0;
    shown.lay(left, top, ownWidth, ownHeight, scale);
  }

  protected override sizeChanged(): void {
    this.drawing.resize(this.width, this.height);
    this.relayout();
  }

  private suits(): boolean {
    const { imgUrl, __zqhd } = this.getJsonData<LoaderData>() ?? {};
    return !!imgUrl || __zqhd !== (services.highDefinition() ? 0 : 1);
  }

  private showItem(address: string): void {
    const item = itemAt(address);
    if (item?.data.kind === 'picture') {
      this.draw(look.picture(item.data.picture));
      return;
    }
    this.draw(undefined);
    if (item) this.shown = createItem(item);
    else this.needPackage(address);
    if (!this.shown) return;
    this.addChild(this.shown);
    if (this.component) services.live(this.component);
    this.contentChanged();
  }

  private needPackage(address: string): void {
    const name = this.packageOf(address);
    if (name === undefined) return;
    if (packageNamed(name)) complain(`No package has ${address}, which ${this.describe} shows`);
    else if (name.includes('__zqhd') && !services.highDefinition()) this.url = '';
    else services.needPackage(name, address, this);
  }

  /** An address in id form is looked up once, since the search may be in vain. */
  private packageOf(address: string): string | undefined {
    if (address.includes('/', address.indexOf('//') + 2)) return services.packageOf(address);
    if (this.askedById) return undefined;
    const name = services.packageOf(this.getJsonData<LoaderData>()?.gLoaderResUrl || address);
    this.askedById = name !== undefined;
    return name;
  }

  private showPicture(address: string): void {
    const texture = look.find(nameOf(address)) ?? loader.texture(address);
    this.draw(texture ?? sketchOf(address));
    if (!texture) void this.loadPicture(address);
  }

  private async loadPicture(address: string): Promise<void> {
    await loader.load(address, 'image');
    if (!this.destroyed && this._url === address) this.draw(loader.texture(address) ?? sketchOf(address));
  }

  private draw(texture: Drawing['texture']): void {
    const former = this.drawing.texture;
    this.drawing.show(texture);
    if (texture?.width !== former?.width || texture?.height !== former?.height) this.contentChanged();
  }
}

/** What stands in for a large picture until it has come, once the atlas of these is there. */
const sketchOf = (address: string): Drawing['texture'] =>
  loader.texture(`${services.resourcePath()}sketches/${nameOf(address)}.png`);

/** Tables name the pictures of atlases like files: "res/public/icons/gold.png". */
function nameOf(address: string): string {
  const folder = services.resourcePath();
  return address.startsWith(folder) ? address.slice(folder.length).replace(/\.\w+$/, '') : address;
}
