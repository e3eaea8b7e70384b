import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabStartWelfareNew } from './TabStartWelfareNew';

export const tabs: Tabs = {
  main: [
    {
      _class: TabStartWelfareNew,
      btnKey: 'kaigongfuli',
      isShown: () => Game.ModelMgr.ModelActivity.checkIsOpenStartWelfare(),
    },
  ],
};
