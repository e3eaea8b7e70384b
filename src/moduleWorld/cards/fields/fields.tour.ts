/*
 * Lists the scenes of fields on the world map, finding cells through a search, a march or a
 * building of the player.
 */
import { Game } from '../../../script/Game';
import type { Screens } from '../../../script/screens';
import { seeNearest, seeOnMap } from '../monsters/monsters.tour';

/**
 * Needs a march of status 4: without one, reading `toX` of the result throws.
 */
const own = () => Game.ModelMgr.ModelMarch.getMyCmdMarch()!.values.find(({ cmdMarchStatus }) => cmdMarchStatus === 4)!;

/** Works of the player on a field of a type. */
const works = (type: number): Promise<void> => {
  const { x, y } = Game.ModelMgr.ModelCommandCollege.getCmdWorldResBuilding(type)!;
  return seeOnMap(x, y);
};

export const screens: Screens = {
  free: () => seeNearest(501),
  own: () => seeOnMap(own().toX, own().toY),
  unfinished: () => works(401),
  works: () => works(301),
  async army() {
    await seeOnMap(own().toX, own().toY);
    await Game.CtrlMgr.CtrlWorld!.showPanelWorldResourceSoldierDetail(own());
  },
};
