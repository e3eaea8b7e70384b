/*
 * Plays the treasure activity through its real panels in a test game. Before each test a player
 * with 1000 diamonds enters and opens the hub on the treasure tab, which `host` then holds. The
 * tests cover a winning opening, leaving during the turning, and paging in the ranking. Time is
 * driven by the test kit, so the order of taps and waits matters.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import type { CmdMysticalTreasuresRankItem } from '../../netProto/accounts';
import { PanelTip3 } from '../../script/controller/tip/boxes/PanelTip3';
import { Game } from '../../script/Game';
import { plainText } from '../../uikit';
import type { Component } from '../../uikit';
import { PanelActivity2 } from '../activity/PanelActivity2';
import { PanelTreasureFeverGetReward } from './PanelTreasureFeverGetReward';
import { PanelTreasureFeverRecord } from './PanelTreasureFeverRecord';
import type { TabTreasureFever } from './TabTreasureFever';
import type { TabTreasureFeverActivity } from './TabTreasureFeverActivity';
import type { TabTreasureFeverRank } from './TabTreasureFeverRank';

let game: Player;
let host: TabTreasureFever;
beforeEach(async () => {
  game = await enterGame();
  game.player.put('CmdPlayer', { diamond: 1000 });
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabTreasureFever');
  const hub = await panel(PanelActivity2);
  // The hub runs the treasure tab, which runs a tab of its own; both have to be there before a
  // test reads them.
  await until(() => !!hub.getRunningGameTab()?.getRunningGameTab());
  host = hub.getRunningGameTab() as TabTreasureFever;
  await settled();
});

const diamonds = (): number => game.player.store.get('CmdPlayer')!.diamond;

it('turns three totems for each treasure, whose share of the pool and finds the player gets, and all hear of', async () => {
  const page = host.getRunningGameTab() as TabTreasureFeverActivity;
  game.player.put('CmdPlayer', { name: '[b]Mira' });
  // The first of all totems, three times, and the first find
  const luck = vi.spyOn(Math, 'random').mockReturnValue(0);
  // Read before the opening, since the answer already changes the number on the page.
  const pool = Number(page.com.tm('文本_总数').text);
  await tap(page.com, '按钮_开启1次');
  await tap((await panel(PanelTip3)).com, '资源按钮');
  await settled();
  luck.mockRestore();
  // The opening adds 20 to the pool, and the winning combination takes half. A pool of 1000 would
  // give 510.
  const won = Math.floor((pool + 20) / 2);
  // One opening costs 60, so with that pool 1450 diamonds would be left.
  expect(diamonds()).toBe(1000 - 60 + won);
  // The diamonds are already booked, but the panel waits until the reels have finished.
  expect(FW.GamePanelMgr.getGamePanelByClass(PanelTreasureFeverGetReward)).toBeUndefined();
  const { com } = await panel(PanelTreasureFeverGetReward);
  expect([com.tm('list1').numItems, page.com.tmc('中奖').isOn, page.com.tm('组件_进度').value]).toEqual([1, true, 10]);
  await tap(com, '按钮_确定');
  await settled();

  await tap(page.com, '按钮_记录');
  const records = await panel(PanelTreasureFeverRecord);
  await settled();
  const [first] = records.com.tm('list').children as readonly Component[];
  // The name has to appear as `plainText` gives it, since the player put markup into it.
  expect([first!.tm('文本_描述')!.text, first!.tm('文本_名字')!.text]).toEqual([
    expect.stringContaining(String(won)),
    expect.stringContaining(plainText('[b]Mira')),
  ]);
});

it('asks about the price once, and says at once what was won when the player has left', async () => {
  const page = host.getRunningGameTab() as TabTreasureFeverActivity;
  // Enough for one opening and for ten, so that the price check stops neither.
  game.player.put('CmdPlayer', { diamond: 5000 });
  await tap(page.com, '按钮_开启1次');
  const question = await panel(PanelTip3);
  // With the box ticked, the opening of ten below goes ahead without a question.
  await tap(question.com, '按钮_通用_勾选');
  await tap(question.com, '资源按钮');
  await tap((await panel(PanelTreasureFeverGetReward)).com, '按钮_确定');
  await settled();
  await tap(page.com, '按钮_开启10次');
  // Well short of the 1920 ms of a full turn, so the hub closes while the reels still move.
  await advance(300);
  await (await panel(PanelActivity2)).closePanel();
  const { com } = await panel(PanelTreasureFeverGetReward);
  // The panel comes although its page is gone, with one row for each of the ten treasures.
  expect(com.tm('list1').numItems).toBe(10);
});

it('leads to the own place in the ranking, from where the list grows at both ends', async () => {
  const asked: number[] = [];
  const rankOf = (index: number): CmdMysticalTreasuresRankItem => ({
    cmdBasePlayer: { id: BigInt(index), name: `P${index}`, gender: 1, level: 1, img: '', headFrameRefId: 0 },
    index,
    point: 100 - index,
    worldZoneRefId: 0,
    serverId: 1,
    serverName: 'S1',
  });
  vi.spyOn(Game.AppNetwork, 'sendHttp').mockImplementation(async (_name, data) => {
    const { page } = data as unknown as { page: number };
    asked.push(page);
    // Pages 1 to 3 are full and page 4 has 5 rows, which makes 29 players in all.
    const size = page > 3 ? 5 : 8;
    const tlCmdMysticalTreasuresRankItem = Array.from({ length: size }, (_, i) => rankOf((page - 1) * 8 + i + 1));
    // Place 17 lies on page 3, where the jump should lead.
    return { tlCmdMysticalTreasuresRankItem, myRanking: 17 };
  });
  host.swithToTab('TabTreasureFeverRank');
  await until(() => host.getRunningGameTab()?.className === 'TabTreasureFeverRank');
  await settled();
  const { com } = host.getRunningGameTab() as TabTreasureFeverRank;
  const list = com.tm('list');
  await tap(com, '按钮_跳转查看');
  await settled();
  for (const way of ['pullDown', 'pullUp', 'pullUp', 'pullDown', 'pullDown'] as const) {
    list.emit(way);
    await settled();
  }
  // Page 1 comes on opening and 3 by the jump. The pulls then bring 2, 4, nothing, 1 and nothing,
  // as both ends have been reached. The two pulls without a request match the two tips.
  expect([asked, list.numItems, game.tips.length]).toEqual([[1, 3, 2, 4, 1], 29, 2]);
  expect((list.children[0] as Component).tm('文本_名字')!.text).toBe('P1');
});
