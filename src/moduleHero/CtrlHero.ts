import { only } from '../framework/base/only';
import { CtrlImpl } from '../script/controller/CtrlImpl';

declare module '../script/controller/bundles' {
  interface Built {
    CtrlHero: CtrlHero;
  }
}

/** What each theme opens. It exports its functions by this name, and makes their types known here. */
const openers = import.meta.glob<object>(['./openers/*.ts', '!./openers/*.test.ts'], { eager: true, import: 'openers' });

/** Opens all screens about heroes. */
export class CtrlHero extends CtrlImpl {
  static override readonly __cname: string = 'CtrlHero';

  static get instance(): CtrlHero {
    return only(CtrlHero);
  }

  /** The hero whose page was opened last. */
  private heroId = 0;

  constructor() {
    super(openers);
  }

  setPanelHeroId(heroId: number): void {
    this.heroId = heroId;
  }

  getPanelHeroId(): number {
    return this.heroId;
  }
}
