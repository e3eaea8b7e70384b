import type { GameConfig } from '../../src/script/ref/rows/game';
import { settingsIn } from '../tables';

const settings = settingsIn<GameConfig>('gameConfig');

/** A setting of the game that belongs to no feature of its own. */
export const settingOf = <K extends keyof GameConfig>(key: K): GameConfig[K] => settings[key];
