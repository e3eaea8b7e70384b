import { clock } from '../../engine';
import { only } from '../../framework/base/only';
import { AsyncUtil } from '../../framework/utils/AsyncUtil';
import { RETRY_PAUSE } from '../../framework/utils/retryPause';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { ModelImpl } from './ModelImpl';
import { askNotices } from './notice/askNotices';

// Milliseconds
const CHECK = 2000;
const TRIES = 3;

// Seconds
/** A notice that has begun so lately is shown at once; an older one waits for its next turn. */
const JUST_NOW = 3;
const MINUTE = 60;
/** For which a notice that is shown only once may wait. */
const ONCE = 20;

/** A text that runs over the screen now and then. Its times are the server's, in seconds. */
export interface ScrollNotice {
  /** 0 for news of the moment, which others go before. */
  readonly id: number;
  readonly content: string;
  readonly intervalSecond: number;
  readonly startTime: number;
  readonly endTime: number;
}

/** As the operator writes it: times may be texts. */
type WrittenNotice = { readonly [K in keyof ScrollNotice]: ScrollNotice[K] | string };

declare module '../controller/EventCenter' {
  interface Payloads {
    [EventCenterEventType.showScrollNotice]: [notice: ScrollNotice];
  }
}

/** Tells when a text has to run over the screen. */
export class ModelScrollNotice extends ModelImpl {
  static override readonly __cname: string = 'ModelScrollNotice';

  static get instance(): ModelScrollNotice {
    return only(ModelScrollNotice);
  }

  /** Replaced when it is emptied. */
  private notices: ScrollNotice[] = [];
  /** The turn at which each was last shown, by id. */
  private readonly turns = new Map<number, number>();
  private isRunning = false;
  /** The list for which the operator is asked. */
  private filling: ScrollNotice[] | undefined;

  onExitGame(): void {
    this.clearNotice();
  }

  async onReconnectEnd(success: boolean): Promise<void> {
    if (success) await this.requerstScrollNotice();
  }

  override destroy(): void {
    this.endNotice();
    super.destroy();
  }

  // ---- The operator's ----

  /** Asks for those of the player's server. */
  async requerstScrollNotice(): Promise<void> {
    const { notices } = this;
    if (this.filling === notices) return;
    this.filling = notices;
    const server = Game.ModelMgr.ModelServer.getEnterServerIdOrPid();
    try {
      await AsyncUtil.runUntil(() => this.fetch(server, notices), TRIES, RETRY_PAUSE);
    } finally {
      if (this.filling === notices) this.filling = undefined;
    }
  }

  private async fetch(server: number, notices: ScrollNotice[]): Promise<boolean> {
    const written = await askNotices<WrittenNotice>('server', server);
    // The player has left meanwhile
    if (notices !== this.notices) return true;
    if (!written) return false;
    for (const { id, content, intervalSecond, startTime, endTime } of written) {
      const index = this.getNoticeIndex(Number(id));
      notices[index < 0 ? notices.length : index] = {
        id: Number(id),
        content: Game.ModelMgr.ModelMultiLanguage.getLanguageMarkup(content),
        intervalSecond: Math.max(1, Number(intervalSecond) || 1),
        startTime: Number(startTime),
        endTime: Number(endTime),
      };
    }
    this.runNotice();
    return true;
  }

  // ---- The game's own ----

  addNotice(notice: ScrollNotice): void {
    this.notices.push(notice);
    if (this.isRunning) this.checkNotice();
    else this.runNotice();
  }

  /** Shows a text of the tables for its time. One that is also shown at once goes on with the next turn of the clock. */
  addNoticeByKey(key: string, id: number, isShownAtOnce = true): void {
    this.delNotice(id);
    const { serverTime: now, zoneToServerMillisecond: wallClock } = Game.ModelMgr.ModelTime;
    const row = Game.RefMgr.RefSystemMessageKey.getData(key);
    if (!row || now === undefined) return;
    const { alive, content, interval } = row;
    const begun = now - 1;
    if (isShownAtOnce)
      this.addNotice({ id: this.freeId(now), content, intervalSecond: 100, startTime: begun, endTime: begun + ONCE });
    const startTime = isShownAtOnce ? begun + untilTurn(interval, new Date(wallClock!)) : begun;
    this.addNotice({ id, content, intervalSecond: Math.max(1, interval), startTime, endTime: now + alive + 1 });
  }

  delNotice(id: number): void {
    const index = this.getNoticeIndex(id);
    if (index < 0) return;
    this.turns.delete(id);
    this.notices.splice(index, 1);
    this.checkNotice();
  }

  /** -1 if there is none. */
  getNoticeIndex(id: number): number {
    return this.notices.findIndex((notice) => notice.id === id);
  }

  /** Several may begin in one second. */
  private freeId(id: number): number {
    return this.getNoticeIndex(id) < 0 ? id : this.freeId(id + 1);
  }

  clearNotice(): void {
    this.notices = [];
    this.turns.clear();
    this.endNotice();
    Game.dispatchEvent(EventCenterEventType.clearScrollNotice);
  }

  // ---- Turns ----

  runNotice(): void {
    if (this.isRunning) return;
    this.isRunning = true;
    clock.loop(CHECK, this, this.checkNotice);
    this.checkNotice();
  }

  endNotice(): void {
    this.isRunning = false;
    clock.clear(this, this.checkNotice);
  }

  checkNotice(): void {
    const { notices } = this;
    const now = Game.ModelMgr.ModelTime.serverTime ?? 0;
    if (!notices.length) this.endNotice();
    const running = notices.filter(({ endTime }) => endTime >= now);
    notices.splice(0, notices.length, ...running);
    for (const notice of running.filter((each) => each.startTime < now && this.takeTurn(each, now)))
      Game.dispatchEvent(EventCenterEventType.showScrollNotice, notice);
  }

  /** One turn with each look, also of those that were missed while the app slept. */
  private takeTurn({ id, intervalSecond, startTime }: ScrollNotice, now: number): boolean {
    const age = now - startTime;
    const former = this.turns.get(id) ?? (age < JUST_NOW ? startTime - intervalSecond : now - (age % intervalSecond));
    const next = former + intervalSecond;
    const isDue = next < now;
    this.turns.set(id, isDue ? next : former);
    return isDue;
  }
}

/** Seconds until the minute hand stands at a multiple of an interval. Shorter ones just begin one interval later. */
function untilTurn(interval: number, time: Date): number {
  const minutes = Math.floor(interval / MINUTE);
  return minutes ? MINUTE * (minutes - (time.getMinutes() % minutes)) - time.getSeconds() : interval;
}

export const model = ModelScrollNotice;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelScrollNotice: ModelScrollNotice;
  }
}
