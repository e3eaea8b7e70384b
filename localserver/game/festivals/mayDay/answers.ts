/*
 * Joins four request names to handlers that shared helpers build from the festival's sign-ins and
 * exchange counter.
 */
import type { Handlers } from '../../requests';
import { counter, signIns } from './trade';
import { exchangeAnswers, signInAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivityLaborSignInfoReqMsg', 'CmdActivityLaborRewardDailyReqMsg', signIns),

  ...exchangeAnswers('CmdActivityLaborExchangeInfoReqMsg', 'CmdActivityLaborExchangeReqMsg', counter),
};
