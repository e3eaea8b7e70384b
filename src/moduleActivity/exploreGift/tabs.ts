/*
 * Registers the pack page and the exchange page of the explore gifts. Both have the same activity
 * type, so they are told apart by class and button key; the pack page alone sets money and badge.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabExploreGiftFireworks } from './TabExploreGiftFireworks';
import { TabExploreGiftLimit } from './TabExploreGiftLimit';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabExploreGiftFireworks,
      btnKey: '21chunjiexingjitansuolibao',
      cmdActivityTypeEnum: CmdActivityTypeEnum.explore_gift,
      money: 'told',
      // What waits is exchanged on the next page
      badge: 'none',
    },
    {
      _class: TabExploreGiftLimit,
      btnKey: '21chunjiexianshiduihuan',
      cmdActivityTypeEnum: CmdActivityTypeEnum.explore_gift,
    },
  ],
};
