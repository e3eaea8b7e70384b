import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdBaseCityEffect } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { BaseCityEffect } from '../../../script/ref/rows/effects';

/** Infantry as it is without any help. */
const PLAIN_SOLDIER = 200_001;
/** Rows of critical hits and of dodging, to which soldiers bring something themselves. */
const CRITICAL = [14, 15, 16];
const DODGING = [20, 21, 22];

/** `effect_other`: whatever has no row of its own. */
const OTHERS = 9;

export interface BonusRow {
  readonly desc: string;
  /** Of the player, and of the other one. */
  readonly values: readonly [string, string];
}

/** Of a side that has none. */
export const noEffect = (effectId: number): CmdBaseCityEffect => ({ effectId, num: '0', tlCmdBaseCityEffectSource: [] });

/** What soldiers have of it by themselves. */
function ownOf({ id }: BaseCityEffect): number {
  const { crit = 0, dodge = 0 } = Game.RefMgr.RefSoldier.getData(PLAIN_SOLDIER) ?? {};
  return CRITICAL.includes(id) ? crit : DODGING.includes(id) ? dodge : 0;
}

/** Shares are in thousandths. */
const told = ({ isRate }: BaseCityEffect, amount: string): string =>
  isRate ? `${BigNumberUtil.dividedBy(amount, 10, 1)}%` : BigNumberUtil.shotNumber(amount);

export const totalOf = (row: BaseCityEffect, { num }: CmdBaseCityEffect): string => told(row, BigNumberUtil.add(num, ownOf(row)));

/** Where a bonus comes from on both sides. What the rows before the last one don't explain stands in that. */
export function sourcesOf(row: BaseCityEffect, sides: readonly [CmdBaseCityEffect, CmdBaseCityEffect]): BonusRow[] {
  const types = Game.RefMgr.RefBaseCityEffectSourceType.getTlRef().map(({ data }) => data);
  const known = types.filter(({ battleShow, id }) => battleShow && id !== OTHERS);
  const amounts = sides.map(({ tlCmdBaseCityEffectSource: sources }) =>
    known.map(({ id }) => sources.find((each) => each.cmdBaseCityEffectSourceType === id)?.num ?? '0'),
  );
  const rest = sides.map(({ num }, i) =>
    BigNumberUtil.add(
      amounts[i]!.reduce((left, amount) => BigNumberUtil.minus(left, amount), num),
      ownOf(row),
    ),
  );
  const pair = (own = '0', other = '0'): BonusRow['values'] => [told(row, own), told(row, other)];
  return [
    ...known.map(({ desc }, i) => ({ desc, values: pair(amounts[0]![i], amounts[1]![i]) })),
    { desc: types.find(({ id }) => id === OTHERS)?.desc ?? '', values: pair(rest[0], rest[1]) },
  ];
}
