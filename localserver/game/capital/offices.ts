import type { CapitalOfficer } from '../../../src/script/ref/rows/activities';
import type { Effect } from '../../../src/script/ref/rows/effects';
import { rowsOf } from '../../tables';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';

export const KING = 1;
/** Offices above it are no honour. */
export const HONOUR = 1000;

interface Office extends CapitalOfficer {
  readonly effect: readonly Effect[];
}

export const offices = new Map(rowsOf<Office>('capitalOfficer').map((office) => [office.id, office]));

/** 0 for none. */
export const officeOf = (store: Store): number => store.get('CmdCapitalOfficerPlayer')?.type ?? 0;

export const isKing = (store: Store): boolean => officeOf(store) === KING;

/** Refuses whoever holds no office with a right. */
export function checkRight(store: Store, right: 'notice' | 'buff' | 'serverName' | 'giftBag' | 'officer'): void {
  if (offices.get(officeOf(store))?.[right] !== 1) throw new Refusal(keyed('no_office'));
}
