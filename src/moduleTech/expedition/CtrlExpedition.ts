import { only } from '../../framework/base/only';
import { CtrlImpl } from '../../script/controller/CtrlImpl';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlExpedition: CtrlExpedition;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** Opens all screens of the expedition. */
export class CtrlExpedition extends CtrlImpl {
  static override readonly __cname: string = 'CtrlExpedition';

  static get instance(): CtrlExpedition {
    return only(CtrlExpedition);
  }

  constructor() {
    super(openers);
  }
}
