import { column, soldier, use } from './blocks';

/** Comrades of the one who leaps, behind him and at his sides. */
const COMRADES = [
  ['com_common_soldier_1', -54, 6],
  ['com_common_soldier_2', 52, 12],
  ['com_common_soldier_3', -6, 40],
] as const;

export default {
  com_common_soldier: soldier(),

  /** Code shows those who act in it. */
  com_charge: column(
    { width: 0, height: 0 },
    COMRADES.map(([name, left, top]) => use(name, 'ui://skill_common/com_common_soldier', { alpha: 0.85, pin: { left, top } })),
  ),
};
