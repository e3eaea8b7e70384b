import { BaseImpl } from '../../framework/base/BaseImpl';
import { only } from '../../framework/base/only';
import { registerClass } from '../../uikit';
import type { Component, ViewClasses } from '../../uikit';

/** Classes by the addresses of the components that are built as them. */
export type Classes = { readonly [A in keyof ViewClasses]?: new () => ViewClasses[A] & Component };

/** By file. Those that help others have none. */
const classes = import.meta.glob<Classes | undefined>(['./**/*.ts', '!./**/*.test.ts'], { eager: true, import: 'classes' });

/** Gives components of the packages the classes that the files of this folder have for them. */
export class ViewMgr extends BaseImpl {
  static override readonly __cname: string = 'ViewMgr';

  static get instance(): ViewMgr {
    return only(ViewMgr);
  }

  /** What was built before stays as it is. */
  initViewExtension(): void {
    for (const each of Object.values(classes))
      for (const [address, type] of Object.entries(each ?? {})) registerClass(address, type);
  }
}
