import { rowsOf, settingsIn } from '../../tables';
import { now } from '../../protocol';
import { HOUR, UTC } from '../calendar';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { challengesOf } from './challenges';
import type { Challenge } from './challenges';

const { taskDrawcardWeekday } = settingsIn<{ taskDrawcardWeekday: number }>('taskConfig');
const book = challengesOf(rowsOf<Challenge>('taskDrawcard'));

const isOpen = (): boolean => new Date((now() + UTC * HOUR) * 1000).getUTCDay() === taskDrawcardWeekday;

export const recruitDay = {
  rows: book.rows,
  row: book.row,
  waiting: (store: Store): number => (isOpen() ? book.waiting(store) : 0),
  claim(store: Store, id: number) {
    if (!isOpen()) throw new Refusal(keyed('closed'));
    return book.claim(store, id);
  },
};
