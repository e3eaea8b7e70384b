/*
 * Brings the city into two states worth a picture: a building selected, and one held over its twin
 * ready to merge. Both enter the city anew and take their buildings from findPair.
 */
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import type { Screens } from '../../screens';
import type { EntityMainCityBuilding } from './entity/EntityMainCityBuilding';
import type { MainCity } from './MainCity';

/** Two of a kind and level in view. */
function findPair({ building }: MainCity): readonly EntityMainCityBuilding[] {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const ready = building!
    .getEntityList()
    .filter((each) => each.isVisible() && ModelBaseBuilding.isCanComposeBuilding(each.com.refId, each.com.id));
  // The first that has a twin; searching from the end then yields another one. A, B, A gives the
  // two As. Without a pair in view this fails.
  const first = ready.find((each) => ready.some((other) => other !== each && isEqual(each, other)))!;
  return [first, ready.findLast((each) => isEqual(first, each))!];
}

const isEqual = (one: EntityMainCityBuilding, other: EntityMainCityBuilding): boolean =>
  one.com.refId === other.com.refId && one.com.level === other.com.level;

/** The city, once all of it stands. */
async function enter(): Promise<MainCity> {
  await Game.CtrlMgr.CtrlMainCity.loadSceneMainCity();
  await FW.Task.delay(100);
  return Game.CtrlMgr.CtrlMainCity.mainCity!;
}

export const screens: Screens = {
  selected: async () => {
    const city = await enter();
    city.switchToSelect(findPair(city)[0]!.id);
  },
  merging: async () => {
    const city = await enter();
    const [dragged, target] = findPair(city);
    city.switchToSelect(dragged!.id);
    await FW.Task.delay(100);
    // Sets the shown position directly, 40 pixels right of the target and 30 above it, so both
    // stay visible.
    Object.assign(dragged!.com, { x: target!.com.x + 40, y: target!.com.y - 30 });
    city.building!.select.isMove = true;
    // Until it has faded
    await FW.Task.delay(500);
  },
};
