/*
 * Decides what a touch in the city may do while the tutorial waits, and what a tap that reached
 * nothing answers. `allowed` filters the entity that was hit, and `explain` leads the player back
 * to the tutorial or on to the land that opens next.
 */
import { FW } from '../../../../../framework/FW';
import { Game } from '../../../../Game';
import { MassType } from '../../../../model/ModelBaseMass';
import { ComMainCityBaseMass } from '../../com/ComMainCityBaseMass';
import type { MainCity } from '../../MainCity';

/** What a touch reaches: while the tutorial waits for the player, only what that allows. */
export function allowed(city: MainCity, entityId: string | undefined): string | undefined {
  const guide = Game.ModelMgr.ModelGuideHelp;
  if (!entityId || !guide.isHaveWait) return entityId;
  if (guide.isForbidAllTouch) return undefined;
  // Only land is held back here: an entity without this component passes, and so does the plot
  // that the tutorial excepts.
  const mass = city.getEntity(entityId)?.getCom(ComMainCityBaseMass);
  return !mass || mass.id === guide.getExcludeMassId() ? entityId : undefined;
}

/** A tap has reached nothing. The tutorial shows its way again, and land says what it waits for. */
export function explain(city: MainCity, stageX: number, stageY: number, isHit: boolean): void {
  const { ModelBaseMass, ModelFunctionLimit } = Game.ModelMgr;
  const { x, y } = city.getGridPosByStagePos(stageX, stageY);
  const massId = city.mainCityHelp.getMassIdByGridPos(x, y);
  if (Game.ModelMgr.ModelGuideHelp.isHaveWait) {
    const isForbidden = isHit && Game.ModelMgr.ModelGuideHelp.isForbidAllTouch;
    // A tap on open land needs no help unless it hit something while all touch is forbidden. The
    // return keeps the land's own hints out of the tutorial.
    if (isForbidden || massId === undefined || !ModelBaseMass.isBaseMassOpen(massId)) Game.ModelMgr.ModelGuideHelp.toHelp();
    return;
  }
  if (massId === undefined) return;
  const isForAir = Game.RefMgr.RefBaseMass.getData(massId)?.massType === MassType.air_force;
  if (isForAir && !ModelFunctionLimit.isFunctionLimitByKey('ariForceMass', true)) return;
  // The plot to open next may be another than the one tapped, and tip, camera and finger all
  // concern that one.
  const next = ModelBaseMass.getNextOpenNewMass(massId);
  if (!next || ModelBaseMass.isBaseMassOpen(massId)) return;
  Game.showTip(FW.G_W('先解锁这块土地'));
  Game.CtrlMgr.CtrlMainCity.cameraToMass(next, true);
  city.baseMass?.showFinger(next);
}
