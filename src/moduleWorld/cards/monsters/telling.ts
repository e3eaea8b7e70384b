import { ChatShareParamType } from '../../../script/model/chat/shares';
import type { SharePiece } from '../../../script/model/chat/shares';
import type { WorldType } from '../../../script/ref/rows/world';

/** How an enemy is called in the chat. */
export const levelPieces = (level: number, { key }: WorldType): readonly SharePiece[] => [
  { key: `Lv. ${level}` },
  { type: ChatShareParamType.worldType, key },
];
