import { reportFault } from '../../../engine';
import { BaseImpl } from '../../../framework/base/BaseImpl';
import { Game } from '../../Game';
import type { RedDotType } from './RedDotType';

/** A badge: tells how much waits behind a button or a tab. Views ask it when they draw, and its event tells them to do so again. */
export abstract class RedDotBase extends BaseImpl {
  static override readonly __cname: string = 'RedDotBase';

  private told = 0;
  private hasFailed = false;

  /** Asked about once a second and by every view that shows the badge, so it must be cheap. */
  protected abstract count(): number;

  /** The caches hold the role's state. */
  onEnterGame(): void {}

  onExitGame(): void {}

  /** The caches are up to date again: what comes by other ways may have been missed. */
  onReconnectEnd(): void {}

  getNumber(): number {
    try {
      return this.count();
    } catch (error) {
      // It would fail again and again, and with it the badges that add it up
      if (!this.hasFailed) reportFault(error);
      this.hasFailed = true;
      return 0;
    }
  }

  getIsActive(): boolean {
    return this.getNumber() > 0;
  }

  /** Whether its views have to draw it anew since this was asked last. */
  updateChanged(): boolean {
    const number = this.getNumber();
    if (number === this.told) return false;
    this.told = number;
    return true;
  }
}

/** One that a rule counts anew each time. */
export class RDCounted extends RedDotBase {
  static override readonly __cname: string = 'RDCounted';

  constructor(protected override readonly count: () => number) {
    super();
  }
}

/** The sum of others, as a rule lets it count. */
export class RDAllBase extends RedDotBase {
  static override readonly __cname: string = 'RDAllBase';

  /** What each child had when this was asked last: one may belong to several sums. */
  private readonly toldOf = new Map<RedDotBase, number>();
  private found: readonly RedDotBase[] | undefined;

  constructor(
    private readonly types: readonly RedDotType[],
    private readonly rule: (sum: number) => number,
  ) {
    super();
  }

  private get children(): readonly RedDotBase[] {
    return (this.found ??= this.types.map((type) => Game.ModelMgr.ModelRedDot.getRD(type)));
  }

  protected count(): number {
    return this.rule(this.children.reduce((sum, child) => sum + child.getNumber(), 0));
  }

  /** Ends with the first child that has changed: the next one tells of itself when this is asked again. */
  override updateChanged(): boolean {
    return this.children.some((child) => {
      const number = child.getNumber();
      if (number === (this.toldOf.get(child) ?? 0)) return false;
      this.toldOf.set(child, number);
      return true;
    });
  }
}

/** Views tell it what waits: it begins anew at each entering. */
export class RDToldByViews extends RedDotBase {
  static override readonly __cname: string = 'RDToldByViews';

  private number = 0;

  constructor(private readonly atEntry: number) {
    super();
  }

  override onEnterGame(): void {
    this.number = this.atEntry;
  }

  protected count(): number {
    return this.number;
  }

  setNumber(number: number): void {
    this.number = number;
  }

  clearRDnumber(): void {
    this.number = 0;
  }
}
