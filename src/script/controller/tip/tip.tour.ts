import { FW } from '../../../framework/FW';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import { Game } from '../../Game';
import type { Screens } from '../../screens';

const DAY = 86_400_000;

export const screens: Screens = {
  toast: () => Game.showTip(FW.G_W('角色删除成功')),
  message: () => Game.CtrlMgr.CtrlTip.showPanelTip({ tip: FW.G_W('使用成功，所选物品已在您的背包中') }),
  question: () =>
    Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('使用限时队列道具，立即获得一个持续2小时的额外行军队列'),
      isDouble: true,
    }),
  update: () => Game.CtrlMgr.CtrlTip.showPanelBeforeLoginTip({}),
  ban: () =>
    Game.CtrlMgr.CtrlTip.showPanelBeforeLoginTip({
      showStatusLabel: '账号已被封',
      time: TimeUtil.time2String3(Date.now() + DAY, true),
      isRich: true,
    }),
};
