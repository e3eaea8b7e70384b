/*
 * Answers the two requests of the firecracker page. Both send the player's exchange rows, and the
 * first adds the activity's tables.
 */
import { activityTables } from '../../../activities';
import { crackers } from './activity';
import type { Handlers } from '../../../requests';
import type { Store } from '../../../Store';

/**
 * The counter's names become the client's: `refId` is sent as `id`, `buyTimes` as `num`.
 */
const rows = (store: Store) => crackers.rows(store).map(({ buyTimes: num, refId: id }) => ({ id, num }));

/** What players get for firecrackers at New Year. */
export const answers: Handlers = {
  CmdActivityNewYearInfoReqMsg: ({ activityId }, { store }) => ({
    tlCmdPlayerActivityNewYearExchange: rows(store),
    data: activityTables(activityId),
  }),
  CmdActivityNewYearExchangeReqMsg({ exchangeId, num }, { store }) {
    const { cmdGoodsList } = crackers.exchange(store, exchangeId, num);
    // Read after the exchange, so the rows include it.
    return { cmdGoodsList, tlCmdPlayerActivityNewYearExchange: rows(store) };
  },
};
