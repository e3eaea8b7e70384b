/*
 * Buttons for logs, device and timing reports and frame statistics. Some flip a state with every
 * press, while `onLog`, `offLog`, `fps` and `nofps` name the state they want, so pressing them
 * twice does no harm.
 */
import { BaseImpl } from '../../../../../framework/base/BaseImpl';
import { logSink } from '../../../../../framework/base/log';
import { boot } from '../../../../../framework/boot';
import { Game } from '../../../../Game';
import { ResMgr } from '../../../../utils/ResMgr';
import { hideStatistics, showStatistics, toggleLog } from '../switches';
import type { GmButton } from './button';

/**
 * Does nothing where the host has no `wx` or its `wx` lacks `setEnableDebug`.
 */
const setHostLog = (enableDebug: boolean): void => boot.wx?.setEnableDebug?.({ enableDebug });

export const watch: readonly GmButton[] = [
  {
    name: '日志',
    run: () => {
      toggleLog();
      logSink.write('log', `isNeedLoadRes: ${ResMgr.instance.isNeedLoadRes()}`);
    },
  },
  { name: '显示日志', run: () => (BaseImpl.showLog = !BaseImpl.showLog) },
  { name: 'onLog', run: () => setHostLog(true) },
  { name: 'offLog', run: () => setHostLog(false) },
  { name: '设备信息', run: () => Game.CtrlMgr.CtrlTip.showPanelBrowser() },
  { name: '耗时信息', run: () => Game.CtrlMgr.CtrlTip.showPanelBrowser('costTimeByTime') },
  { name: 'fps', run: showStatistics },
  { name: 'nofps', run: hideStatistics },
];
