import { Game } from '../../../script/Game';
import { ChatShareParamType } from '../../../script/model/chat/shares';
import type { SharePiece } from '../../../script/model/chat/shares';
import type { Goods } from '../../../script/ref/rows/goods';
import type { WorldType } from '../../../script/ref/rows/world';
import type { List } from '../../../uikit';

type GoodsCells = List<'ui://common/组件_通用_物品'>;

/** What can be won, without amounts. */
export const showRewards = (list: GoodsCells, rewards: readonly Pick<Goods, 'refId'>[] = []): void =>
  list.initVirtualList(list, (_, cell, { refId }: Pick<Goods, 'refId'>) => cell.updateByRefId(refId))(rewards);

/** How an enemy is called in the chat. */
export const levelPieces = (level: number, { key }: WorldType): readonly SharePiece[] => [
  { key: `Lv.${level}` },
  { type: ChatShareParamType.worldType, key },
];

/** Beasts that follow the player's level, as far as their kind goes. */
export const levelBetween = ([lowest, highest]: readonly [number, number]): number =>
  Math.min(highest, Math.max(lowest, Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 1));
