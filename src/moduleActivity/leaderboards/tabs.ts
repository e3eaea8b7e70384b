/*
 * Registers two rankings among the limited tabs, one for draws and one for spent diamonds. Each
 * entry ties a tab class to its button key and activity type.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabActivityRankConsumeDiamond } from './TabActivityRankConsumeDiamond';
import { TabActivityRankDrawcard } from './TabActivityRankDrawcard';

export const tabs: Tabs = {
  limited: [
    { _class: TabActivityRankDrawcard, btnKey: 'zhaomudashen', cmdActivityTypeEnum: CmdActivityTypeEnum.drawcard_high_rank },
    {
      _class: TabActivityRankConsumeDiamond,
      btnKey: 'zuanshidaheng',
      cmdActivityTypeEnum: CmdActivityTypeEnum.consume_diamond_rank,
    },
  ],
};
