/*
 * Fills a row with the icon and level of a unit, for the store's list and the lists of the merge
 * preview alike.
 */
import type { Unit } from '../../script/model/city/mergePlan';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';

export type Row = ViewAt<'ui://soldierStore/组件_士兵仓库_士兵'>;

export function showUnit(row: Row, { level, refId }: Unit): void {
  row.icon = RefGame.urlOf(Game.RefMgr.RefSoldier.getData(refId)?.icon);
  row.tm('文本_等级').fill({ level });
}
