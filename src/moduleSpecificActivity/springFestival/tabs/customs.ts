import type { Pages } from '../../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../../script/controller/redDot/RedDotType';
import { lockedPageOf, pageOf } from '../pageOf';
import { TabSpringFestivalBeast } from '../TabSpringFestivalBeast';
import { TabSpringFestivalCouplets } from '../TabSpringFestivalCouplets';
import { TabSpringFestivalTask } from '../TabSpringFestivalTask';
import { TabSpringFestivalWelfare } from '../TabSpringFestivalWelfare';

const { RDSpringFestivalCouplets: COUPLETS, RDSpringFestivalPoints: POINTS, RDSpringFestivalSign: SIGN } = RedDotType;

export const tabs: Pages = [
  pageOf({ _class: TabSpringFestivalBeast, btnKey: 'quzhunianshou' }),
  lockedPageOf({ _class: TabSpringFestivalCouplets, btnKey: 'chunliandazuozhan', badge: COUPLETS }),
  pageOf({ _class: TabSpringFestivalWelfare, btnKey: 'xinchuhaoli', badge: SIGN }),
  pageOf({ _class: TabSpringFestivalTask, btnKey: 'xinnianjifen', badge: POINTS }),
];
