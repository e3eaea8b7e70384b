import { autoDetectRenderer } from 'pixi.js';
import type { Container } from 'pixi.js';

/** What is timed, again and again. */
export type Run = () => void | Promise<void>;

/** A file in `measures` exports one of these as `measure`. Each runs in a page of its own, after engine and kit. */
export interface Measure {
  name: string;
  /** Largest ratio of the two times that is good enough. */
  aim: number;
  /** Prepares the same with our layers ... */
  ours(): Run | Promise<Run>;
  /** ... and with PixiJS alone. Milliseconds in its place are a limit that nearly every run must keep. */
  raw: (() => Run | Promise<Run>) | number;
  /** How many times slower than this machine the processor runs, to stand in for a phone. */
  slowed?: number;
}

/** Draws what is moved, as a frame does, with this many pixels to a design pixel. Only the script's time counts. */
export async function frameOf(container: Container, move: () => void, resolution = 1): Promise<Run> {
  // Everything is drawn although it lies outside; filling pixels is not the script's work
  const renderer = await autoDetectRenderer({ width: 32, height: 32, resolution, preference: 'webgl' });
  document.body.append(renderer.canvas);
  return () => {
    move();
    renderer.render(container);
  };
}
