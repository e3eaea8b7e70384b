/*
 * Answers the Thanksgiving messages: sign-ins, sales, the exchange, the turkey feast and the corn
 * field. Handlers that open a chest, claim a task or dig do so first and read the state
 * afterwards, so the answer tells how things stand after the change.
 */
import { reward, told } from '../../goods';
import type { Handlers } from '../../requests';
import { exchange, feastOf, feastTasks, openChest } from './feast';
import { dig, fieldOf, renewField } from './field';
import { counter, sales, signIns } from './trade';
import { signInAnswers } from '../usualAnswers';

export const answers: Handlers = {
  ...signInAnswers('CmdActivityThanksgivingSignInfoReqMsg', 'CmdActivityThanksgivingRewardDailyReqMsg', signIns),

  CmdActivityThanksgivingRechargeInfoReqMsg: (_, { store }) => sales.state(store),

  CmdActivityThanksgivingExchangeInfoReqMsg: (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) }),
  CmdActivityThanksgivingExchangeReqMsg: ({ num, refId }, { store }) => exchange(store, refId, num),

  CmdActivityThanksgivingTurkeyInfoReqMsg: (_, { store }) => feastOf(store),
  CmdActivityThanksgivingTurkeyRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, openChest(store, refId)),
    tlTurkeyPointReward: feastOf(store).tlTurkeyPointReward,
  }),
  // The claim has to come first, because the row sent along should be read after it.
  CmdActivityThanksgivingTaskRewardReqMsg: ({ refId }, { store }) => ({
    ...reward(store, feastTasks.claim(store, refId)),
    cmdActivityTask: feastTasks.row(store, refId),
  }),

  CmdActivityThanksgivingMassInfoReqMsg: (_, { store }) => fieldOf(store),
  CmdActivityThanksgivingMassRefreshReqMsg(_, { store }) {
    renewField(store);
    return {};
  },
  CmdActivityThanksgivingExcavateReqMsg({ allExcavate, refId }, { store }) {
    const found = dig(store, allExcavate ? undefined : refId);
    // An empty plot costs a shovel too but yields an empty list; spreading the 0 then adds
    // nothing, and told is not called.
    return { ...fieldOf(store), ...(found.length && told(found)) };
  },
};
