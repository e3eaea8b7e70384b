/*
 * Registers the treasure page under `limited` for its activity type, and marks it with
 * `hasDiamonds`.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabTreasureFever } from './TabTreasureFever';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabTreasureFever,
      btnKey: 'shenmibaozang',
      cmdActivityTypeEnum: CmdActivityTypeEnum.mystical_treasures,
      hasDiamonds: true,
    },
  ],
};
