import type { Component } from './Component';
import type { ItemData, PackageData } from './format';

/** An item of an added package: a component, picture, frame clip or bitmap font. */
export interface PackageItem<D extends ItemData = ItemData> {
  readonly package: Package;
  readonly name: string;
  /** "ui://" + package name + "/" + item name. */
  readonly address: string;
  readonly data: D;
}

/** A package whose components can be made. */
export class Package {
  constructor(
    /** Base path + package name: the loader's cache holds its description under the key + ".txt". */
    readonly key: string,
    readonly data: PackageData,
  ) {}

  get id(): string {
    return this.data.id;
  }

  get name(): string {
    return this.data.name;
  }

  /** Fully built, of its registered class; nothing when the package has no such component. */
  createObject(_name: string): Component | undefined {
    throw new Error('not built yet');
  }
}
