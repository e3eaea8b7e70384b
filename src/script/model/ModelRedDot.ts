import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { settled } from '../../framework/base/result';
import { BADGES } from '../controller/redDot/catalogue';
import type { RedDotBase } from '../controller/redDot/RedDotBase';
import { RedDotType } from '../controller/redDot/RedDotType';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';

type Badges = typeof BADGES;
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

  private readonly badges = new Map<RedDotType, RedDotBase>();
  /** Which part is counted next. */
  private part = 0;

  constructor() {
    super();
    for (const [name, make] of Object.entries(BADGES)) this.badges.set(RedDotType[name as keyof Badges], make());
  }

  getRD<T extends RedDotType>(type: T): NodeOf<T> {
    return this.badges.get(type) as NodeOf<T>;
  }

  onEnterGame(): void {
    // Some wait for the server, which must hold up nobody
    for (const badge of this.badges.values()) void settled(() => badge.onEnterGame());
    clock.loop(PERIOD, this, this.timeUpdate);
  }

  async onExitGame(): Promise<void> {
    clock.clear(this, this.timeUpdate);
    for (const badge of this.badges.values()) await settled(() => badge.onExitGame());
  }

  private timeUpdate(): void {
    if (!Game.ModelMgr.ModelServer.isHaveServerInfo()) return;
    const size = Math.floor(this.badges.size / PARTS);
    const start = size * this.part;
    const isLast = this.part === PARTS - 1;
    const counted = [...this.badges].slice(start, isLast ? undefined : start + size);
    this.part = isLast ? 0 : this.part + 1;
    const changed = counted.filter(([, badge]) => badge.updateChanged());
    for (const [type] of changed) Game.CtrlMgr.CtrlRedDot.eventProxy.dispatchEvent(type);
  }
}

export const model = ModelRedDot;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelRedDot: ModelRedDot;
  }
}
