import { BigNumberUtil } from '../../framework/utils/BigNumberUtil';
import type { CmdBaseCityEffect } from '../../netProto/messages';
import { Game } from '../Game';
import type { BaseCityEffect } from './rows/effects';

/** Infantry as it is without any help. */
const PLAIN_SOLDIER = 200_001;
/** Rows of critical hits and of dodging, to which soldiers bring something themselves. */
const CRITICAL = [14, 15, 16];
const DODGING = [20, 21, 22];

/** Of a side that has none. */
export const noEffect = (effectId: number): CmdBaseCityEffect => ({ effectId, num: '0', tlCmdBaseCityEffectSource: [] });

/** What soldiers have of it by themselves. */
export function ownOf({ id }: BaseCityEffect): number {
  const { crit = 0, dodge = 0 } = Game.RefMgr.RefSoldier.getData(PLAIN_SOLDIER) ?? {};
  return CRITICAL.includes(id) ? crit : DODGING.includes(id) ? dodge : 0;
}

/** Shares are in thousandths. */
export const told = ({ isRate }: BaseCityEffect, amount: string): string =>
  isRate ? `${BigNumberUtil.dividedBy(amount, 10, 1)}%` : BigNumberUtil.shotNumber(amount);

export const totalOf = (row: BaseCityEffect, { num }: CmdBaseCityEffect): string => told(row, BigNumberUtil.add(num, ownOf(row)));
