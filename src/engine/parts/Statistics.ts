/*
 * Shows a panel on the stage whose text is rewritten once a second from counters that the clock,
 * the stage, the tweens and the loader keep. Showing it creates the panel and starts the timer;
 * hiding it stops the timer and destroys the panel. A separate listing of the pictures in memory
 * works without the panel.
 */
import type { Container } from 'pixi.js';
import { clock } from '../Clock';
import { loader } from '../load/ResourceLoader';
import { Sprite } from '../stage/Sprite';
import { stage } from '../stage/Stage';
import { runningTweens } from '../tween';
import { Caption } from './Caption';

/** Over everything, the loading screen too. */
const ORDER = 1e9;
const MEGABYTE = 1 << 20;
const EVERY = 1000;

/** A panel with numbers for developers. */
class Statistics {
  /**
   * Undefined while hidden. `since` and `frames` are the time and the frame number at the last
   * update, from which the next one measures.
   */
  private panel: { sprite: Sprite; lines: Caption; since: number; frames: number } | undefined;

  /**
   * When the panel is there already, this only moves it, so a second call starts no second timer.
   */
  show(x = 0, y = 0): void {
    if (!this.panel) {
      const sprite = new Sprite();
      const lines = new Caption('', { size: 18, color: '#8dff9a' });
      lines.position.set(8, 6);
      sprite.graphics.rect(0, 0, 210, 144).fill('#000000a6');
      sprite.addChild(lines);
      this.panel = { sprite, lines, since: performance.now(), frames: clock.frame };
      stage.addLayer(sprite, ORDER);
      clock.loop(EVERY, this, this.update);
      this.update();
    }
    this.panel.sprite.position.set(x, y);
  }

  hide(): void {
    clock.clear(this, this.update);
    this.panel?.sprite.destroy({ children: true });
    this.panel = undefined;
  }

  /** A line for each picture in memory, the largest first. */
  resources(): string {
    // 1572864 bytes become "1.50 MB".
    const lines = loader.textureSizes().map(({ address, bytes }) => `${(bytes / MEGABYTE).toFixed(2)} MB ${address}`);
    return [`${lines.length} pictures, ${(loader.textureBytes / MEGABYTE).toFixed(1)} MB`, ...lines].join('\n');
  }

  private update(): void {
    const { panel } = this;
    if (!panel) return;
    const now = performance.now();
    // Frames since the last update over the time that really passed, as the timer may be late: 30
    // frames in 1500 ms are 20 a second.
    const rate = ((clock.frame - panel.frames) * 1000) / (now - panel.since);
    const { update, draw } = stage.busy;
    panel.lines.text = [
      `${rate.toFixed(0)} frames a second`,
      `${update.toFixed(1)} + ${draw.toFixed(1)} ms a frame`,
      `${countNodes(stage.root)} nodes`,
      `${clock.timerCount} timers`,
      `${runningTweens()} tweens`,
      `${(loader.textureBytes / MEGABYTE).toFixed(0)} MB of pictures`,
    ].join('\n');
    panel.since = now;
    panel.frames = clock.frame;
  }
}

/**
 * Counts the node itself too: one with two childless children gives 3.
 */
function countNodes(node: Container): number {
  let count = 1;
  for (const child of node.children) count += countNodes(child);
  return count;
}

export const statistics = new Statistics();
