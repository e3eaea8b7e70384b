import type { CmdWorldInfoRspMsg, CmdWorldPoint } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { TileMap } from './tile/TileMap';

/** First column and row, and last ones. */
export type Area = ReturnType<TileMap['getGridRangePlus']>;

/** Wherever the camera is, it lies outside and asks for more. */
export const NOWHERE: Area = [0, 0, 0, 0];

/** Asks what stands there. */
export function requestArea([minX, minY, maxX, maxY]: Area): Promise<CmdWorldInfoRspMsg | undefined> {
  const crossServerId = Game.ModelMgr.ModelCrossService.isNowInOtherServer;
  return Game.AppNetwork.sendQuiet('CmdWorldInfoReqMsg', { minX, minY, maxX, maxY, crossServerId });
}

/** From now on the map shows this area. */
export function showArea(area: Area, points: readonly CmdWorldPoint[]): void {
  const { ModelWorldItem } = Game.ModelMgr;
  ModelWorldItem.setSelectRange(area);
  ModelWorldItem.clearAndAddCmdWorldPoints(points);
}
