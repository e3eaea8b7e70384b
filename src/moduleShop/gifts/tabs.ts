import { offersInShop } from '../../script/controller/hud/inShop';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';
import { TabOffers } from './TabOffers';

/** Packs that have screens of their own. */
export const tabs: readonly HubEntry[] = [
  {
    _class: TabOffers,
    btnKey: 'youhui',
    money: 'hidden',
    badge: RedDotType.RDShopOffers,
    isShown: () => offersInShop().length > 0,
  },
];
