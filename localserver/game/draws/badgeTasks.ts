import type { NamedTask } from '../../../src/script/ref/rows/tasks';
import { rowsOf } from '../../tables';
import { challengesOf } from '../tasks/challenges';

/** What players do for the badges that uncover sacred animals. */
export const badgeTasks = challengesOf(rowsOf<NamedTask>('taskSacredAnimalDraw'));
