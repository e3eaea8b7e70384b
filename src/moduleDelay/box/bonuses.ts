/*
 * Turns the effects of decorations into text, either one line for each bonus or the total of
 * several equal ones.
 */
import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdDecorationAttribute } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { effectRow } from '../../script/ref/effects';
import type { Effect } from '../../script/ref/rows/effects';

/** A line for each. */
export function bonusText(bonuses: readonly (Effect | CmdDecorationAttribute)[]): string {
  const known = bonuses.map((bonus) => Game.ModelMgr.ModelCommon.getDataEffectInfo(bonus, Number(bonus.number)));
  // A bonus without info drops out here, so it leaves no empty line.
  return known.flatMap((info) => (info ? [`${info.desc} ${info.number}`] : [])).join('\n');
}

/** What several equal decorations do together. */
export function sumText(bonus: Effect, count: number): string {
  const row = effectRow(bonus);
  const sum = bonus.number * count;
  if (row?.bigNumber === 1) return BigNumberUtil.shotNumber(sum);
  // Rates count in tenths of a percent: two decorations of 80 make 160, shown as 16.0%.
  return row?.isRate ? `${(sum / 10).toFixed(1)}%` : sum.toFixed(1);
}
