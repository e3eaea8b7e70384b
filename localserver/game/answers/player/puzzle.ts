/*
 * Rewards finished puzzle chapters and remembers which reminders the player has dismissed. Both
 * requests pass openChapter first, so neither touches a chapter that is unknown or above his
 * level. Their state is in the CmdPuzzle row.
 */
import type { GoodsList } from '../../../../src/script/ref/rows/goods';
import { rowsOf } from '../../../tables';
import { reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

interface Chapter {
  id: number;
  level: number;
  reward: GoodsList;
}

const chapters = new Map(rowsOf<Chapter>('puzzleChapter').map((row) => [row.id, row]));

/** One that the player has reached with his level. */
function openChapter(store: Store, id: number): Chapter {
  const chapter = chapters.get(id);
  // A negative level closes a chapter to everybody; without this test any player would be high
  // enough for it.
  if (!chapter || chapter.level < 0) throw new Refusal(keyed('no_such'));
  if (store.get('CmdPlayer')!.level < chapter.level) throw new Refusal(keyed('need_level', chapter.level));
  return chapter;
}

export const answers: Handlers = {
  /** One after the other, each once. */
  CmdPuzzleChapterFinishReqMsg({ chapterId }, { store }) {
    const chapter = openChapter(store, chapterId);
    // After chapter 3 only 4 is accepted: 3 again or 5 is refused, so no reward is paid twice.
    if (chapterId !== store.get('CmdPuzzle')!.curFinishChapterId + 1) throw new Refusal(keyed('no_such'));
    store.put('CmdPuzzle', { curFinishChapterId: chapterId });
    return reward(store, chapter.reward);
  },

  CmdPuzzleChapterRemindCancelReqMsg({ chapterId }, { store }) {
    openChapter(store, chapterId);
    const { chapterRemindList: seen } = store.get('CmdPuzzle')!;
    if (!seen.includes(chapterId)) store.put('CmdPuzzle', { chapterRemindList: [...seen, chapterId] });
    return {};
  },
};
