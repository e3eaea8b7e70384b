import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabActivityChristMas2020DressUp } from '../TabActivityChristMas2020DressUp';
import { TabActivityChristMas2020Pray } from '../TabActivityChristMas2020Pray';
import { TabActivityChristMas2020PrayGift } from '../TabActivityChristMas2020PrayGift';

export const tabs: Pages = [
  {
    _class: TabActivityChristMas2020DressUp,
    btnKey: 'zhuangbanshengdanshu',
    badge: RedDotType.RDActivityChristMas2020DressUp,
    isDot: true,
  },
  { _class: TabActivityChristMas2020Pray, btnKey: 'shengdanqifu' },
  { _class: TabActivityChristMas2020PrayGift, btnKey: 'qifushilibao', badge: 'none', money: 'hidden' },
];
