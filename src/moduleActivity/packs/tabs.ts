import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabMoheOfKelly } from './TabMoheOfKelly';
import { TabSeasonGift } from './TabSeasonGift';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabMoheOfKelly,
      btnKey: 'kailidemohe',
      cmdActivityTypeEnum: CmdActivityTypeEnum.magic_cabin,
      // What waits is exchanged on the other page of this activity
      badge: 'none',
    },
    {
      _class: TabSeasonGift,
      btnKey: 'jingxuanlibao',
      cmdActivityTypeEnum: CmdActivityTypeEnum.selected_giftbag,
      money: 'hidden',
    },
  ],
};
