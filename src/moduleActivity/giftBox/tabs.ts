import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { TabGiftBox } from '../../script/controller/ActivityCommon/TabGiftBox';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';

const { welfare } = CmdActivityTypeEnum;
/** In `RefActivityTypeTab`. Festivals may have the page in a screen of their own. */
const LIMITED = 3;

export const tabs: Tabs = {
  limited: [
    {
      _class: TabGiftBox,
      btnKey: 'fulilihe',
      cmdActivityTypeEnum: welfare,
      isShown: () => Game.RefMgr.RefActivityTypeTab.getData(welfare)?.tab === LIMITED,
    },
  ],
};
