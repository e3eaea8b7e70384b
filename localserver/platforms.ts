import { nameFrom } from './game/people/names';
import { findReady, READY } from './ownAccounts';
import type { Games } from './ownAccounts';
import type { Account, Accounts } from './accounts';
import { signIn } from './platformLogins';
import { formOf } from './web';
import type { Routes } from './web';

/**
 * The accounts of the platforms that the client may run on. A page that plays a host signs people in here, by their names
 * alone: it stands for a phone that knows its owner.
 */
export function platforms(accounts: Accounts, games: Games): Routes['http'] {
  const find = async (given: string): Promise<Account | string> => {
    if (READY.has(given)) return findReady(accounts, games, given);
    const name = nameFrom(given);
    if (!name) return 'Please choose another name';
    const known = accounts.byName(name);
    if (known?.password) return 'This name has a password, which platforms do not ask for';
    if (known) return known;
    const account = accounts.add(name);
    account.playsTutorial = true;
    return account;
  };

  return {
    async '/platform/login'(question) {
      const account = await find(formOf(question).get('name') ?? '');
      return typeof account === 'string' ? { refusal: account } : signIn(account);
    },

    /** By what players have come to a mini game. */
    '/client/wxActive.do': () => '',
  };
}
