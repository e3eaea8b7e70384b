import { clock } from '../../../engine';
import { CmdSoldierStatus } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';

/** Milliseconds for which the finger points at a soldier. */
const FINGER_TIME = 5000;

/** A tap repairs those who are wounded in the city. False if there are none: the others recover in the works. */
export function pointAtWounded(): boolean {
  const { CtrlGuide, CtrlMainCity } = Game.CtrlMgr;
  const { ModelBaseBuilding, ModelSoldier } = Game.ModelMgr;
  const city = Game.onMainCity ? CtrlMainCity.mainCity?.building : undefined;
  const wounded = ModelSoldier.getTlCmdSoldier().find(
    ({ id, status }) => status === CmdSoldierStatus.damaging && !ModelBaseBuilding.isInCarport(id),
  );
  const place = wounded && city?.getBuildPosById(wounded.id);
  if (!place) return false;
  CtrlMainCity.cameraAtMapPos(place.x, place.y, true);
  const layer = city!.getGCompont('buildingTopHandleFlag')!;
  CtrlGuide.addCustomGuideCom(layer, place.x, place.y);
  clock.once(FINGER_TIME, layer, () => {
    if (CtrlGuide.getCustomGuideComParent() === layer) CtrlGuide.removeCustomGuideCom();
  });
  return true;
}
