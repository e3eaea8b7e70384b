import { expect, it } from 'vitest';
import { tap, until } from '../../../../tests/kit';
import { enterGame, open, settled } from '../../../../tests/kit/game';
import { Game } from '../../../script/Game';
import { PanelTech } from './PanelTech';

it('has all research in one window, whose later tabs open with the level of the player', async () => {
  const { player, tips } = await enterGame();
  await Game.CtrlMgr.getCtrlTech();
  player.put('CmdPlayer', { level: 11 });
  await settled();
  const window = await open(PanelTech, {});
  const shown = (): string | undefined => window.getRunningGameTab()?.className;
  await until(() => shown() === 'TabTechFaZhan');
  await tap(window.com, '按钮_兵种克制');
  expect([shown(), tips.length]).toEqual(['TabTechFaZhan', 1]);
  await tap(window.com, '按钮_强化部件');
  await until(() => shown() === 'TabTechBuJian');
  expect(window.com.tmc('分页').selectedPage).toBe('强化部件');
});
