import { Game } from '../../../script/Game';
import { ChatShareParamType } from '../../../script/model/chat/shares';
import type { SharePiece } from '../../../script/model/chat/shares';
import type { WorldType } from '../../../script/ref/rows/world';

/** How an enemy is called in the chat. */
export const levelPieces = (level: number, { key }: WorldType): readonly SharePiece[] => [
  { key: `Lv.${level}` },
  { type: ChatShareParamType.worldType, key },
];

/** Beasts that follow the player's level, as far as their kind goes. */
export const levelBetween = ([lowest, highest]: readonly [number, number]): number =>
  Math.min(highest, Math.max(lowest, Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1));
