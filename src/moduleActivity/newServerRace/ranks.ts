import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import { CmdRankType } from '../../netProto/CmdInterface';
import type { CmdCommonRankItem } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { DAY, serverNow } from '../../script/utils/serverCalendar';
import type { Component } from '../../uikit';
import { showPlace } from '../commander/places';
import type { Places } from '../commander/places';

/** Of one day, or of all days of a period. */
export type Kind = 'day' | 'period';

export const RANK_TYPES: Readonly<Record<Kind, CmdRankType>> = {
  day: CmdRankType.task_prepare_daily,
  period: CmdRankType.task_prepare_total,
};

export const startDate = (): number => Game.ModelMgr.ModelTime.startDate;

/** Seconds. */
export const periodLength = (): number => (Game.RefMgr.RefTaskPrepareConfig.setting('periodDays') ?? 1) * DAY;

/** From 0; below that before the race begins. At the end of one it still is that one. */
export const periodNow = (): number => Math.ceil((serverNow() - startDate()) / periodLength()) - 1;

/** What places are worth; those of a period differ from one to the next. */
export function placesOf(kind: Kind, period: number): readonly Places[] {
  const { RefTaskPrepareDailyRank, RefTaskPrepareTotalRank } = Game.RefMgr;
  if (kind === 'day') return RefTaskPrepareDailyRank.getTlRef().map(({ data }) => data);
  return RefTaskPrepareTotalRank.getTlRef()
    .map(({ data }) => data)
    .filter((row) => row.period === period + 1);
}

const toldPoints = (kind: Kind, value: string): string => (kind === 'day' ? BigNumberUtil.shotNumber(value) : value);

export function showRank(
  row: Component,
  places: readonly Places[],
  kind: Kind,
  { cmdBasePlayer, index, value, worldZoneRefId }: CmdCommonRankItem,
): void {
  const zone = Game.ModelMgr.ModelPlayer.getStringAreaName(worldZoneRefId);
  Game.CtrlMgr.CtrlCommon.renderItemRank1(row, cmdBasePlayer, index, zone, toldPoints(kind, value));
  showPlace(row, places, index);
}
