import { only } from '../../framework/base/only';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { ForgeJob } from './ForgeJob';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlHeroEquip: CtrlHeroEquip;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** The forge: what it makes for heroes to wear, and how that becomes better. */
export class CtrlHeroEquip extends CtrlImpl {
  static override readonly __cname: string = 'CtrlHeroEquip';

  static get instance(): CtrlHeroEquip {
    return only(CtrlHeroEquip);
  }

  readonly job = new ForgeJob();
  /** Whether the hammer is seen before the player learns how enhancing has ended. */
  isShowPlay = true;

  constructor() {
    super(openers);
  }
}
