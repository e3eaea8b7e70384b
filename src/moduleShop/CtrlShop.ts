import { only } from '../framework/base/only';
import { CtrlImpl } from '../script/controller/CtrlImpl';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlShop: CtrlShop;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>('./*/openers.ts', { eager: true, import: 'openers' });

/** Opens all that is for sale, for diamonds and for money. */
export class CtrlShop extends CtrlImpl {
  static override readonly __cname: string = 'CtrlShop';

  static get instance(): CtrlShop {
    return only(CtrlShop);
  }

  constructor() {
    super(openers);
  }
}
