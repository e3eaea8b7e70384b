/*
 * Registers the recasting page among the limited activities, tied to its activity type and the key
 * of its button.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabActivityEquipRecast } from './TabActivityEquipRecast';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabActivityEquipRecast,
      btnKey: 'zhuangbeichongzhu',
      cmdActivityTypeEnum: CmdActivityTypeEnum.soldierconpoment_recast,
    },
  ],
};
