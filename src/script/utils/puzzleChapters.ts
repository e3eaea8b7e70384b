import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import { Game } from '../Game';
import { RefGame } from '../ref/RefGame';

/** Level of a chapter that isn't there yet. */
const NEVER = -1;

export interface Chapter {
  readonly id: number;
  /** That the player needs. */
  readonly level: number;
}

const puzzle = () => GameCacheMgr.instance.get('CmdPuzzle');

export const playerLevel = (): number => Number(Game.ModelMgr.ModelPlayer.getPropertyByKey(RefGame.keyLevel));

/** Nothing is left to report of it. */
export function isFinished(id: number): boolean {
  const record = puzzle();
  return !record || record.curFinishChapterId >= id;
}

/** An operator may have more chapters than there are caves. */
export const isThere = ({ id, level }: Chapter): boolean =>
  level !== NEVER && !!FW.PackageMgr.getUIPackageProxy(`newGamePassLevel${id}`);

const isOpen = (chapter: Chapter): boolean => isThere(chapter) && playerLevel() >= chapter.level;

/** Each chapter needs the one before. Those that are finished can be played again. */
export const isPlayable = (chapter: Chapter): boolean =>
  isOpen(chapter) && (puzzle()?.curFinishChapterId ?? -Infinity) >= chapter.id - 1;

/** The player hasn't looked at it yet. */
export const isNew = (chapter: Chapter): boolean =>
  isOpen(chapter) && !isFinished(chapter.id) && !puzzle()!.chapterRemindList.includes(chapter.id);
