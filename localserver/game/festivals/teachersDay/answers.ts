/*
 * Answers the Teachers' Day messages by passing the player's store to the counter, gifts, jigsaw
 * and shop. For chests and sharing, the jigsaw function runs first: it throws a Refusal if nothing
 * may be claimed, or else records the claim and returns the goods, which reward then receives.
 */
import { reward } from '../../goods';
import type { Handlers } from '../../requests';
import { counter } from './counters';
import { gifts } from './gifts';
import { openChest, pictureOf, rewardShare } from './jigsaw';
import { shop } from './packs';
import { exchangeAnswers, signInAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivityTeachersDaySignInfoReqMsg', 'CmdActivityTeachersDayRewardDailyReqMsg', gifts),

  CmdActivityTeachersDayPrivilegeInfoReqMsg: (_, { store }) => shop.state(store),
  CmdActivityTeachersDayPrivilegeOpenReqMsg: (_, { store }) => ({ privilege: shop.draw(store) }),

  ...exchangeAnswers('CmdActivityTeachersDayExchangeInfoReqMsg', 'CmdActivityTeachersDayExchangeReqMsg', counter),

  CmdActivityTeachersDayTaskInfoReqMsg: (_, { store }) => pictureOf(store),
  CmdActivityTeachersDayTaskBoxRewardReqMsg: ({ refId }, { store }) => reward(store, openChest(store, refId)),
  CmdActivityTeachersDayShareRewardReqMsg: (_, { store }) => reward(store, rewardShare(store)),
};
