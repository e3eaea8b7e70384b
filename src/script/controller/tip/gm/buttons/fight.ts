/*
 * Plays a test battle or a report from the typed text.
 */
import { battleIdIn, playReport, playTest } from '../battles';
import { askForLine } from '../order';
import type { GmButton } from './button';

export const fight: readonly GmButton[] = [
  { name: '战斗测试', run: (text) => (text ? playTest(text) : askForLine()) },
  {
    name: '战斗id',
    run: (text) => {
      // Both "battle_id_77" and "77" give "77".
      const id = text ? battleIdIn(text) : askForLine();
      return id && playReport(id);
    },
  },
];
