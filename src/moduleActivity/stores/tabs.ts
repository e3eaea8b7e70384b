/*
 * Lists two store tabs under `limited`, each tied to the activity type it serves. The array holds
 * only data: class, button key and type.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabMagicStore } from './TabMagicStore';
import { TabUniversalExchangeStore } from './TabUniversalExchangeStore';

export const tabs: Tabs = {
  limited: [
    {
      _class: TabUniversalExchangeStore,
      btnKey: 'mofaxiaowu',
      cmdActivityTypeEnum: CmdActivityTypeEnum.common_exchange,
    },
    { _class: TabMagicStore, btnKey: 'mofashangdian', cmdActivityTypeEnum: CmdActivityTypeEnum.magic_cabin },
  ],
};
