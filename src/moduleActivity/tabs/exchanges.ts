/*
 * Lists four tabs under `limited`, each bound to an activity type. Two of them share
 * `explore_gift`, so the type alone does not pick a tab there; class and button key tell them
 * apart. Only the first of these two sets `money`.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabExploreGiftFireworks } from '../exploreGift/TabExploreGiftFireworks';
import { TabExploreGiftLimit } from '../exploreGift/TabExploreGiftLimit';
import { TabMagicStore } from '../stores/TabMagicStore';
import { TabUniversalExchangeStore } from '../stores/TabUniversalExchangeStore';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabUniversalExchangeStore,
      btnKey: 'mofaxiaowu',
      cmdActivityTypeEnum: CmdActivityTypeEnum.common_exchange,
    },
    { _class: TabMagicStore, btnKey: 'mofashangdian', cmdActivityTypeEnum: CmdActivityTypeEnum.magic_cabin },
    {
      _class: TabExploreGiftFireworks,
      btnKey: '21chunjiexingjitansuolibao',
      cmdActivityTypeEnum: CmdActivityTypeEnum.explore_gift,
      money: 'told',
    },
    {
      _class: TabExploreGiftLimit,
      btnKey: '21chunjiexianshiduihuan',
      cmdActivityTypeEnum: CmdActivityTypeEnum.explore_gift,
    },
  ],
};
