import type { Container } from 'pixi.js';
import { clock, loader, runningTweens, stage } from '../../src/engine';
import { dragAgent } from '../../src/uikit';

/** What views have put into the world outside them. Once they are gone, it must be as before. */
export const leftovers = () => ({
  /** On the stage; empty layers may stay for a later use. */
  displayObjects: stage.root.children.reduce((sum, layer) => sum + countInside(layer), 0),
  timers: clock.timerCount,
  moving: clock.tickingCount,
  tweens: runningTweens(),
  listeners: stage.listenerCount + dragAgent.listenerCount,
});

/** What must not grow either when the same comes and goes again. */
export const holdings = () => ({ ...leftovers(), textures: loader.textureSizes().length });

export const countInside = (node: Container): number => node.children.reduce((sum, child) => sum + 1 + countInside(child), 0);
