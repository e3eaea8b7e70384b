import type { MainCity } from '../../src/script/controller/mainCity/MainCity';
import type { Spot } from './sight';

// What a restless player does in his city. It also runs beside the game in a browser, so it takes nothing of the game's itself.

export interface Drag {
  readonly from: Spot;
  readonly to: Spot;
}

/** Places of the map from which all of its ground is seen. What has been seen once stays, so that comes first. */
export function* outlooks({ useHeight, useWidth, useX, useY }: MainCity): Generator<Spot> {
  for (let x = 0; x <= useWidth; x += 800) for (let y = 0; y <= useHeight; y += 1000) yield { x: useX + x, y: useY + y };
}

/** The land with which players begin. */
export const lookHome = (city: MainCity): void => city.cameraAtGridPos(57, 35);

/** Stage pixels from the edges in which the HUD lies. Its buttons would lead out of the city. */
const HUD = { top: 130, bottom: 260, sides: 90 };

/** Drags something onto its like, onto something else, to another place, or off the stage; sometimes only the map. */
export function randomDrag(city: MainCity, random: () => number): Drag {
  const { height, width } = city.stageCom!;
  const pick = <T>(list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)];
  const anywhere = (): Spot => ({
    x: HUD.sides + random() * (width - 2 * HUD.sides),
    y: HUD.top + random() * (height - HUD.top - HUD.bottom),
  });
  const things = city
    .building!.getEntityList()
    .map(({ com }) => ({ com, spot: city.getStageXYByMapXY(com.x, com.y) }))
    .map(({ com, spot: { x, y } }) => ({ com, x, y }))
    .filter(({ x, y }) => x > HUD.sides && x < width - HUD.sides && y > HUD.top && y < height - HUD.bottom);
  if (!things.length) lookHome(city);
  const thing = pick(things);
  const chance = random();
  if (!thing || chance < 0.05) return { from: anywhere(), to: anywhere() };
  const likes = things.filter(({ com }) => com !== thing.com && com.refId === thing.com.refId && com.level === thing.com.level);
  if (chance < 0.5) return { from: thing, to: pick(likes) ?? anywhere() };
  if (chance < 0.7) return { from: thing, to: pick(things)! };
  if (chance < 0.95) return { from: thing, to: anywhere() };
  return { from: thing, to: { x: -20, y: thing.y } };
}

const nameOf = (id: number | bigint, refId: number, level: number, { x, y }: Spot): string => [id, refId, level, x, y].join(' ');

/** Stand beside the land from the beginning, some of them out of sight. */
const isLandmark = (refId: number): boolean => refId > 140_000 && refId < 150_000;

/** What stands there, by the screen; each thing must be where it belongs. */
export const shownIn = (city: MainCity): string[] =>
  city
    .building!.getEntityList()
    .filter(({ com }) => !isLandmark(com.refId))
    .map(({ com }) => {
      const { x, y } = city.mainCityHelp.getBuildingCenterPos(com.gx, com.gy, com.refId);
      const isAtHome = com.x === x && com.y === y;
      return nameOf(com.id, com.refId, com.level, { x: com.gx, y: com.gy }) + (isAtHome ? '' : ' astray');
    })
    .sort();

interface Row {
  readonly id: number | bigint;
  readonly refId: number;
  readonly level: number;
  readonly cmdBaseBuildingLocation: Spot;
}

/** The same by rows of the client's caches, or of the server. */
export const namesOf = (rows: readonly Row[]): string[] =>
  rows
    .filter(({ refId }) => !isLandmark(refId))
    .map(({ cmdBaseBuildingLocation: cell, id, level, refId }) => nameOf(id, refId, level, cell))
    .sort();
