/*
 * Plugs the start welfare's own check and bookkeeping into purchases.
 */
import { notePack, packToBuy } from '../../draws/startWelfare';
import type { Offers } from '../offered';

export const offers: Offers = { rechargeStartWelfare: { goodsFor: packToBuy, sold: notePack } };
