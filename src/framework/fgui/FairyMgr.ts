import type { Component, ViewAt } from '../../uikit';
import { BaseImpl } from '../base/BaseImpl';

/** Knows every UI package, loads it when something first needs it, and keeps the pool of views. */
export class FairyMgr extends BaseImpl {
  static override readonly __cname: string = 'FairyMgr';

  private static only: FairyMgr | undefined;
  static get instance(): FairyMgr {
    return (FairyMgr.only ??= new FairyMgr());
  }

  /** A pooled component of the address, else a new one, its package loaded first when needed. */
  getOrCreateCom<A extends string>(_address: A): Promise<ViewAt<A> | undefined> {
    throw new Error('not built yet');
  }

  /** The same at once; nothing while the package isn't loaded. */
  getOrCreateCom2<A extends string>(_address: A): ViewAt<A> | undefined {
    throw new Error('not built yet');
  }

  /** Gives a component back to the pool of its address. */
  returnToPool2(_component: Component): void {
    throw new Error('not built yet');
  }

  clearTextureResByUrl(_address: string, _forced = false): void {
    throw new Error('not built yet');
  }
}
