import { loader } from '../../engine';
import type { LoadKind } from '../../engine';
import { addPackage, createItem } from '../../uikit';
import type { Package, UIObject } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';
import { TSet } from '../collection/TSet';
import { LoadUtil } from '../utils/LoadUtil';
import { timed } from '../utils/timed';

declare module '../../uikit/UIObject' {
  interface UIObject {
    /** The package among whose live objects it is. */
    _UIPackageProxy?: UIPackageProxy;
  }
}

enum UIPackageState {
  unload,
  preloading,
  /** Its files are in the loader's cache, but the kit doesn't know it yet. */
  preloaded,
  /** Its components can be made. */
  loaded,
}

interface PackageFile {
  readonly address: string;
  readonly kind: LoadKind;
}

export const MAIN_FOLDER = 'res/ui/';

/** One UI package: loads its files when it is first needed, and knows what of it is in use. */
export class UIPackageProxy extends BaseImpl {
  static override readonly __cname: string = 'UIPackageProxy';

  packageName = '';
  state = UIPackageState.unload;

  private folder = MAIN_FOLDER;
  private url: readonly PackageFile[] = [];
  private descFileUrl = '';
  private loading: Promise<void> | undefined;
  private pack: Package | undefined;
  private readonly live = new TSet<UIObject>();

  init(name: string, images: readonly string[], folder = MAIN_FOLDER): this {
    this.packageName = name;
    this.folder = folder;
    this.url = images.map((file) => ({ address: folder + file, kind: 'image' }));
    this.descFileUrl = `${folder}${name}.txt`;
    return this;
  }

  /** From a line of the manifest: the name, then the files. */
  initByData(line: string, folder = MAIN_FOLDER): this {
    const [name = '', ...files] = line.split(' ');
    this.init(
      name,
      files.filter((file) => !file.endsWith('.txt')),
      folder,
    );
    const description = files.find((file) => file.endsWith('.txt'));
    this.descFileUrl = description ? folder + description : '';
    return this;
  }

  getTlImgUrl(): readonly PackageFile[] {
    return this.url;
  }

  getDescFileUrl(): string {
    return this.descFileUrl;
  }

  // ---- Loading ----

  /** Loads its files, however long that takes. All who ask meanwhile wait for the same load. */
  preload(): Promise<void> | undefined {
    if (this.state === UIPackageState.unload) {
      this.state = UIPackageState.preloading;
      this.loading = this.load();
    }
    return this.loading;
  }

  /** The kit's package, added to the kit now if its files are there. */
  get(): Package | undefined {
    if (this.state === UIPackageState.preloaded) this.add();
    return this.state === UIPackageState.loaded ? this.pack : undefined;
  }

  private async load(): Promise<void> {
    await timed(`ui_load: ${this.packageName}`, async () => {
      await Promise.all(
        this.url.map(({ address, kind }) => LoadUtil.untilLoaded(address, kind, () => this.warn(`ui preload_:${address}`))),
      );
      const description = this.descFileUrl;
      if (!description || LoadUtil.isLoadedByUrl(description)) return;
      this.log(`desc null: ${description}`);
      await LoadUtil.untilLoaded(description, 'bytes');
    });
    this.state = UIPackageState.preloaded;
    this.loading = undefined;
  }

  private add(): void {
    this.pack = addPackage(this.folder + this.packageName);
    // A description that is broken is fetched anew by the next who asks
    this.state = this.pack ? UIPackageState.loaded : UIPackageState.unload;
    LoadUtil.clearRes(this.descFileUrl);
  }

  // ---- What is made of it ----

  /** Nothing while the package isn't there. */
  createObject2(name: string): UIObject | undefined {
    const item = this.get()?.getItemByName(name);
    const object = item && createItem(item);
    if (object) this.setGObject(object);
    return object;
  }

  async createObject(name: string): Promise<UIObject | undefined> {
    if (!this.get()) await this.preload();
    return this.createObject2(name);
  }

  /** Its textures are kept while the object is on the stage. */
  setGObject(object: UIObject): void {
    this.live.add(object);
    object._UIPackageProxy = this;
  }

  removeGOject(object: UIObject): void {
    this.live.remove(object);
    object._UIPackageProxy = undefined;
  }

  // ---- Textures ----

  isHaveUseTexture(): boolean {
    return this.url.some(({ address }) => loader.isUsed(address));
  }

  /**
   * Frees the textures while nothing made of the package is on the stage; they come back when they are next drawn. Forced,
   * the files go too, and the package is loaded again when it is next needed.
   */
  clearTextureRes(forced = false): void {
    if (this.state !== UIPackageState.loaded) return;
    for (const object of this.live.values) if (object.destroyed) this.removeGOject(object);
    if (!this.live.values.some((object) => object.onStage)) this.clearTextureResNow(forced);
  }

  clearTextureResNow(forced = false): void {
    for (const { address } of this.url)
      if (forced) LoadUtil.clearRes(address);
      else loader.free(address);
    if (forced) this.clearPackage();
    this.log(`清理ui资源: ${this.packageName || 'null'} ${forced}`);
  }

  clearPackage(): void {
    this.state = UIPackageState.unload;
  }
}
