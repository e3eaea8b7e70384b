import { HOUR } from '../../calendar';
import { takeItem } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { raiseShield } from '../../world/homes';
import { isDangerous } from '../../world/land';
import { CITY } from '../../world/things';
import { worldWith } from '../../world/World';

/** How long each item protects a city. */
const TIMES = new Map([
  [501_005, 4 * HOUR],
  [501_006, 8 * HOUR],
  [501_007, 24 * HOUR],
]);

export const answers: Handlers = {
  CmdItemUseBaseBarrierReqMsg({ refId }, session) {
    const { role, store } = session;
    const time = TIMES.get(refId);
    if (!time) throw new Refusal(keyed('no_such'));
    const home = worldWith(session).homeOf(role!);
    if (home && isDangerous(home)) throw new Refusal(keyed('near_capital'));
    // Nobody hides while his army attacks a city
    if (store.rows('CmdMarch').some(({ playerId, toType }) => playerId === role!.id && toType === CITY))
      throw new Refusal(keyed('army_at_city'));
    takeItem(store, refId, 1);
    raiseShield(store, time);
    return {};
  },
};
