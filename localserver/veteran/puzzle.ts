import type { Equip } from '../veteran';

/** Three caves lie behind him. */
export const equip: Equip = ({ store }) => store.put('CmdPuzzle', { curFinishChapterId: 3, chapterRemindList: [4] });
