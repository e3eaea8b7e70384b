import type { GameConfig } from '../../src/script/ref/rows/game';
import { rowsOf } from '../tables';

const settings = rowsOf<{ key: keyof GameConfig; value: unknown }>('gameConfig');

/** A setting of the game that belongs to no feature of its own. */
export const settingOf = <K extends keyof GameConfig>(key: K): GameConfig[K] =>
  settings.find((setting) => setting.key === key)!.value as GameConfig[K];
