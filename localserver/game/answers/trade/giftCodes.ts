import { lasting } from '../../daily';
import { reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';

/** What the operator gives away, once to each. */
const CODES: Readonly<Record<string, GoodsList>> = {
  WELCOME: [
    { refId: 11, number: 100 },
    { refId: 500106, number: 2 },
  ],
  GOOSE: [{ refId: 500406, number: 1 }],
};

const used = lasting(() => new Set<string>());

export const answers: Handlers = {
  CmdActivityCdKeyTakeRewardReqMsg({ cdKey }, { store }) {
    const code = cdKey.trim().toUpperCase();
    const goods = Object.hasOwn(CODES, code) ? CODES[code] : undefined;
    if (!goods || used(store).has(code)) throw new Refusal(keyed(goods ? 'code_used' : 'code_unknown'));
    used(store).add(code);
    return reward(store, goods);
  },
};
