import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import type { CmdBaseCityEffect } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { ownOf, told } from '../../../script/ref/battleBonuses';
import type { BaseCityEffect } from '../../../script/ref/rows/effects';

/** `effect_other`: whatever has no row of its own. */
const OTHERS = 9;

export interface BonusRow {
  readonly desc: string;
  /** Of the player, and of the other one. */
  readonly values: readonly [string, string];
}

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
