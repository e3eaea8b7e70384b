import { loader, stage } from '../../src/engine';
import type { MainCity } from '../../src/script/controller/mainCity/MainCity';
import { randomFrom } from '../../localserver/game/world/random';
import { lookHome, namesOf, outlooks, randomDrag, shownIn } from '../kit/cityDrags';
import type { Drag } from '../kit/cityDrags';
import type { Spot } from '../kit/sight';
import { countInside, leftovers } from '../kit/traces';
import { FW, Game } from '../../tools/tour/client';
import { pass, STEP } from '../../tools/tour/time';
import { tryDrags } from './dragsPage';
import { missesIn } from './misses';
import type { Misses } from './misses';

// Runs in the page of the running game, beside it

export { pass };

const city = (): MainCity => Game.CtrlMgr.CtrlMainCity.mainCity!;

const onPage = ({ x, y }: Spot): Spot => {
  const spot = stage.pageTransform.apply({ x, y });
  return { x: spot.x, y: spot.y };
};

/** Where the middle of a cell lies. */
export function cellSpot(gx: number, gy: number): Spot {
  const { x, y } = city().tileMapInfo.getMapPosByGridPos(gx, gy);
  return onPage(city().getStageXYByMapXY(x, y));
}

/** Where something stands that has come to rest; nothing until then. */
export function spotOf(id: number): Spot | undefined {
  const com = city()
    .building!.getEntityList()
    .find((entity) => entity.com.id === id)?.com;
  return com && isAtRest() ? onPage(city().getStageXYByMapXY(com.x, com.y)) : undefined;
}

/** The sign above a building, once it is there. */
export function signOf(id: number): Spot | undefined {
  const { building } = city();
  const entity = building!.getEntityList().find(({ com }) => com.id === id);
  const sign = entity && building!.getSub(entity.id)?.handle.getBuildingTopHandleBtn();
  return sign && onPage(sign.localToGlobal(sign.width / 2, sign.height / 2));
}

/** All pictures are there, the server has answered everything, and nothing moves through the city. */
const isAtRest = (): boolean =>
  !loader.running && !city().building!.select.isBusy && !Game.ModelMgr.ModelBaseBuilding.isHaveAwaitbuildle;

/** Where the map lies on the screen; after a flick it glides on, and a tap would only stop it. */
const place = (): string => Object.values(city().getStageXYByMapXY(0, 0)).join();

/** Lets time pass until then. */
export async function rest(): Promise<void> {
  for (let last: string | undefined; !isAtRest() || last !== place();) {
    last = place();
    await pass(3 * STEP);
  }
}

export const scale = (): number => city().rootCom!.scaleX;

const random = randomFrom(7);

/** Puts away what has opened. */
export const clear = (): Promise<void> => FW.GamePanelMgr.removeAllGamePanel();

export const nextDrag = (): Drag => {
  const { from, to } = randomDrag(city(), random);
  return { from: onPage(from), to: onPage(to) };
};

export async function lookAround(): Promise<void> {
  for (const { x, y } of outlooks(city())) {
    city().cameraAtMapPos(x, y);
    await rest();
  }
}

export const comeHome = (): void => lookHome(city());

/** Those of the ground come and go with the camera. */
const GROUND = /mapbg/;

/** Those of views stay for their next use. */
export const pictures = (): string[] =>
  loader
    .textureSizes()
    .map(({ address }) => address)
    .filter((address) => loader.expires(address) && !GROUND.test(address));

/** What must not grow when the same comes and goes again. The HUD tells of more and more that has nothing to do with that. */
export function holdings() {
  const { displayObjects, ...others } = leftovers();
  const beside = displayObjects - countInside(FW.GameUIMgr.gcomponent.displayObject!);
  return { ...others, displayObjects: beside, pictures: pictures().length };
}

export const standing = (): { readonly shown: string[]; readonly cached: string[] } => {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const rows = [...ModelBaseBuilding.getTlCmdBaseBuilding(), ...ModelBaseBuilding.getTlCmdDecorateBuilding()];
  return { shown: shownIn(city()), cached: namesOf(rows) };
};

/** How many touches of what is drawn went wrong, by its kind. */
export const misses = (points: Parameters<typeof missesIn>[1]): Misses => missesIn(city(), points, random);

/** Where soldiers stand together. */
export async function lookAtSoldiers(): Promise<void> {
  const soldiers = Game.ModelMgr.ModelBaseBuilding.getTlCmdBaseBuilding().filter(({ refId }) => refId > 200_000);
  const seen = soldiers.map((row) => row.cmdBaseBuildingLocation).filter(({ x }) => x >= 0);
  const middle = (way: 'x' | 'y'): number => Math.round(seen.reduce((sum, cell) => sum + cell[way], 0) / seen.length);
  city().cameraAtGridPos(middle('x'), middle('y'));
  await rest();
}

export const dragAround = (count: number): Promise<string[]> => tryDrags(city(), count, isAtRest);
