import { only } from '../../framework/base/only';
import { CtrlImpl } from '../../script/controller/CtrlImpl';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlMail: CtrlMail;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** Reads mails and opens each in the panel of its kind. */
export class CtrlMail extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMail';

  static get instance(): CtrlMail {
    return only(CtrlMail);
  }

  constructor() {
    super(openers);
  }
}
