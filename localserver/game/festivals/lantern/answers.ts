import { activityTables } from '../../activities';
import { answerRiddle, askRiddle, boughtBy, stateOf, walkOn } from './activity';
import { reward } from '../../goods';
import type { Handlers } from '../../requests';

/** The lantern festival. */
export const answers: Handlers = {
  CmdActivityLanternFestivalVisitInfoReqMsg: ({ activityId }, { store }) => ({
    data: activityTables(activityId, ['lanternCharpter']),
    ...stateOf(store),
  }),

  CmdActivityLanternFestivalVisitReqMsg: (_, { store }) => ({ ...reward(store, walkOn(store)), ...stateOf(store) }),

  CmdActivityLanternFestivalQuestionReqMsg: (_, { store }) => askRiddle(store),

  CmdActivityLanternFestivalAnswerReqMsg({ answerId }, { store }) {
    const { prize, ...outcome } = answerRiddle(store, answerId);
    return { ...outcome, ...reward(store, prize) };
  },

  CmdActivityLanternFestivalRechargeInfoReqMsg: ({ activityId }, { store }) => ({
    data: activityTables(activityId, ['lanternRecharge']),
    tlCmdLanternFestivalRecharge: boughtBy(store),
  }),
};
