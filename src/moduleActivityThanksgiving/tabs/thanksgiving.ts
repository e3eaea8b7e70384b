import type { Pages } from '../../script/controller/ActivityCommon/PanelFestival';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { TabThanksgivingGift } from '../TabThanksgivingGift';
import { TabThanksgivingMass } from '../TabThanksgivingMass';
import { TabThanksgivingSuprise } from '../TabThanksgivingSuprise';
import { TabThanksgivingTurkey } from '../TabThanksgivingTurkey';
import { TabThanksgivingWelfare } from '../TabThanksgivingWelfare';

export const tabs: Pages = [
  { _class: TabThanksgivingWelfare, btnKey: 'ganenyouni', badge: RedDotType.RDActivityThanksgivingWelfare },
  { _class: TabThanksgivingSuprise, btnKey: 'ganenjiejingxitequan', money: 'hidden', isDot: true },
  { _class: TabThanksgivingTurkey, btnKey: 'kaohuojidacan', badge: RedDotType.RDActivityThanksgivingTurkey },
  { _class: TabThanksgivingGift, btnKey: 'huojiquanlibao', money: 'hidden', isDot: true },
  { _class: TabThanksgivingMass, btnKey: 'kaixinwayumi', isDot: true },
];
