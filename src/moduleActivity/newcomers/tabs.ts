import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { offered } from './offered';
import { TabActivityHeroLevelUp } from './TabActivityHeroLevelUp';
import { TabHeroWelfare } from './TabHeroWelfare';
import { TabNewSevenSign } from './TabNewSevenSign';
import { TabNewCarnivalSevenRecharge } from './TabNewCarnivalSevenRecharge';
import { TabOpenServerRecharge } from './TabOpenServerRecharge';
import { TabSevenDayRecharge } from './TabSevenDayRecharge';

export const tabs: Tabs = {
  carnival: [
    { _class: TabHeroWelfare, btnKey: 'heroWelfare', badge: RedDotType.RDHeroWelfare, isShown: offered('noobHero') },
    { _class: TabNewSevenSign, btnKey: 'dengrujiangli', badge: RedDotType.RDSevenSign, isShown: offered('signin') },
    { _class: TabActivityHeroLevelUp, btnKey: 'yingxiongshengji', badge: RedDotType.RDHeroLevelUp, isShown: offered('taskHero') },
    {
      _class: TabNewCarnivalSevenRecharge,
      btnKey: 'qiriRecharge',
      badge: RedDotType.RDNewCarnivalSevenRecharge,
      money: 'hidden',
      isShown: offered('noobRecharge'),
    },
    {
      _class: TabOpenServerRecharge,
      btnKey: 'xinrenfuli',
      badge: RedDotType.RDNoobRecharge,
      money: 'hidden',
      isShown: offered('noobWelfare'),
    },
  ],
  limited: [
    {
      _class: TabSevenDayRecharge,
      btnKey: 'qirileichong',
      cmdActivityTypeEnum: CmdActivityTypeEnum.recharge_seven,
      money: 'hidden',
    },
  ],
};
