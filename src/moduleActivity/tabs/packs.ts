/*
 * Lists two tabs of packs under `limited`, each found by its activity type. The second also asks
 * for `money` to be hidden; the first leaves that unset.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabMoheOfKelly } from '../packs/TabMoheOfKelly';
import { TabSeasonGift } from '../packs/TabSeasonGift';

export const tabs: Tabs = {
  limited: [
    { _class: TabMoheOfKelly, btnKey: 'kailidemohe', cmdActivityTypeEnum: CmdActivityTypeEnum.magic_cabin },
    {
      _class: TabSeasonGift,
      btnKey: 'jingxuanlibao',
      cmdActivityTypeEnum: CmdActivityTypeEnum.selected_giftbag,
      money: 'hidden',
    },
  ],
};
