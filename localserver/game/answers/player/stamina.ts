/*
 * Reports a player's stamina times and sells him more for diamonds, calling rest before it reads
 * the times.
 */
import type { ShopVirtual } from '../../../../src/script/ref/rows/shop';
import { rowsOf } from '../../../tables';
import { daily } from '../../daily';
import { grant, payDiamonds } from '../../goods';
import { lastRest, PERIOD, rest } from '../../player/stamina';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Store } from '../../Store';

const [offer] = rowsOf<ShopVirtual>('shopVirtual') as [ShopVirtual];

const bought = daily(() => ({ times: 0 }));

const times = (store: Store) => ({ staminaLastRecoverTime: lastRest(store), staminaRecoverInterval: PERIOD });

export const answers: Handlers = {
  CmdPlayerStaminaInfoReqMsg(_, { store }) {
    rest(store);
    return { ...times(store), buyTimes: bought(store).times };
  },

  CmdPlayerStaminaRecoverReqMsg(_, { store }) {
    rest(store);
    return times(store);
  },

  CmdPlayerStaminaBuyReqMsg(_, { store }) {
    const { stamina, staminaLimit } = store.get('CmdPlayer')!;
    // Whoever is at his limit is refused before he pays.
    if (stamina >= staminaLimit) throw new Refusal(keyed('max_level'));
    const today = bought(store);
    // The price depends on today's purchases and stays at the last one listed: with three prices,
    // the fourth purchase (times 3) takes index 2 again. The count rises only after the payment.
    payDiamonds(store, offer.priceValueList[Math.min(today.times, offer.priceValueList.length - 1)]!);
    today.times++;
    grant(store, offer.goods);
    return { buyTimes: today.times };
  },
};
