import { BaseImpl } from '../base/BaseImpl';
import { EventProxy } from './EventProxy';

export enum FWEventCenterEventType {
  showTips,
  /** The test mode was switched. */
  testMode,
}

interface FWEvents {
  [FWEventCenterEventType.showTips]: [text: string];
  [FWEventCenterEventType.testMode]: [];
}

/** The framework's own events; those of the game have a source of theirs. */
export class FWEventCenter extends BaseImpl {
  static override readonly __cname: string = 'FWEventCenter';

  private static only: FWEventCenter | undefined;
  static get instance(): FWEventCenter {
    return (FWEventCenter.only ??= new FWEventCenter());
  }

  readonly eventProxy = new EventProxy<FWEvents>();
}
