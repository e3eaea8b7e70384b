import type { Container } from 'pixi.js';
import type { BaseImpl } from '../../src/framework/base/BaseImpl';
import { clock, loader, runningTweens, stage } from '../../src/engine';
import { isOnly } from '../../src/framework/base/only';
import { boot } from '../../src/framework/boot';
import * as own from '../../src/framework/event/listening';
import { dragAgent } from '../../src/uikit';

/** Whoever listens to events of the framework and the game. The running game on a page has a module of its own. */
export const hearers = (): readonly object[] =>
  ((boot.myrequireObj?.modules['framework/event/listening']?.exports ?? own) as typeof own).listening();

/** Tests listen by these. */
const PLAIN: readonly unknown[] = [Object, Array, Function];

/** Who still hears of events though no screen is open, neither was `there` before nor lasts as long as the client. */
export const lateHearers = (there: ReadonlySet<object>): string[] =>
  hearers()
    .filter((each) => !there.has(each) && !PLAIN.includes(each.constructor) && !isOnly(each))
    .map((each) => (each as Partial<BaseImpl>).className ?? each.constructor.name);

/** What views have put into the world outside them. Once they are gone, it must be as before. */
export const leftovers = () => ({
  /** On the stage; empty layers may stay for a later use. */
  displayObjects: stage.root.children.reduce((sum, layer) => sum + countInside(layer), 0),
  timers: clock.timerCount,
  moving: clock.tickingCount,
  tweens: runningTweens(),
  listeners: stage.listenerCount + dragAgent.listenerCount,
  hearers: hearers().length,
});

/** What must not grow either when the same comes and goes again. */
export const holdings = () => ({ ...leftovers(), textures: loader.textureSizes().length });

export const countInside = (node: Container): number => node.children.reduce((sum, child) => sum + 1 + countInside(child), 0);
