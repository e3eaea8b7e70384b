import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import { see } from '../mapCards.tour';

/** What stands at a place of `RefWorldTypePoint`. */
const seePlace = (place: number): Promise<void> => see(...Game.RefMgr.RefWorldTypePoint.getData(place)!.point);

export const screens: Screens = {
  capital: () => seePlace(5),
  launchTown: () => seePlace(1),
};
