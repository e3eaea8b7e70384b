import { lasting } from '../../daily';
import { DIAMOND, GOLD_CHEST, reward, TAVERN_TICKET } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { GoodsList } from '../../../../src/script/ref/rows/goods';

/** What the operator gives away, once to each. */
const CODES: Readonly<Record<string, GoodsList>> = {
  WELCOME: [
    { refId: DIAMOND, number: 100 },
    { refId: GOLD_CHEST, number: 2 },
  ],
  GOOSE: [{ refId: TAVERN_TICKET, number: 1 }],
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
