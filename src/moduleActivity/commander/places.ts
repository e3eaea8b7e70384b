import { FW } from '../../framework/FW';
import { turn, write } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';
import type { GoodsList } from '../../script/ref/rows/goods';
import type { Component } from '../../uikit';

/** What places are worth: from the first to the last, or all after the first where the last is below 0. */
export interface Places {
  readonly rank: readonly [first: number, last: number];
  readonly rewards: GoodsList;
}

/** The place of whoever has no points yet. */
const NONE = -1;
/** Lists have no more than that. */
const LISTED = 100;
const MEDALS = 3;

const isOpenEnded = ({ rank: [, last] }: Places): boolean => last < 0;

/** Who has no points is shown what the others get. */
const rowFor = (places: readonly Places[], place: number): Places | undefined =>
  places.find((row) => {
    const [first, last] = row.rank;
    return isOpenEnded(row) ? place >= first || place === NONE : first <= place && place <= last;
  });

export const prizeFor = (places: readonly Places[], place: number): GoodsList => rowFor(places, place)?.rewards ?? [];

const isListed = (place: number): boolean => place > 0 && place <= LISTED;

/** A place as sentences have it. */
export function toldPlace(place: number): string {
  if (place <= 0) return FW.G_W('未上榜');
  return isListed(place) ? FW.G_W('第{0}名', place) : FW.G_W('{0}名以外', LISTED);
}

/** Medal, number, or that there is none. */
export function showPlace(row: Component, places: readonly Places[], place: number): void {
  const hasMedal = place > 0 && place <= MEDALS;
  Game.CtrlMgr.CtrlCommon.loadRankItemRank(row, place);
  if (hasMedal) return;
  turn(row, '排名', '其他');
  const known = rowFor(places, place);
  write(row, '文本_排名', known && isOpenEnded(known) ? `${LISTED}+` : place > 0 ? place : FW.G_W('未上榜'));
}

export const toldRewards = (places: readonly Places[]) =>
  places.map(({ rank: [startRank, endRank], rewards: reward }) => ({ startRank, endRank, reward }));
