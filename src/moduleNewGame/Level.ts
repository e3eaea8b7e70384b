import { Composite, Engine, Events } from 'matter-js';
import type { Body, IEventCollision } from 'matter-js';
import { clock } from '../engine';
import { Game } from '../script/Game';
import { EventCenterEventType } from '../script/controller/EventCenter';
import type { Component } from '../uikit';
import { kindOf } from './pieces/kinds';
import type { Piece } from './pieces/Piece';

/** Milliseconds. All devices take the same steps, so that a level goes on each as it was designed. */
const STEP = 1000 / 60;
/** A longer frame counts as one of so many milliseconds: after a pause nothing jumps. */
const LONGEST_FRAME = 60;

/** Has the pieces of a level's view fall, walk and touch each other, until it is disposed. */
export class Level {
  private readonly engine = Engine.create();
  private readonly pieces: readonly Piece[];
  private readonly byBody = new Map<Body, Piece>();
  private readonly ticking = new Set<Piece>();
  /** Milliseconds that have passed since the last step. */
  private rest = 0;

  constructor(readonly com: Component) {
    this.pieces = com.children.flatMap((child) => {
      const Kind = kindOf(child.name);
      return Kind ? [new Kind(child as Component, this)] : [];
    });
    Events.on(this.engine, 'collisionStart', this.touch);
    clock.frameLoop(1, this, this.advance);
  }

  // ---- For its pieces ----

  add(piece: Piece): void {
    this.byBody.set(piece.body, piece);
    Composite.add(this.engine.world, piece.body);
  }

  remove(piece: Piece): void {
    if (this.byBody.delete(piece.body)) Composite.remove(this.engine.world, piece.body);
    this.untick(piece);
  }

  /** Runs the piece's `tick` before each step. */
  tick(piece: Piece): void {
    this.ticking.add(piece);
  }

  untick(piece: Piece): void {
    this.ticking.delete(piece);
  }

  /** Begins whatever waits for an event. */
  open(event: number | string | undefined): void {
    if (event) Game.dispatchEvent(EventCenterEventType.newGameOpenEvent, event);
  }

  // ---- Time ----

  private advance(): void {
    this.rest += Math.min(clock.delta, LONGEST_FRAME);
    for (; this.rest >= STEP; this.rest -= STEP) {
      for (const piece of this.ticking) piece.tick();
      Engine.update(this.engine, STEP);
    }
    for (const piece of this.byBody.values()) piece.follow();
  }

  private readonly touch = ({ pairs }: IEventCollision<Engine>): void => {
    for (const { bodyA, bodyB } of pairs) {
      // One of them may have left with the pair before
      const [a, b] = [this.byBody.get(bodyA), this.byBody.get(bodyB)];
      if (!a || !b) continue;
      a.meet(b);
      b.meet(a);
    }
  };

  dispose(): void {
    clock.clearAll(this);
    for (const piece of this.pieces) piece.dispose();
    this.ticking.clear();
    this.byBody.clear();
    Engine.clear(this.engine);
  }
}
