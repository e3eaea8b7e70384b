/*
 * Buttons that open the panels for systems, empty the file cache and flip a flag on `boot` between
 * 0 and 1.
 */
import { boot } from '../../../../../framework/boot';
import { FW } from '../../../../../framework/FW';
import { neighbours } from '../../../../../framework/neighbours';
import { Game } from '../../../../Game';
import type { GmButton } from './button';

export const systems: readonly GmButton[] = [
  {
    name: '系统工具',
    // The removal is awaited because it takes all game panels: a panel opened before it ended
    // could be removed with them.
    run: async () => {
      await FW.GamePanelMgr.removeAllGamePanel();
      await Game.CtrlMgr.CtrlTip.showPanelTest();
    },
  },
  { name: '清除缓存', run: () => neighbours.fileCache?.removeAll() },
  { name: '关闭飘雪', run: () => (boot.___stop_piaoxue = boot.___stop_piaoxue ? 0 : 1) },
  {
    name: '关闭功能',
    run: async () => {
      await FW.GamePanelMgr.removeAllGamePanel();
      await Game.CtrlMgr.CtrlTip.showPanelTestVisible();
    },
  },
];
