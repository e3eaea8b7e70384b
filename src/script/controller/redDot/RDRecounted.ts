import { EventType } from '../../../framework/cache/GameCache';
import type { GameCache } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CacheName } from '../../../framework/cache/GameCacheMgr';
import { stopListening } from '../../../framework/event/listening';
import { Game } from '../../Game';
import type { EventCenterEventType } from '../EventCenter';
import { RedDotBase } from './RedDotBase';

/** Walks through tables and rows, so it counts only after a change of the caches that it depends on. */
export class RDRecounted extends RedDotBase {
  static override readonly __cname: string = 'RDRecounted';

  private isOutdated = true;
  private last = 0;

  constructor(
    private readonly caches: readonly CacheName[],
    private readonly recount: () => number,
    /** Tells screens that look at the same things. */
    private readonly event?: TabEvent,
  ) {
    super();
  }

  override onEnterGame(): void {
    this.isOutdated = true;
    for (const name of this.caches) {
      const cache = GameCacheMgr.instance.getCache(name) as unknown as GameCache;
      cache.eventProxy.addListener(EventType.onChange, this, this.outdate);
    }
  }

  override onExitGame(): void {
    stopListening(this);
  }

  private outdate(): void {
    this.isOutdated = true;
    if (this.event !== undefined) Game.dispatchEvent(this.event);
  }

  protected count(): number {
    if (this.isOutdated) {
      this.isOutdated = false;
      this.last = this.recount();
    }
    return this.last;
  }
}

type TabEvent =
  | EventCenterEventType.techFaZhanTabRed
  | EventCenterEventType.techKeZhiTabRed
  | EventCenterEventType.techQianghuaTabRed;
