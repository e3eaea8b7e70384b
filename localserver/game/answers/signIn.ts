import { Refusal } from '../requests';
import type { Handlers } from '../requests';
import type { Store } from '../Store';

const DIAMONDS = 11;
const REWARD = 20;

/** Days for which a role has watched the video. */
const watched = new WeakMap<Store, Set<number>>();

export const answers: Handlers = {
  /** For the video after a sign-in, once for each day. */
  CmdActivitySigninTakeAdvertRewardReqMsg({ loginDay }, { store }) {
    const days = watched.get(store) ?? new Set();
    if (days.has(loginDay)) throw new Refusal('{"content":{"fileName":"mL","key":"limit_today"}}');
    watched.set(store, days.add(loginDay));
    store.put('CmdPlayer', { diamond: (store.get('CmdPlayer')?.diamond ?? 0) + REWARD });
    return { cmdGoodsList: { tlCmdGoods: [{ refId: DIAMONDS, number: REWARD }] } };
  },
};
