import { daily } from '../daily';
import { settingOf } from '../settings';
import type { Store } from '../Store';
import { findBuilding, infoOf, setInfo } from './buildings';
import { goldAMinute, goldOf } from './work';

// Players can have some of their gold ahead of time: they shake the money tree

const DWELLING = 110_002;
/** A day. */
export const SHAKES = 10;
/** Minutes of the dwellings' work that they bring. */
const MINUTES = 30;

export const limits = { shakeLimit: SHAKES, freeTimesLimit: settingOf('moneyTreeFreeTimes') };

export const shaken = daily(() => ({ hasShakedTimes: 0, hasFreeShakedTimes: 0 }));

/** What the dwellings at work pay, and which share that is of what they could. */
export function taxes(store: Store): { readonly gold: number; readonly percentRate: number } {
  const { level = 1 } = store.get('CmdPlayer') ?? {};
  const gold = goldAMinute(store);
  const most = settingOf('validHouseBuild') * goldOf(store, { refId: DWELLING, level });
  return { gold: gold * MINUTES, percentRate: Math.min(100, Math.floor((100 * gold) / most) || 0) };
}

/** Tells whether some are free today, by the badge and by the tree. */
export function noteFreeTaxes(store: Store): void {
  const hasFreeTimes = shaken(store).hasFreeShakedTimes < limits.freeTimesLimit;
  if (store.get('CmdBaseMoneyTree')?.hasFreeTimes !== hasFreeTimes) store.put('CmdBaseMoneyTree', { hasFreeTimes });
  const tree = findBuilding(store, 'yaoqianshu');
  if (tree && infoOf(store, tree, 'yaoqianshu').hasFreeTimes !== hasFreeTimes)
    setInfo(store, tree, 'yaoqianshu', { hasFreeTimes });
}
