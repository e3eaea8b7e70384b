import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdBaseCityEffect, CmdBuff } from '../../../netProto/messages';
import type { ViewAt } from '../../../uikit';
import { Game } from '../../Game';
import { rateText } from '../../ref/effects';
import type { BaseCityEffect } from '../../ref/rows/effects';
import { runningBuff } from '../../utils/buffs';
import { countdown } from '../../utils/countdown';
import { sortBy } from '../../utils/sortBy';

/** `effectType` of what counts in battles. */
const BATTLE = 1;

/** Stands above the rows that follow it. */
export interface Title {
  readonly title: string;
}

interface Effect {
  readonly ref: BaseCityEffect;
  readonly num: string;
}

/** One more army that may march for a while. */
interface Queue {
  readonly queue: CmdBuff;
}

export type Bonus = Effect | Queue;
export type BonusRow = ViewAt<'ui://box/组件_宝箱_增益'> | ViewAt<'ui://player/组件_角色_增益'>;

/** All that the city does for the player, in battles and otherwise; `listsAll` with what it doesn't do yet. */
export function cityBonuses(effects: readonly CmdBaseCityEffect[], listsAll = false): (Bonus | Title)[] {
  const amounts = new Map(effects.map(({ effectId, num }) => [effectId, num]));
  const known = Game.RefMgr.RefBaseCityEffect.getTlRef().flatMap(({ data: ref }): Effect[] => {
    const num = amounts.get(ref.id) ?? (listsAll ? '0' : undefined);
    return num === undefined ? [] : [{ ref, num }];
  });
  const sorted = sortBy(known, ({ ref }) => [ref.order, ref.id]);
  const group = (title: string, isBattle: boolean) => {
    const rows = sorted.filter(({ ref }) => (ref.effectType === BATTLE) === isBattle);
    return rows.length ? [{ title }, ...rows] : [];
  };
  const queue = runningBuff('march_queue');
  return [...(queue ? [{ queue }] : []), ...group(FW.G_W('战斗总加成'), true), ...group(FW.G_W('经济总加成'), false)];
}

/** `end` runs when the extra march is over. */
export function showBonus(item: BonusRow, row: Bonus | Title, end: () => unknown): void {
  const until = 'queue' in row ? row.queue.endTime : undefined;
  // The view may have shown the queue before
  countdown(item, {
    until: () => until,
    tick: (seconds) => (item.tm('文本_描述').text = FW.G_W('限时行军队列(剩余时间：{0})', TimeUtil.timeSec2HMSStr2(seconds))),
    end,
  });
  item.tmc('类型').selectedPage = until ? '队列' : 'title' in row ? '标题' : '增益';
  if ('queue' in row) item.tm('文本_数值').text = 1;
  else if ('title' in row) item.tm('文本_标题').text = row.title;
  else {
    item.tm('文本_描述').text = row.ref.desc;
    item.tm('文本_数值').text = row.ref.isRate ? rateText(Number(row.num)) : BigNumberUtil.shotNumber(row.num);
  }
}

/** The server is told by the list of marches, where there is one. */
export function tellQueueEnd(): void {
  const { subType, type } = Game.RefMgr.RefBuffSubType.getData('march_queue')!;
  if (!Game.ModelMgr.ModelPlayer.isLoadUIMainWorldLeft) void Game.AppNetwork.sendQuiet('CmdBuffOverReqMsg', { type, subType });
}
