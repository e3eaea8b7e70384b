import { Game } from '../../script/Game';

/** When the phase of the war ends, in seconds; nothing as long as the server hasn't told when the war has begun. */
export function phaseEnd(): number | undefined {
  const { battleState, startTime } = Game.ModelMgr.ModelCrossService;
  return startTime ? Game.ModelMgr.ModelCrossService.getActivityStateEndTime(battleState, startTime) : undefined;
}
