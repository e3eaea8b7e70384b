/*
 * Declares the shop tab for packs, with its button, badge and condition for being shown.
 */
import { FW } from '../../framework/FW';
import { offersInShop } from '../../script/controller/hud/inShop';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';
import { TabOffers } from './TabOffers';

/** Packs that have screens of their own. */
export const tabs: readonly HubEntry[] = [
  {
    _class: TabOffers,
    btnKey: 'youhui',
    usual: () => ({ key: 'youhui', name: FW.G_W('优惠'), icon: 'icons/hot.png', order: Infinity }),
    money: 'hidden',
    badge: RedDotType.RDShopOffers,
    // Without offers the tab isn't shown; as a function, this is worked out afresh at each call.
    isShown: () => offersInShop().length > 0,
  },
];
