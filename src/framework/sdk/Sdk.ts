import { BaseImpl } from '../base/BaseImpl';
import type { SdkBase } from './SdkBase';

/** Holds the adapter of the platform that the client runs on. */
export class Sdk extends BaseImpl {
  static override readonly __cname: string = 'Sdk';

  protected adapter!: SdkBase;

  constructor() {
    super();
    this.init();
  }

  get sdk(): SdkBase {
    return this.adapter;
  }

  /** Chooses the adapter. The subclass has no fields of its own yet. */
  init(): void {}
}
