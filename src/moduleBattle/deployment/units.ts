import { Game } from '../../script/Game';
import type { Unit } from './Troops';
import type { MarchOptions } from './worldMarch';

/** Soldiers whom the player can choose from. */
export function unitsFor(options: MarchOptions = {}): readonly Unit[] {
  const { isWarExercise, limitSoliderType: type, tlSoldier, warExerciseNational } = options;
  if (isWarExercise) return lent('exerciseSoilder');
  if (warExerciseNational) return lent('exerciseNationalSoilder');
  const units = tlSoldier ?? Game.ModelMgr.ModelSoldier.getCanBattleTlCmdSoldier();
  return type ? units.filter(({ refId }) => Game.RefMgr.RefSoldier.getData(refId)?.type === type) : units;
}

/** An exercise has the same ones for everybody. No row gives them ids. */
function lent(key: 'exerciseSoilder' | 'exerciseNationalSoilder'): Unit[] {
  const { RefExerciseConfig, RefSoldier } = Game.RefMgr;
  const kinds = Object.entries(RefExerciseConfig.setting(key) ?? {}).flatMap(([kind, number]) =>
    Array.from({ length: number }, () => Number(kind)),
  );
  return kinds.map((refId, i) => ({ id: i + 1, refId, level: RefSoldier.getData(refId)?.level ?? 0 }));
}
