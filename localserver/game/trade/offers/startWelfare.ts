import { mayBuyPack, notePack, startPacks } from '../../draws/startWelfare';
import type { Offers } from '../offered';

export const offers: Offers = { rechargeStartWelfare: { packs: startPacks, isOpen: mayBuyPack, sold: notePack } };
