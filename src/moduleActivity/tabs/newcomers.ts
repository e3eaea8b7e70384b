/*
 * Describes the tabs for new players in two groups. Those in `carnival` each carry a badge and an
 * `isShown` function, which asks either the activity message through `offered` or, for the three
 * rankings, the rank model. Those in `limited` have no such function and name an activity type
 * instead. Nothing is read from the models on import, only when a condition is called.
 */
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdGameActivity } from '../../netProto/messages';
import type { Tabs } from '../activity/hubs';
import { TabActivityCornucopia } from '../cornucopia/TabActivityCornucopia';
import { TabActivityNoobCornucopia } from '../cornucopia/TabActivityNoobCornucopia';
import { TabActivityHeroLevelUp } from '../newcomers/TabActivityHeroLevelUp';
import { TabHeroWelfare } from '../newcomers/TabHeroWelfare';
import { TabNewSevenSign } from '../newcomers/TabNewSevenSign';
import { TabNewCarnivalSevenRecharge } from '../newcomers/TabNewCarnivalSevenRecharge';
import { TabOpenServerRecharge } from '../newcomers/TabOpenServerRecharge';
import { TabSevenDayRecharge } from '../newcomers/TabSevenDayRecharge';
import { TabActivityRankHero, TabActivityRankLevel, TabActivityRankSoldierCompoment } from '../races/races';
import { TabSevenDaysTask } from '../sevenDays/TabSevenDaysTask';

/** What the server offers to this player because he is new. */
const offered = (flag: keyof CmdGameActivity) => (): boolean => !!Game.ModelMgr.ModelActivity.cmdGameActivity?.[flag];

/**
 * `offered` builds one condition per flag. While there is no `cmdGameActivity`, it answers false
 * and the tab counts as not offered. Any truthy value under the flag is enough, so an object
 * counts even if its own fields are empty, while 0 or undefined does not.
 */
export const tabs: Tabs = {
  carnival: [
    { _class: TabSevenDaysTask, btnKey: 'qirirenwu', badge: RedDotType.RDTaskSevenDay, isShown: offered('taskSevenDay') },
    { _class: TabHeroWelfare, btnKey: 'heroWelfare', badge: RedDotType.RDHeroWelfare, isShown: offered('noobHero') },
    { _class: TabNewSevenSign, btnKey: 'dengrujiangli', badge: RedDotType.RDSevenSign, isShown: offered('signin') },
    { _class: TabActivityHeroLevelUp, btnKey: 'yingxiongshengji', badge: RedDotType.RDHeroLevelUp, isShown: offered('taskHero') },
    {
      _class: TabActivityRankLevel,
      btnKey: 'dengjichongchongchong',
      badge: RedDotType.RDRankPlayerLevel,
      // The rankings ask the rank model, not `offered`, since their opening is not read from the
      // activity message here.
      isShown: () => Game.ModelMgr.ModelRank.chekRankLevelIsOpen(),
    },
    {
      _class: TabActivityRankHero,
      btnKey: 'yingxiongdabipin',
      badge: RedDotType.RDRankHeroFightPower,
      isShown: () => Game.ModelMgr.ModelRank.chekRankHeroIsOpen(),
    },
    {
      _class: TabActivityRankSoldierCompoment,
      btnKey: 'shibingzhuangbeidasai',
      badge: RedDotType.RDRankSoldierCompoment,
      // Wrapped in a function so that the answer can change while the game runs.
      isShown: () => Game.ModelMgr.ModelRank.chekRankSoldierCompomentIsOpen(),
    },
    {
      _class: TabActivityNoobCornucopia,
      btnKey: 'xinrenjubaopen',
      badge: RedDotType.RDNoobCornucopia,
      isShown: offered('noobCornucopia'),
    },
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
    { _class: TabActivityCornucopia, btnKey: 'jubaopen', cmdActivityTypeEnum: CmdActivityTypeEnum.cornucopia },
    {
      _class: TabSevenDayRecharge,
      btnKey: 'qirileichong',
      cmdActivityTypeEnum: CmdActivityTypeEnum.recharge_seven,
      money: 'hidden',
    },
  ],
};
