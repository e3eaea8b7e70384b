import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { ViewAt } from '../../uikit';
import type { PanelTower } from './PanelTower';

/** Milliseconds in which a screen has come to rest. */
const OPENING = 500;

const climb = async () => {
  const ctrl = await Game.CtrlMgr.getCtrlTower();
  await ctrl?.checkShowPanelTower();
  return ctrl;
};

export const screens: Screens = {
  floor: climb,
  degrees: async () => {
    const { degree: _, ...tower } = Game.ModelMgr.ModelTower.getCmdTower() ?? { startTime: Game.ModelMgr.ModelTime.serverTime! };
    Game.ModelMgr.ModelTower.setCmdTower({ reliveTimes: 0, floor: 0, tlCmdTowerBlock: [], ...tower, degree: 0 });
    await (await Game.CtrlMgr.getCtrlTower())?.showPanelTowerDegree();
  },
  shop: async () => (await climb())?.showPanelTowerShop(),
  purchase: async () => (await climb())?.showPanelTowerShopBuy({ refId: 1, buyTimes: 0 }),
  blessings: async () => (await climb())?.showPanelTowerBuff([{ attributeRefId: 1001, value: 60n, valueStr: '60' }]),
  /** Whoever waits on the next block. */
  block: async () => {
    await climb();
    await FW.Task.delay(OPENING);
    const { com } = FW.GamePanelMgr.getGamePanelByClassName('PanelTower') as PanelTower;
    const rows = com.tm('组件_层', 'list').children as ViewAt<'ui://tower/组件_通天塔_行'>[];
    const blocks = rows.flatMap((row) => row.tm('list').children as ViewAt<'ui://tower/组件_通天塔_格'>[]);
    blocks.find((block) => block.tmc('状态').selectedPage === '可以打')?.emit('click', undefined as never);
    await FW.Task.waitUntil(() => !!FW.GamePanelMgr.getGamePanelByClassName('PanelTowerBlockInfo'));
    await FW.Task.delay(OPENING);
  },
};
