import { only } from '../../framework/base/only';
import { CtrlImpl } from '../../script/controller/CtrlImpl';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlTech: CtrlTech;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** Opens all screens about research and the parts of soldiers. */
export class CtrlTech extends CtrlImpl {
  static override readonly __cname: string = 'CtrlTech';

  static get instance(): CtrlTech {
    return only(CtrlTech);
  }

  constructor() {
    super(openers);
  }
}
