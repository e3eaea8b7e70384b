import { FW } from '../../framework/FW';
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdRankPlayerInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

export type PlaceRow = ViewAt<'ui://rank/组件_排行榜_玩家'> | ViewAt<'ui://rank/组件_排行榜_单个榜_行'>;

/** Places beyond have no number: nobody looks for his there. */
const LAST = 9999;
/** Rankings tell nothing of who is a man. */
const GENDER = 1;

/** Anything below 1 is no place. */
export const numbered = (ranking: number): number => (ranking > LAST ? 0 : ranking);

/** One of many, with his level where his row has none of its own. */
export function showPlace(row: PlaceRow, player: CmdRankPlayerInfo, value: string | number, level?: number): void {
  const zone = Game.ModelMgr.ModelPlayer.getStringAreaName(player.zoneId);
  const about = level === undefined ? zone : FW.G_W('{0}级 · {1}', level, zone);
  const place = numbered(player.ranking);
  Game.CtrlMgr.CtrlCommon.renderItemRank1(row, { ...player, gender: GENDER }, place, about, BigNumberUtil.shotNumber(value));
}

/** The player himself, who may have none. */
export function showOwnPlace(row: PlaceRow, ranking: number, value: string | number, level?: number): void {
  const player = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
  const zone = Game.RefMgr.RefWorldZone.getData(player.zoneId, false)?.name ?? FW.G_W('未选择');
  const about = level === undefined ? zone : FW.G_W('{0}级 · {1}', level, zone);
  Game.CtrlMgr.CtrlCommon.renderItemRank1(row, player, numbered(ranking), about, BigNumberUtil.shotNumber(value));
}
