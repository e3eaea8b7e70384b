import { Bodies, Body } from 'matter-js';
import { Game } from '../../script/Game';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import type { Component, ViewAt } from '../../uikit';
import type { Level } from '../Level';
import { Boulder } from './rocks';
import { Piece } from './Piece';

declare module '../../script/controller/EventCenter' {
  interface Payloads {
    /** By what the player has lost. */
    [EventCenterEventType.newGameFail]: [by: Danger];
  }
}

/** In the units of the engine, for each step. */
const FORCE = 0.0048;
/** Pixels a step from which on he falls, and walks no further. */
const FALLING = 0.5;

const DANGERS = ['monster', 'trap', 'fire', 'water', 'rock'] as const;
export type Danger = (typeof DANGERS)[number];

/** The soldier who looks for the treasure. He walks by himself, and turns only at some walls. */
export class Role extends Piece {
  private toLeft = this.data.direction === 'l';
  private walks = !!this.data.startRun;
  private hasEnded = false;
  private lastY = this.body.position.y;

  constructor(com: Component, level: Level) {
    super(com, level);
    this.face();
    this.view.tmc('状态').selectedPage = '站立';
  }

  private get view() {
    return this.com as ViewAt<'ui://newGame/士兵'>;
  }

  protected override makeBody(): Body {
    const { x, y, height } = this.box;
    return Bodies.circle(x, y, height / 2);
  }

  protected override start(): void {
    this.view.tmc('状态').selectedPage = '跑';
    if (this.walks) this.level.tick(this);
  }

  private face(): void {
    for (const name of ['role_wait', 'role_run'] as const) {
      const figure = this.view.tm(name);
      figure.scaleX = this.toLeft ? -figure.scaleY : figure.scaleY;
    }
  }

  override tick(): void {
    const { body } = this;
    const { x, y } = body.position;
    Body.setAngle(body, 0);
    if (y - this.lastY < FALLING) Body.applyForce(body, { x, y }, { x: this.toLeft ? -FORCE : FORCE, y: 0 });
    this.lastY = y;
  }

  override meet(other: Piece): void {
    const { buff } = other;
    if (buff === 'run' && !this.walks) {
      this.walks = true;
      this.level.tick(this);
    } else if (buff === 'rightwall' || buff === 'leftwall') {
      this.toLeft = buff === 'rightwall';
      this.face();
    } else if (buff === 'treasure_chest') this.end();
    else if (buff === 'rock' ? this.isStruckBy(other) : DANGERS.includes(buff as Danger)) this.end(buff as Danger);
  }

  private isStruckBy(rock: Piece): boolean {
    return rock instanceof Boulder && rock.isDeadly && rock.body.position.y < this.body.position.y;
  }

  /** With what he has run into, or with the treasure. */
  private end(danger?: Danger): void {
    if (this.hasEnded) return;
    this.hasEnded = true;
    Body.setStatic(this.body, true);
    this.level.untick(this);
    this.view.tmc('状态').selectedPage = '站立';
    this.play(danger ? 'lost' : 'won');
    if (danger) Game.dispatchEvent(EventCenterEventType.newGameFail, danger);
    else Game.dispatchEvent(EventCenterEventType.newGameWin);
  }
}
