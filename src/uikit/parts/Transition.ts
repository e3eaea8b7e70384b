import type { Component } from '../Component';
import type { MoveData } from '../format';

/** Moves children of its component over time. */
export class Transition {
  constructor(
    readonly owner: Component,
    readonly name: string,
    readonly moves: readonly MoveData[],
  ) {}

  /** Milliseconds from the first step to the last one's end. */
  get length(): number {
    throw new Error('not built yet');
  }

  get playing(): boolean {
    throw new Error('not built yet');
  }

  /** `times` -1 plays for ever. Times are milliseconds. */
  play(_done?: () => void, _times = 1, _delay = 0, _from = 0, _to = Infinity): void {
    throw new Error('not built yet');
  }

  /** Runs no completion. */
  stop(): void {
    throw new Error('not built yet');
  }
}
