import { FW } from '../../framework/FW';
import { TabCaptainShop } from './TabCaptainShop';
import { TabLimitTimeShop } from './TabLimitTimeShop';
import { TabPropShop } from './TabPropShop';
import { TabVipShop } from './TabVipShop';
import type { HubEntry } from '../../script/controller/ActivityCommon/hubButtons';

/** What players pay with their own goods. */
export const tabs: readonly HubEntry[] = [
  { _class: TabVipShop, btnKey: 'guibinshangdian', isShown: () => FW.SdkConfig.isShowVipShop() },
  { _class: TabPropShop, btnKey: 'goumaishangcheng' },
  { _class: TabLimitTimeShop, btnKey: 'xianshishangdian' },
  { _class: TabCaptainShop, btnKey: 'junxianshangdian', hasDiamonds: false },
];
