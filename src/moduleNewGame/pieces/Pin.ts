import { Body } from 'matter-js';
import { Game } from '../../script/Game';
import type { Component } from '../../uikit';
import type { Level } from '../Level';
import { Piece } from './Piece';

/** Pixels a step. */
const SPEED = 10;
/** Pixels of its length that stay behind. */
const REST = 40;

const WAYS = { l: [-1, 0], r: [1, 0], u: [0, -1], d: [0, 1] } as const;

/** Holds something back until the player draws it. */
export class Pin extends Piece {
  private left = 0;

  constructor(com: Component, level: Level) {
    super(com, level);
    const { width, height } = this.box;
    this.left = (this.data.switchType ? height : width) - REST;
    com.setClick(this, this.pull);
  }

  private pull(): void {
    this.com.removeClick(this, this.pull);
    this.level.tick(this);
    Game.CtrlMgr.CtrlMusic.playSound('dianji_tie');
  }

  override tick(): void {
    if (this.left <= 0) return this.finish();
    const [x, y] = WAYS[this.data.direction!];
    const step = Math.min(SPEED, this.left);
    this.left -= step;
    Body.translate(this.body, { x: x * step, y: y * step });
  }

  private finish(): void {
    this.level.untick(this);
    if (this.data.remove) this.vanish();
    this.level.open(this.data.openEvent);
  }
}
