import { Body } from 'matter-js';
import type { Component } from '../../uikit';
import type { Level } from '../Level';
import { Piece } from './Piece';

/** Pixels a step. */
const SPEED = 1;

/** Goes up and down between two heights. */
export class Lift extends Piece {
  private rises = this.data.direction === 'u';
  private waiting = !!this.data.wait;

  constructor(com: Component, level: Level) {
    super(com, level);
    level.tick(this);
  }

  protected override start(): void {
    this.waiting = false;
  }

  override tick(): void {
    if (this.waiting) return;
    const { up = 0, down = 0 } = this.data;
    const { y } = this.body.position;
    if (this.rises ? y <= up : y >= down) this.rises = !this.rises;
    Body.translate(this.body, { x: 0, y: this.rises ? -SPEED : SPEED });
  }
}
