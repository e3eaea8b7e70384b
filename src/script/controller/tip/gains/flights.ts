import { clock, tween } from '../../../../engine';
import { only } from '../../../../framework/base/only';
import { FW } from '../../../../framework/FW';
import type { Component, ViewAt } from '../../../../uikit';
import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import { iconOf } from './icons';

declare module '../../EventCenter' {
  interface Payloads {
    /** Something won has reached its counter: a key of `RefPlayerPropertyKey`. */
    [EventCenterEventType.hitPropertyAni]: [key: string];
  }
}

/** How many icons fly by default, and when others of their kind have begun to so few milliseconds before. */
const ICONS = 6;
const FEWER_ICONS = 3;
const SOON = 200;
// Milliseconds
const FLIGHT = 1000;
const FIRST = 180;
const NEXT = 90;

/** Those that sound. */
const CLINKING = ['gold', 'diamond'];

type Icon = ViewAt<`ui://common/组件_资源收集_${1 | 2 | 3 | 4 | 5 | 6}`>;
type OnEnd = (icon: Component, key: string) => unknown;
type Point = { readonly x: number; readonly y: number };

class Flights {
  /** When icons of a kind last began, by the engine's clock. */
  readonly begun = new Map<string, number>();
  /** Where the HUD counts what flies there, in the middle of each counter. */
  counters: Readonly<Record<string, Point>> | undefined;
}

export const playResFinish = (icon: Component): void => {
  if (!icon.destroyed) FW.PackageMgr.returnToPool2(icon);
};

export function playFinishShouJiAni(icon: Component, key: string): void {
  playResFinish(icon);
  Game.dispatchEvent(EventCenterEventType.hitPropertyAni, key);
}

/** Icons of what was won fly to its counter: gold, diamonds, experience or power. */
export function showShouJiAni(x: number, y: number, key = 'gold'): void {
  // The map shows no gold
  if (key === 'gold' && Game.onWorld) {
    Game.CtrlMgr.CtrlMusic.playSound('shouqujinbi');
    return;
  }
  const flights = only(Flights);
  const counter = (flights.counters ??= readCounters())?.[key];
  if (counter) showFlyResToPos(x, y, counter.x, counter.y, key, playFinishShouJiAni);
}

/** Icons of a kind fly from one place to another. */
export function showFlyResToPos(
  x: number,
  y: number,
  toX: number,
  toY: number,
  key = 'gold',
  onEnd: OnEnd = playResFinish,
  count = 0,
  layer: Component = FW.GameSceneMgr.topRootFlyRes,
): void {
  const icon = iconOf(key);
  const icons = iconsFor(key, count);
  if (CLINKING.includes(key)) Game.CtrlMgr.CtrlMusic.playSound('shouqujinbi');
  for (let i = 0; i < icons; i++) {
    const flying = FW.PackageMgr.getOrCreateCom2(`ui://common/组件_资源收集_${i + 1}`) as Icon | undefined;
    if (!flying) return;
    flying.tm('n0').icon = icon;
    flying.setXY(x, y);
    flying.toParent(layer);
    flying.getTransition('t0').play();
    tween(flying, { x: toX, y: toY }, FLIGHT, { delay: FIRST + NEXT * i, done: () => onEnd(flying, key) });
  }
}

function iconsFor(key: string, wanted: number): number {
  const count = Math.min(wanted || ICONS, ICONS);
  if (count <= FEWER_ICONS) return count;
  const { begun } = only(Flights);
  const isSoon = clock.now - (begun.get(key) ?? -Infinity) < SOON;
  begun.set(key, clock.now);
  return isSoon ? FEWER_ICONS : count;
}

/** A view has them marked, so that they lie right on every screen. */
function readCounters(): Flights['counters'] {
  const view = FW.PackageMgr.createCom2('ui://common/组件_资源收集效果', false);
  if (!view) return undefined;
  view.toFullCenterParent(FW.GameSceneMgr.topRootFlyRes);
  FW.adjustViewFullPhone(view, FW.SdkConfig.mainUIAdjustLH);
  const placeOf = (marker: Parameters<typeof view.tm>[0]): Point => view.tm(marker).localToGlobal();
  const counters = {
    gold: placeOf('组件_金币位置'),
    diamond: placeOf('组件_钻石位置'),
    exp: placeOf('组件_经验值位置'),
    fightPower: placeOf('组件_战斗力位置'),
  };
  view.dispose();
  return counters;
}
