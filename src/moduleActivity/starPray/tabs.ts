import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabActivityStarPray } from './TabActivityStarPray';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabActivityStarPray,
      btnKey: 'xingchenqifu',
      cmdActivityTypeEnum: CmdActivityTypeEnum.star_pray,
      hasDiamonds: true,
    },
  ],
};
