import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';

/** Level of a chapter that isn't there yet. */
export const NEVER = -1;

const puzzle = () => GameCacheMgr.instance.get('CmdPuzzle');

export const playerLevel = (): number => Number(Game.ModelMgr.ModelPlayer.getPropertyByKey(RefGame.keyLevel));

/** Nothing is left to report of it. */
export function isFinished(id: number): boolean {
  const record = puzzle();
  return !record || record.curFinishChapterId >= id;
}

const isOpen = (level: number): boolean => level !== NEVER && playerLevel() >= level;

/** Each chapter needs the one before. Those that are finished can be played again. */
export const isPlayable = ({ id, level }: { id: number; level: number }): boolean =>
  isOpen(level) && (puzzle()?.curFinishChapterId ?? -Infinity) >= id - 1;

/** The player hasn't looked at it yet. */
export const isNew = ({ id, level }: { id: number; level: number }): boolean =>
  isOpen(level) && !isFinished(id) && !puzzle()!.chapterRemindList.includes(id);
