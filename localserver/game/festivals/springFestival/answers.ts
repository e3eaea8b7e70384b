/*
 * Answers the requests of the festival's pages. Rules and refusals lie in the functions called
 * here, which pick or pay for goods and leave handing them out to `reward`.
 */
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { write } from './couplets';
import { counter, gifts } from './gifts';
import { pointsOf, takeLevel, taskRows } from './points';
import { exchangeAnswers, signInAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivitySpringFestivalSignInfoReqMsg', 'CmdActivitySpringFestivalRewardDailyReqMsg', gifts),

  CmdActivitySpringFestivalTaskInfoReqMsg: (_, { store }) => ({ tlCmdActivityTask: taskRows(store) }),
  CmdActivitySpringFestivalCountInfoReqMsg: (_, { store }) => pointsOf(store),
  // The level is taken before the points are read, as members are evaluated in order, so the
  // answer already lists it as taken.
  CmdActivitySpringFestivalCountRewardReqMsg: ({ countId }, { store }) => ({
    ...reward(store, takeLevel(store, countId)),
    ...pointsOf(store),
  }),

  CmdActivitySpringFestivalScrollsExchangeReqMsg: ({ num }, { store }) => reward(store, write(store, num)),

  ...exchangeAnswers('CmdActivitySpringFestivalExchangeInfoReqMsg', 'CmdActivitySpringFestivalExchangeReqMsg', counter),
};
