import { BaseImpl } from '../base/BaseImpl';
import { only } from '../base/only';
import { EventProxy } from './EventProxy';

export enum FWEventCenterEventType {
  showTips,
  /** The test mode was switched. */
  testMode,
  /** A file that the game can't do without is on the server no more. */
  fileGone,
}

interface FWEvents {
  [FWEventCenterEventType.showTips]: [text: string];
  [FWEventCenterEventType.testMode]: [];
  [FWEventCenterEventType.fileGone]: [address: string];
}

/** The framework's own events; those of the game have a source of theirs. */
export class FWEventCenter extends BaseImpl {
  static override readonly __cname: string = 'FWEventCenter';

  static get instance(): FWEventCenter {
    return only(FWEventCenter);
  }

  readonly eventProxy = new EventProxy<FWEvents>();

  override destroy(): void {
    this.eventProxy.destroy();
    super.destroy();
  }
}
