import type { LimitCondition } from '../../../src/script/ref/rows/player';
import { rowsOf } from '../../tables';

const functions = rowsOf<{ key: string; condition: readonly LimitCondition[] }>('functionLimit');

/** Level of players from which on they have a function. */
export const levelFor = (key: string): number => functions.find((each) => each.key === key)!.condition[0]!.number;
