import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import type { Clip } from '../../../uikit';
import { Game } from '../../../script/Game';
import { placeInMiddle } from '../../../script/controller/faces/FacePart';
import { playOver } from '../../world/system/building/playOver';

const DUST = 'ui://effect_dust/com_dust';

/** Milliseconds between two looks at whether the map has drawn the city, and how many there are. */
const PAUSE = 50;
const LOOKS = 40;

/** Dust rises where the player's city has come down. */
export async function showLanding(gx: number, gy: number): Promise<void> {
  const building = Game.CtrlMgr.CtrlWorld?.world?.building;
  if (!building) return;
  await AsyncUtil.runUntil(() => building.destroyed || !!building.getSubBuild(gx, gy)?.buildFace, LOOKS, PAUSE);
  if (building.destroyed) return;
  const city = building.getSubBuild(gx, gy);
  await playOver(building, city, DUST, (view, leave) => {
    const cloud = view.getChild('ani_1') as Clip;
    placeInMiddle(view, view.x, view.y);
    // As wide as its ground
    view.setScale(
      (Game.ModelMgr.ModelWorldItem.getWorldItemSkinRange(city!.item!)! * building.ecs.tileMap.gridWidth) / view.width,
    );
    cloud.setOn('ended', null, () => {
      view.setScale(1);
      leave();
    });
    cloud.play();
  });
}
