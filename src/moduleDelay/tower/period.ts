import { Game } from '../../script/Game';

/** When the tower begins anew, in seconds of the server. */
export function endOfClimb(): number | undefined {
  const tower = Game.ModelMgr.ModelTower.getCmdTower();
  const length = Game.RefMgr.RefTowerConfig.setting('resetTime') ?? 0;
  return tower && tower.startTime + length - 1;
}
