import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabActivityHeroLimitBuy } from './TabActivityHeroLimitBuy';
import { TabActivityHeroLimitLevelUp, TabActivityHeroLimitTimes } from './TabActivityHeroLimitLevelUp';
import { TabActivityHeroLimitRank } from './TabActivityHeroLimitRank';
import { TabActivityHeroLimitZhaomu } from './TabActivityHeroLimitZhaomu';

const isShown = (): boolean => Game.ModelMgr.ModelHeroLimitTimeRecruit.checkIsOpen();

export const tabs: Tabs = {
  limited: [
    { _class: TabActivityHeroLimitZhaomu, btnKey: 'huodongzhaomu', isShown, badge: RedDotType.RDHeroLimitTimeItem },
    {
      _class: TabActivityHeroLimitLevelUp,
      btnKey: 'yingxiongshengji',
      cmdActivityTypeEnum: CmdActivityTypeEnum.drawcard_limit,
    },
    {
      _class: TabActivityHeroLimitTimes,
      btnKey: 'zhaomurenwu',
      cmdActivityTypeEnum: CmdActivityTypeEnum.drawcard_limit_old,
    },
    { _class: TabActivityHeroLimitBuy, btnKey: 'xianshigoumai', isShown, money: 'hidden' },
    { _class: TabActivityHeroLimitRank, btnKey: 'kuafupaihang', isShown },
  ],
};
