import { rowsOf } from '../../tables';
import type { Store } from '../Store';
import { dayGoals, rewardsOnce } from './claims';
import { dayHere, visitsOf } from './week';

const visits = (store: Store): number => visitsOf(store).length;

/** Days after which nobody is new any more. */
export const MONTH = 29;

const signDays = dayGoals(rowsOf('signin'));
/** A gift for each of the first days. */
export const signIn = rewardsOnce('sign-in', signDays, visits);
export const mayStillSign = (store: Store): boolean => signIn.taken(store).length < signDays.length && dayHere(store) <= MONTH;

/** More of them in the first month, for heroes. */
export const heroGifts = rewardsOnce('hero welfare', dayGoals(rowsOf('noobHero')), visits);
export const hasHeroGifts = (store: Store): boolean => dayHere(store) <= MONTH;
