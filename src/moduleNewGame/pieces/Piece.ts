import { Bodies, Body } from 'matter-js';
import { Game } from '../../script/Game';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import type { Component } from '../../uikit';
import type { Level } from '../Level';
import type { PieceData } from './PieceData';

declare module '../../script/controller/EventCenter' {
  interface Payloads {
    [EventCenterEventType.newGameOpenEvent]: [event: number | string];
  }
}

interface Box {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

const DEGREE = Math.PI / 180;

/** A thing in a level: a view, and the body by which it stands, falls and touches others. */
export abstract class Piece {
  readonly buff: string | undefined;
  destroyed = false;

  protected readonly data: PieceData;
  readonly body: Body;
  /** Where the body was when the view last followed it. */
  private shown: { x: number; y: number };
  /** Stays out of the level until its event. */
  private waits = false;

  constructor(
    readonly com: Component,
    protected readonly level: Level,
  ) {
    this.data = com.getJsonData<PieceData>() ?? {};
    this.buff = this.data.buff;
    this.body = this.makeBody();
    Body.rotate(this.body, com.rotation * DEGREE);
    this.shown = this.place();
    this.setUp();
    Game.addListener(EventCenterEventType.newGameOpenEvent, this, this.onOpenEvent);
  }

  private setUp(): void {
    const { data, body } = this;
    const falls = data.static !== undefined;
    this.waits = !falls && data.isStatic !== undefined && !data.isStatic;
    if (!falls && !this.waits) Body.setStatic(body, true);
    if (data.density) Body.setDensity(body, data.density);
    body.frictionAir = data.frictionAir ?? body.frictionAir;
    body.friction = data.friction ?? body.friction;
    if (!this.waits) this.level.add(this);
  }

  // ---- Its shape ----

  protected makeBody(): Body {
    const { x, y, width, height } = this.box;
    return Bodies.rectangle(x, y, width, height);
  }

  /** What others can touch of it: its child "rect", or all of it. Its place is that of the middle. */
  protected get box(): Box {
    const { com } = this;
    const { x, y, width, height } = com;
    const rect = com.getChild('rect');
    if (!rect) return { x, y, width: width * Math.abs(com.scaleX), height: height * Math.abs(com.scaleY) };
    return { x: x - width / 2 + rect.x, y: y - height / 2 + rect.y, width: rect.width, height: rect.height };
  }

  // ---- Its life ----

  /** Runs before each step of the level, once `level.tick` has been asked to. */
  tick(): void {}

  /** Its event has come. */
  protected start(): void {}

  /** It touches another one, or is touched. */
  meet(_other: Piece): void {}

  private onOpenEvent(event: number | string): void {
    if (String(event) !== String(this.data.listenEvent)) return;
    if (this.waits) this.level.add(this);
    this.waits = false;
    this.start();
  }

  /** The engine moves its own one. */
  private place(): { x: number; y: number } {
    const { x, y } = this.body.position;
    return { x, y };
  }

  /** The view moves by as much as the body has, since their middles may differ. */
  follow(): void {
    const { com, shown } = this;
    const { position, angle } = this.body;
    if (position.x !== shown.x) com.x += position.x - shown.x;
    if (position.y !== shown.y) com.y += position.y - shown.y;
    this.shown = this.place();
    com.rotation = angle / DEGREE;
  }

  /** By a move of its view, if that has one. */
  protected play(move: string): void {
    this.com.getTransition(move)?.play();
  }

  /** Leaves the level for good. */
  protected vanish(sound?: string): void {
    this.level.remove(this);
    this.play('gone');
    if (sound) Game.CtrlMgr.CtrlMusic.playSound(sound);
  }

  dispose(): void {
    this.destroyed = true;
    Game.removeCallerListener(this);
  }
}
