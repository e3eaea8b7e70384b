/*
 * Finds the player's harvester by its key and compares its level with the highest one in the
 * tables.
 */
import type { CmdBaseBuilding } from '../../../netProto/messages';
import { Game } from '../../Game';

const KEY = 'zidongshougeji';

export const harvester = (): CmdBaseBuilding | undefined => Game.ModelMgr.ModelBaseBuilding.getCmdBaseBuildingByKey(KEY);

/**
 * Without a harvester the level is 0; without a row the maximum is 0, and every level from 0 on
 * counts as highest.
 */
export const isHighest = (level = harvester()?.level ?? 0): boolean =>
  level >= (Game.RefMgr.RefBaseBuildingTypeKey.getData(KEY)?.maxLevel ?? 0);
