/*
 * Builds handlers for festival requests that differ in name but not in shape: sign-ins, exchanges
 * and tasks. Each function takes the names of one festival's requests and the book that keeps its
 * state, and returns handlers under those names. The types let a name pass only if its request and
 * answer fit the one for which the handler is written.
 */
import type { Requests } from '../../../src/netProto/messages';
import type { Answer, RequestName, Sent } from '../../../src/script/net/messages';
import { reward } from '../goods';
import type { Handler, Handlers } from '../requests';
import type { tasksDuring } from '../tasks/challenges';
import type { exchangesDuring } from '../trade/counters';
import type { signInsDuring } from '../trade/signIns';

/** Requests that ask for no more than another, and are answered with the same fields. */
type Like<M extends RequestName> = {
  /**
   * The tuples check three things at once: the request brings all that the handler reads, and the
   * two answers fit each other both ways. Names that fail turn into `never` and drop out of the
   * union.
   */
  [N in RequestName]: [Requests[N]['req'], Requests[N]['rsp'], Requests[M]['rsp']] extends [
    Requests[M]['req'],
    Requests[M]['rsp'],
    Requests[N]['rsp'],
  ]
    ? N
    : never;
}[RequestName];

/** Such answers leave out no field. */
type Whole<M extends RequestName> = (...asked: Parameters<Handler<M>>) => Required<Sent<Answer<M>>>;

const answer = <M extends RequestName>(name: Like<M>, handler: Whole<M>): Handlers => ({ [name]: handler });

/**
 * The day is taken before the state is read for `tlRewardDailyId`; the other way round, the answer
 * would show the state from before.
 */
export const signInAnswers = (
  info: Like<'CmdActivityLaborSignInfoReqMsg'>,
  take: Like<'CmdActivityLaborRewardDailyReqMsg'>,
  signIns: ReturnType<typeof signInsDuring>,
): Handlers => ({
  ...answer<'CmdActivityLaborSignInfoReqMsg'>(info, (_, { store }) => signIns.state(store)),
  ...answer<'CmdActivityLaborRewardDailyReqMsg'>(take, ({ day }, { store }) => ({
    ...reward(store, signIns.take(store, day)),
    tlRewardDailyId: signIns.state(store).tlRewardDailyId,
  })),
});

export const exchangeAnswers = (
  info: Like<'CmdActivityLaborExchangeInfoReqMsg'>,
  exchange: Like<'CmdActivityLaborExchangeReqMsg'>,
  counter: ReturnType<typeof exchangesDuring>,
): Handlers => ({
  ...answer<'CmdActivityLaborExchangeInfoReqMsg'>(info, (_, { store }) => ({ tlCmdActivityGoods: counter.rows(store) })),
  ...answer<'CmdActivityLaborExchangeReqMsg'>(exchange, ({ num, refId }, { store }) => {
    // This answer has the field without its prefix, so it is taken out under the new name and the
    // old one isn't sent.
    const { tlCmdActivityGoods: CmdActivityGoods, ...gained } = counter.exchange(store, refId, num);
    return { ...gained, CmdActivityGoods };
  }),
});

/**
 * As with sign-ins, the claim comes first and the row is read after it.
 */
export const taskAnswers = (
  info: Like<'CmdActivityChildrenDayTaskInfoReqMsg'>,
  claim: Like<'CmdActivityChildrenDayTaskRewardReqMsg'>,
  book: ReturnType<typeof tasksDuring>,
): Handlers => ({
  ...answer<'CmdActivityChildrenDayTaskInfoReqMsg'>(info, (_, { store }) => ({ tlCmdActivityTask: book.rows(store) })),
  ...answer<'CmdActivityChildrenDayTaskRewardReqMsg'>(claim, ({ refId }, { store }) => ({
    ...reward(store, book.claim(store, refId)),
    cmdActivityTask: book.row(store, refId),
  })),
});
