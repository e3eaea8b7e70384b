import { activityTables } from '../../activities';
import { boughtBy, counter, takeChest, taken, takeToday, taskBook, visits } from './trade';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { CHRISTMAS } from './goods';

const content = (...tables: string[]): { content: string } => ({ content: activityTables(CHRISTMAS, tables) });

export const answers: Handlers = {
  CmdActivityChristmasWelfareInfoReqMsg: (_, { store }) => ({
    ...taken(store),
    loginDay: visits.state(store).loginDay,
    ...content('christmasWelfare'),
  }),
  CmdActivityChristmasRewardDailyReqMsg: (_, { store }) => ({ ...reward(store, takeToday(store)), ...taken(store) }),
  CmdActivityChristmasRewardBoxReqMsg: ({ id }, { store }) => ({ ...reward(store, takeChest(store, id)), ...taken(store) }),

  CmdActivityChristmasTaskInfoReqMsg: (_, { store }) => ({
    tlCmdActivityTask: taskBook.rows(store),
    ...content('christmasTask'),
  }),
  CmdActivityChristmasTaskRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, taskBook.claim(store, refId)),
    cmdActivityTask: taskBook.row(store, refId),
  }),

  CmdActivityChristmasExchangeInfoReqMsg: (_, { store }) => ({
    tlCmdPlayerActivityChristmasExchangeItem: boughtBy(store),
    ...content('christmasExchangeLimit', 'christmasConfig'),
  }),
  CmdActivityChristmasExchangeReqMsg({ num, refId }, { store }) {
    const { cmdGoodsList } = counter.exchange(store, refId, num);
    return { cmdGoodsList, cmdPlayerActivityChristmasExchangeItem: boughtBy(store) };
  },
};
