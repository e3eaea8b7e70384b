import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { Tabs } from '../activity/hubs';
import { offered } from '../newcomers/offered';
import { TabActivityCornucopia } from './TabActivityCornucopia';
import { TabActivityNoobCornucopia } from './TabActivityNoobCornucopia';

export const tabs: Tabs = {
  carnival: [
    {
      _class: TabActivityNoobCornucopia,
      btnKey: 'xinrenjubaopen',
      badge: RedDotType.RDNoobCornucopia,
      isShown: offered('noobCornucopia'),
    },
  ],
  limited: [{ _class: TabActivityCornucopia, btnKey: 'jubaopen', cmdActivityTypeEnum: CmdActivityTypeEnum.cornucopia }],
};
