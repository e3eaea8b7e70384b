/*
 * Tests the popups that celebrate a new level: what they show, when their turn comes, and how the
 * tutorial holds other panels back. Each test enters the game through `enter`, puts a changed
 * `CmdPlayer`, and then reads the panel that opens. Spies watch the platform calls and fix the
 * answers about function limits and the guide.
 */
import { expect, it, vi } from 'vitest';
import { advance, tap, texts, until } from '../../../../tests/kit';
import { enterGame, panel } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';
import { PanelPlayerlLevelUp } from './PanelPlayerlLevelUp';
import { PanelPlayerlLevelUpAndFunction } from './PanelPlayerlLevelUpAndFunction';

/**
 * The kit's entry leaves `showPanelPlayerLevelUp` mocked, so the real method is put back here;
 * otherwise no popup would open.
 */
async function enter() {
  const client = await enterGame();
  vi.mocked(Game.CtrlMgr.CtrlPlayer.showPanelPlayerLevelUp).mockRestore();
  return client;
}

const opens = (level: number, name: string) => ({ level, name, icon: 'icons/world.png', desc: '' });

// Functions open at 5 and 7. Level 5 shows Map, then League with the notice for 7; level 6 opens
// nothing and shows the preview alone; level 8 has neither, so the plain panel comes instead.
it.each([
  { level: 5, shown: ['Map', 'League', '7级开放'], pages: ['否', '2'] },
  { level: 6, shown: ['League', '7级开放'], pages: ['是', '1'] },
  { level: 7, shown: ['League'], pages: ['否', '1'] },
  { level: 8, shown: [], pages: ['否', '0'] },
])('celebrates level $level with what it opens and what comes next', async ({ level, shown, pages }) => {
  const { player } = await enter();
  useTables({ RefLevelUpFunction: [opens(5, 'Map'), opens(7, 'League')], RefToolTip: [{ id: 1, desc: 'Merge!' }] });
  vi.spyOn(Game.ModelMgr.ModelFunctionLimit, 'isFunctionLimitByKey').mockReturnValue(true);
  player.put('CmdPlayer', { level });
  const { com } = await panel(shown.length ? PanelPlayerlLevelUpAndFunction : PanelPlayerlLevelUp);
  expect([com.tm('特效', 'number').text, com.tm('文本_提示').text]).toEqual([String(level), 'tip：Merge!']);
  expect([com.tmc('预告').selectedPage, com.tmc('位置').selectedPage]).toEqual(pages);
  expect(texts(com.tm('list')).filter(Boolean)).toEqual(shown);
  // The bar and the second effect reach their end state with time, so they are read after 1500 ms.
  await advance(1500);
  expect([com.tm('进度条').value, com.tm('特效2').visible]).toEqual([100, true]);
});

it('celebrates each level before anything else that waits, and tells the platform and the HUD', async () => {
  const { player } = await enter();
  const [levels, balance] = [vi.spyOn(Game.AppSdk, 'submitData'), vi.spyOn(Game.AppSdk, 'submitDataBalance')];
  const look = vi.spyOn(Game.CtrlMgr.CtrlPlayer, 'dispatchSubmit');
  await Game.CtrlMgr.CtrlUI.showPanelFreediamond();
  // Asked for before either level arrives, yet expected last in `seen`.
  Game.CtrlMgr.CtrlUI.showPanelGetNewBuilding(110_002, 3);
  player.put('CmdPlayer', { level: 2, diamond: 5 });
  await advance(1000);
  player.put('CmdPlayer', { level: 3 });
  await advance(1000);
  expect([levels.mock.calls, balance.mock.calls.length, look.mock.calls.length]).toEqual([
    [['RoleUplevel'], ['RoleUplevel']],
    0,
    0,
  ]);
  // The diamonds that came along with level 2 caused no balance report; diamonds that change alone
  // cause one.
  player.put('CmdPlayer', { diamond: 9 });
  await advance(1000);
  expect([balance.mock.calls.length, look.mock.calls.length]).toEqual([1, 1]);
  const seen: string[] = [];
  for (let i = 0; i < 4; i++) {
    const top = FW.GamePanelMgr.getRunningGamePanel()!;
    seen.push(top.className);
    await top.closePanel();
    // After the fourth panel none is left to wait for.
    await until(() => i === 3 || !!FW.GamePanelMgr.getRunningGamePanel());
  }
  const popup = 'PanelPlayerlLevelUpAndFunction';
  expect(seen).toEqual(['PanelFreediamond', popup, popup, 'PanelGetNewBuilding']);
});

it('leaves the screen to the tutorial as long as it leads to new functions', async () => {
  const { player } = await enter();
  // Each section except 102300 counts as finished.
  vi.spyOn(Game.ModelMgr.ModelGuide, 'getIsFinish').mockImplementation((section) => section !== 102_300);
  const forced = vi.spyOn(Game.CtrlMgr.CtrlGuide, 'isForced', 'get').mockReturnValue(true);
  player.put('CmdPlayer', { level: 5 });
  const { com } = await panel(PanelPlayerlLevelUpAndFunction);
  Game.CtrlMgr.CtrlUI.showPanelGetNewBuilding(110_002, 3);
  await tap(com, '按钮_确定');
  await advance(1000);
  expect(FW.GamePanelMgr.getRunningGamePanel()).toBeUndefined();
  // The panel asked for above has been waiting, and opens once the guide no longer forces.
  forced.mockReturnValue(false);
  await until(() => !!FW.GamePanelMgr.getRunningGamePanel());
});
