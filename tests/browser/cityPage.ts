import { stage } from '../../src/engine';
import { boot } from '../../src/framework/boot';
import type * as Client from '../../src/script/Game';
import type { MainCity } from '../../src/script/controller/mainCity/MainCity';

// Runs in the page of the running game, beside it: the game's own modules come from its loader

const { Game } = boot.myrequireObj!.modules['script/Game']!.exports as typeof Client;

interface Point {
  readonly x: number;
  readonly y: number;
}

const city = (): MainCity => Game.CtrlMgr.CtrlMainCity.mainCity!;

/** Where the middle of a cell lies on the page. */
export function cellSpot(gx: number, gy: number): Point {
  const { x, y } = city().tileMapInfo.getMapPosByGridPos(gx, gy);
  const { x: left, y: top } = stage.pageTransform.apply(city().getStageXYByMapXY(x, y));
  return { x: left, y: top };
}

/** Where a building, soldier or decoration lies on the page. */
export function spotOf(id: number): Point | undefined {
  const com = city()
    .building!.getEntityList()
    .find((entity) => entity.com.id === id)?.com;
  if (!com) return undefined;
  const { x, y } = stage.pageTransform.apply(city().getStageXYByMapXY(com.x, com.y));
  return { x, y };
}

const nameOf = (id: number | bigint, refId: number, level: number, x: number, y: number): string =>
  [id, refId, level, x, y].join(' ');

/** Everything that stands in the city: as it is shown, where anybody can see it, and as the caches have it. */
export const standing = (): { readonly shown: string[]; readonly cached: string[] } => {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const rows = [...ModelBaseBuilding.getTlCmdBaseBuilding(), ...ModelBaseBuilding.getTlCmdDecorateBuilding()];
  return {
    shown: city()
      .building!.getEntityList()
      .map(({ com }) => nameOf(com.id, com.refId, com.level, com.gx, com.gy))
      .sort(),
    cached: rows.map(({ cmdBaseBuildingLocation: { x, y }, id, level, refId }) => nameOf(id, refId, level, x, y)).sort(),
  };
};

/** The server has answered everything, and nothing is dragged or selected. */
export const isAtRest = (): boolean => city().isDefaultTouch() && !Game.ModelMgr.ModelBaseBuilding.isHaveAwaitbuildle;

export const view = (): { scale: number; x: number; y: number } => {
  const { scaleX, x, y } = city().rootCom!;
  return { scale: scaleX, x, y };
};
