import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabExploreGiftLimit } from '../exploreGift/TabExploreGiftLimit';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabExploreGiftLimit,
      btnKey: '21chunjiexianshiduihuan',
      cmdActivityTypeEnum: CmdActivityTypeEnum.explore_gift,
    },
  ],
};
