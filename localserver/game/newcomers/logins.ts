import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { giftsOnce } from './claims';
import { dayHere, visitsOf } from './week';

interface Day {
  readonly day: number;
  readonly reward: GoodsList;
}

const byDay = (table: string, name: string) =>
  giftsOnce(
    name,
    rowsOf<Day>(table).map(({ day: key, reward: goods }) => ({ key, goods })),
    (store, day) => visitsOf(store).length >= day,
  );

/** Days after which nobody is new any more. */
const MONTH = 29;

const signDays = rowsOf<Day>('signin').length;
/** A gift for each of the first days. */
export const signIn = byDay('signin', 'sign-in');
export const mayStillSign = (store: Store): boolean => signIn.taken(store).length < signDays && dayHere(store) <= MONTH;

export const heroDays = rowsOf<Day>('noobHero').map(({ day }) => day);
/** More of them in the first month, for heroes. */
export const heroGifts = byDay('noobHero', 'hero welfare');
export const hasHeroGifts = (store: Store): boolean => dayHere(store) <= MONTH;
