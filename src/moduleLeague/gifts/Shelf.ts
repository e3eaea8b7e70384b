import { CmdLeaguePresentType } from '../../netProto/CmdInterface';
import type { CmdLeaguePresent } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { DAY, nextHour, serverNow, wallClock } from '../../script/utils/serverCalendar';

/** Seconds for which a present is still there. Common ones go together at an hour of the day, a second before it. */
export function leftOf({ CmdLeaguePresentType: type, createTime }: CmdLeaguePresent): number {
  const { RefLeagueConfig } = Game.RefMgr;
  if (type === CmdLeaguePresentType.CmdLeaguePresentType_rare)
    return createTime + (RefLeagueConfig.setting('rarePresentAliveTime') ?? 0) - serverNow();
  // Those of yesterday may still have been on their way when they went
  return createTime < nextReset() - DAY ? 0 : commonLeft();
}

const resetHour = (): number => Game.RefMgr.RefLeagueConfig.setting('normalPresentResetHour') ?? 0;
const nextReset = (): number => nextHour(resetHour());

/** The same for all common presents of today. */
export const commonLeft = (): number => nextReset() - serverNow() - (wallClock().getUTCHours() < resetHour() ? 1 : 0);

/** What the server has said of a claim. */
interface Claimed {
  readonly minPresentId?: number | null;
  readonly maxPresentId?: number | null;
}

/** Presents of one kind that the server has told of so far. */
export class Shelf {
  private presents: readonly CmdLeaguePresent[] | undefined;
  /** Id of the last one that has come: the next page begins after it. */
  cursor: number | undefined;

  /** Whether a page has come at all. */
  get isKnown(): boolean {
    return !!this.presents;
  }

  get all(): readonly CmdLeaguePresent[] {
    return this.presents ?? [];
  }

  add(page: readonly CmdLeaguePresent[]): void {
    this.presents = [...this.all, ...page];
    this.cursor = page.at(-1)?.id ?? this.cursor;
  }

  /** What is over goes by itself. */
  expire(): void {
    if (this.presents?.some((present) => leftOf(present) <= 0))
      this.presents = this.presents.filter((present) => leftOf(present) > 0);
  }

  /** The player has one of them, or all in a range. Without a range he has all, unless he asked for one. */
  take({ maxPresentId: last, minPresentId: first }: Claimed, id?: number): void {
    const isTaken = (present: CmdLeaguePresent): boolean =>
      present.id === id || (first && last ? present.id >= first && present.id <= last : id === undefined);
    this.presents = this.presents?.filter((present) => !isTaken(present));
  }
}
