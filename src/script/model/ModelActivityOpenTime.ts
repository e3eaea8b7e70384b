import { only } from '../../framework/base/only';
import type { RefRow } from '../../framework/ref/RefCacheBase';
import type { CmdActivityCapitalInfoRspMsg, CmdActivityTreasureInfoRspMsg } from '../../netProto/messages';
import { Game } from '../Game';
import type { FunctionLimit, LimitCondition } from '../ref/rows/player';
import { DAY, HOUR, midnight, serverNow } from '../utils/serverCalendar';
import type { VotedKind } from './ModelActivity';
import { ModelImpl } from './ModelImpl';

const isStart = ({ type }: LimitCondition): boolean => type === 'serverStartDate';

/** From 1, Monday, to 7, and of the day. */
export interface OpenTime {
  readonly weekly: number;
  readonly hour: number;
}

/**
 * When the battles for the capital and for the dragon's treasure begin. The players of a server may vote for other times than
 * the tables have: then the tables tell theirs, as long as the player is on that server.
 */
export class ModelActivityOpenTime extends ModelImpl {
  static override readonly __cname: string = 'ModelActivityOpenTime';

  static get instance(): ModelActivityOpenTime {
    return only(ModelActivityOpenTime);
  }

  private capitalVote: Pick<CmdActivityCapitalInfoRspMsg, 'vote' | 'waitVote'> | undefined;
  /** What the designers wrote, by the rows that tell of a vote. */
  private readonly designed = new Map<RefRow, object>();

  onEnterGame(): void {
    this.capitalVote = undefined;
    for (const [row, data] of this.designed) row.load(data);
    this.designed.clear();
  }

  // ---- The day of a server from which on there are such battles ----

  checkStartDay(kind: VotedKind): boolean {
    const day = Game.RefMgr.RefWicketConfig.setting(`${kind}StartDay`, false) ?? 1;
    return day <= 1 || Game.ModelMgr.ModelTime.startDate + (day - 1) * DAY < serverNow();
  }

  checkStartDay_capital(): boolean {
    return this.checkStartDay('capital');
  }

  checkStartDay_treasure(): boolean {
    return this.checkStartDay('treasure');
  }

  // ---- Votes ----

  /** While a vote runs, the usual time holds. */
  checkOpenTimeNew_capital({ hour, vote, waitVote, week }: CmdActivityCapitalInfoRspMsg): void {
    if (!week && !hour) return;
    this.capitalVote = { vote, waitVote };
    const row = Game.RefMgr.RefFunctionLimit.get('capital', false);
    if (!row) return;
    const designed = this.designOf<FunctionLimit>(row);
    const move = (condition: LimitCondition): LimitCondition =>
      isStart(condition) ? { ...condition, openWeekly: week, subType: hour } : condition;
    row.load(vote ? designed : { ...designed, condition: designed.condition.map(move) });
  }

  checkOpenTimeNew_treasure({ hour, vote }: Pick<CmdActivityTreasureInfoRspMsg, 'hour' | 'vote'>): void {
    const row = Game.RefMgr.RefTreasureConfig.get('throwTime', false);
    if (!hour || !row) return;
    const designed = this.designOf<Hours>(row);
    row.load(vote ? designed : { ...designed, value: [hour, ...designed.value.slice(1)] });
  }

  /** Seconds between which players fight for the dragon's treasure today, by the hour that holds now. */
  getTreasureTime(): readonly [begin: number, end: number] {
    const begin = midnight() + this.getOpenTime('treasure', false).hour * HOUR;
    return [begin, begin + (Game.RefMgr.RefTreasureConfig.setting('keepHour') ?? 0) * HOUR];
  }

  private designOf<Data extends object>(row: RefRow): Data {
    const known = this.designed.get(row) ?? row.data;
    this.designed.set(row, known);
    return known as Data;
  }

  /** The usual time, or the one that holds now. */
  getOpenTime(kind: VotedKind, isUsual = true): OpenTime {
    const { RefFunctionLimit, RefTreasureConfig } = Game.RefMgr;
    const row: RefRow | undefined =
      kind === 'capital' ? RefFunctionLimit.get('capital', false) : RefTreasureConfig.get('throwTime', false);
    const data = row && ((isUsual && this.designed.get(row)) || row.data);
    if (kind === 'treasure') return { weekly: 0, hour: (data as Hours | undefined)?.value[0] ?? 0 };
    const start = (data as FunctionLimit | undefined)?.condition.find(isStart);
    return { weekly: start?.openWeekly ?? 0, hour: start?.subType ?? 0 };
  }

  /** The next vote hasn't begun yet. */
  isWaitingNext(kind: VotedKind): boolean {
    return kind === 'capital' && !!this.capitalVote && !this.capitalVote.vote && this.capitalVote.waitVote;
  }
}

interface Hours {
  readonly key: string;
  readonly value: readonly number[];
}

export const model = ModelActivityOpenTime;

declare module './ModelMgr' {
  interface ModelMgr {
    readonly ModelActivityOpenTime: ModelActivityOpenTime;
  }
}
