/*
 * Hosts the news and the calendar as sub tabs, with the news first where the model knows at least
 * one activity of that type.
 */
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { TabHaveSubTab } from '../../script/controller/common/TabHaveSubTab';
import { Game } from '../../script/Game';
import { TabActivityCalendar } from './TabActivityCalendar';
import { TabActivityWorldInfo } from './TabActivityWorldInfo';

const hasNews = (): boolean => Game.ModelMgr.ModelActivity.getActivityId(CmdActivityTypeEnum.world_infomation).length > 0;

/** What players should know: news, if there are any, and what comes next. */
export class TabActivityNotice extends TabHaveSubTab {
  static override readonly __cname: string = 'TabActivityNotice';

  /**
   * Worked out once for each instance: news that arrive while the tab exists don't add a button to
   * it.
   */
  override _tlBtnList = [
    ...(hasNews() ? [{ _class: TabActivityWorldInfo, btnPage: FW.G_W('世界资讯') }] : []),
    { _class: TabActivityCalendar, btnPage: FW.G_W('活动日历') },
  ];

  getPoolUrl() {
    return 'ui://activityCalendar/组件_活动_活动公告' as const;
  }
}
