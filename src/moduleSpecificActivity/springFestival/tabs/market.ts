import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { lockedPageOf, pageOf } from '../pageOf';
import { TabSpringFestivalFirecracker } from '../TabSpringFestivalFirecracker';
import { TabSpringFestivalFireworks } from '../TabSpringFestivalFireworks';
import { TabSpringFestivalLimit } from '../TabSpringFestivalLimit';
import { TabSpringFestivalStaminaGift } from '../TabSpringFestivalStaminaGift';

export const tabs: Pages = [
  pageOf({ _class: TabSpringFestivalFirecracker, btnKey: 'xinchunbaozhu', money: 'hidden' }),
  pageOf({ _class: TabSpringFestivalFireworks, btnKey: 'cuicanyanhua', money: 'hidden' }),
  lockedPageOf({ _class: TabSpringFestivalStaminaGift, btnKey: 'xinchunbuji', money: 'hidden' }),
  pageOf({ _class: TabSpringFestivalLimit, btnKey: 'xinnianduihuan', badge: RedDotType.RDSpringFestivalExchange }),
];
