import { FW } from '../../framework/FW';
import { TabCaptainShop } from '../items/TabCaptainShop';
import { TabLimitTimeShop } from '../items/TabLimitTimeShop';
import { TabPropShop } from '../items/TabPropShop';
import { TabVipShop } from '../items/TabVipShop';
import type { ShopTab } from '../shop/shopTabs';

/** What players pay with their own goods. */
export const tabs: readonly ShopTab[] = [
  { _class: TabVipShop, key: 'guibinshangdian', isShown: () => FW.SdkConfig.isShowVipShop() },
  { _class: TabPropShop, key: 'goumaishangcheng' },
  { _class: TabLimitTimeShop, key: 'xianshishangdian' },
  { _class: TabCaptainShop, key: 'junxianshangdian' },
];
