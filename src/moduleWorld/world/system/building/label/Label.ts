import { TimeUtil } from '../../../../../framework/utils/TimeUtil';
import type { WorldItem } from '../../../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../../../script/Game';
import { countdown } from '../../../../../script/utils/countdown';
import { serverNow } from '../../../../../script/utils/serverCalendar';
import type { Component, Text, ViewAddress, ViewAt } from '../../../../../uikit';

/** What is written below a kind of things. `E` is what the server tells of them. */
export interface Label<E = unknown> {
  readonly address: ViewAddress;
  /** A thing of which this answers nothing has no label. */
  about(item: WorldItem): E | undefined;
  /** Also when something has changed. `redraw` is for what changes by itself as time passes. */
  fill(view: Component, about: E, item: WorldItem, redraw: () => void): void;
}

export const label = <A extends ViewAddress, E>(
  address: A,
  about: (item: WorldItem) => E | undefined,
  fill: (view: ViewAt<A>, about: E, item: WorldItem, redraw: () => void) => void,
): Label<E> => ({ address, about, fill: fill as Label<E>['fill'] });

/** Counts down to a second of the server. */
export function countTo(view: Component, time: Text, until: number, redraw: () => void): void {
  const tick = (seconds: number): string => (time.text = TimeUtil.timeSec2HMSStr(seconds));
  countdown(view, { until: () => until, tick, end: until > serverNow() ? redraw : undefined });
}

/** What all things of its kind are called. */
export const kindName = (item: WorldItem): string =>
  Game.RefMgr.RefWorldType.getData(item.getCmdWorldPoint().worldType)?.name ?? '';
