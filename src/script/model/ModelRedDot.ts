/*
 * Creates one node for each entry of the catalogue and passes entering, leaving and reconnecting
 * on to all of them. While the player is in the game, a loop counts a third of the nodes at each
 * tick and dispatches an event for those that changed. The part that is due outlives leaving the
 * game, so the next visit goes on where the last one stopped.
 */
import { clock, guarded } from '../../engine';
import { only } from '../../framework/base/only';
import { BADGES } from '../controller/redDot/catalogue';
import type { RedDotBase } from '../controller/redDot/RedDotBase';
import { RedDotType } from '../controller/redDot/RedDotType';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

type Badges = typeof BADGES;
/**
 * Turns a badge's type into the class of its node: names with another type become never and vanish
 * from the union.
 */
type NodeOf<T extends RedDotType> = {
  [N in keyof Badges]: (typeof RedDotType)[N] extends T ? ReturnType<Badges[N]> : never;
}[keyof Badges];

/** A third of all badges is counted at a time, so that no frame has to count them all. */
const PARTS = 3;
/** Milliseconds. */
const PERIOD = 330;

/** Knows all badges, and has them tell when they change. */
export class ModelRedDot extends ModelImpl {
  static override readonly __cname: string = 'ModelRedDot';

  static get instance(): ModelRedDot {
    return only(ModelRedDot);
  }

  /** By their types. */
  private readonly badges: RedDotBase[] = [];
  private readonly order = (Object.keys(BADGES) as (keyof Badges)[]).map((name) => RedDotType[name]);
  /** Which part is counted next. */
  private part = 0;

  constructor() {
    super();
    for (const type of this.order) this.badges[type] = BADGES[RedDotType[type] as keyof Badges]();
  }

  getRD<T extends RedDotType>(type: T): NodeOf<T> {
    return this.badges[type] as NodeOf<T>;
  }

  onEnterGame(): void {
    for (const type of this.order) guarded(this.badges[type]!.onEnterGame, this.badges[type]);
    // Started last, so that the first count finds every badge entered.
    clock.loop(PERIOD, this, this.timeUpdate);
  }

  onExitGame(): void {
    clock.clear(this, this.timeUpdate);
    for (const type of this.order) guarded(this.badges[type]!.onExitGame, this.badges[type]);
  }

  onReconnectEnd(success: boolean): void {
    if (success) for (const type of this.order) guarded(this.badges[type]!.onReconnectEnd, this.badges[type]);
  }

  /** Counts the third that is due. */
  timeUpdate(): void {
    if (!Game.ModelMgr.ModelServer.isHaveServerInfo()) return;
    const size = Math.floor(this.order.length / PARTS);
    const start = size * this.part;
    const isLast = this.part === PARTS - 1;
    // Moved on before the counting, so a throw there can't hold the loop at the same third.
    this.part = isLast ? 0 : this.part + 1;
    // The last part runs to the end, as rounding down may leave some over: 100 badges make 33, 33
    // and 34.
    const changed = this.order.slice(start, isLast ? undefined : start + size).filter((type) => this.getRD(type).updateChanged());
    for (const type of changed) Game.CtrlMgr.CtrlRedDot.eventProxy.dispatchEvent(type);
  }
}

export const model = ModelRedDot;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelRedDot: ModelRedDot;
  }
}
