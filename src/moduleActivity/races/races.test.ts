/*
 * Runs the race pages in a started game against its local server, and checks placesOf on bare
 * tables. The page tests open a tab by its class name and read the texts, the bar and the chests
 * from the live view. What a case needs is put into the player's store or into the server's
 * answers before the page opens, since the page asks when it comes up. The last test moves the
 * clock instead, past the end of two races and then on by a week.
 */
import { expect, it, vi } from 'vitest';
import { beat } from '../../../localserver/game/life';
import { putHero } from '../../../localserver/game/heroes';
import { mailsOf } from '../../../localserver/game/people/mails';
import { advance, drag, tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import { FW } from '../../framework/FW';
import { CmdRankType } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { DAY, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelNewerCarnival } from '../activity/PanelNewerCarnival';
import { placesOf } from './places';
import type { TabRace } from './TabRace';

/**
 * The cast is not checked: the hub returns whichever tab is running, so the name has to be that of
 * a race page.
 */
async function openRace(name: string): Promise<TabRace['com']> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const hub = await panel(PanelNewerCarnival);
  await settled();
  return (hub.getRunningGameTab() as TabRace).com;
}

const HEROES = [1_200_001, 1_200_002, 1_200_003, 1_200_004, 1_200_005];

// The level race hands over no shown value, so its own text is expected to be empty. reached has
// one sign for each chest, and bar is the filled part in rounded percent.
it.each([
  { page: 'TabActivityRankLevel', own: '', reached: '!!---', bar: 30 },
  { page: 'TabActivityRankHero', own: '1538', reached: '!----', bar: 13 },
  { page: 'TabActivityRankSoldierCompoment', own: '0', reached: '-----', bar: 0 },
])('$page shows the own place, chests for what was reached, and pays once', async ({ bar, own, page, reached }) => {
  const { player, tips } = await enterGame();
  player.change(() => {
    player.store.put('CmdPlayer', { level: 11 });
    for (const hero of HEROES) putHero(player.store, hero);
  });
  // The mock resolves at once and opens nothing, so the chest stays free for the second tap, and
  // its calls can be counted.
  const rewards = vi.spyOn(Game.CtrlMgr.CtrlTip, 'showPanelShowReward').mockResolvedValue(undefined);
  const com = await openRace(page);
  // Both helpers read the view anew at each call, as a claim changes the state of a chest.
  const boxes = () => com.tm('组件_里程碑', 'list').children as ViewAt<'ui://activityRank/组件_冲级大赛_宝箱'>[];
  const chests = () =>
    boxes()
      .map((box) => ({ 未完成: '-', 可领取: '!', 已领取: '+' })[box.tmc('状态').selectedPage])
      .join('');
  // The bar is compared as a share of its own maximum, so the test does not depend on the scale.
  const { max, value } = com.tm('组件_里程碑', '进度条');
  expect([com.tm('文本_战力').text, chests(), Math.round((value / max) * 100)]).toEqual([own, reached, bar]);
  expect(com.tm('文本_排名').text).toMatch(own === '0' ? /未上榜/ : /我的名次：\d/);
  // Without a chest to claim, as in the soldier case, the test ends here.
  if (!reached.startsWith('!')) return;
  await tap(boxes()[0]!);
  await until(() => chests().startsWith('+'));
  // A second tap on the claimed chest must bring only the tip, so the reward panel still counts
  // one call.
  await tap(boxes()[0]!);
  expect([rewards.mock.calls.length, tips.at(-1)]).toEqual([1, '已领取']);
});

// Ranges that reach across rank 5 are cut: 4 to 10 gives 4 and 5 on their own and leaves 6-10.
// From 5 to 6 only rank 6 is left, and it stays a range, labelled 6-6.
it.each([
  {
    ranges: [
      [1, 1],
      [2, 2],
      [3, 3],
      [4, 5],
      [6, 10],
      [11, 50],
    ],
    labels: ['1', '2', '3', '4', '5', '6-10', '11-50'],
  },
  {
    ranges: [
      [1, 1],
      [2, 2],
      [3, 3],
      [4, 10],
    ],
    labels: ['1', '2', '3', '4', '5', '6-10'],
  },
  {
    ranges: [
      [1, 1],
      [2, 2],
      [3, 3],
      [4, 4],
      [5, 6],
    ],
    labels: ['1', '2', '3', '4', '5', '6-6'],
  },
])('tells the first five places apart: $labels', ({ labels, ranges }) => {
  const rows = ranges.map(([startIndex = 0, endIndex = 0]) => ({ startIndex, endIndex, min: 1, reward: [] }));
  expect(placesOf(rows).map(({ first, isSingle, last }) => (isSingle ? String(first) : `${first}-${last}`))).toEqual(labels);
});

it('has a chest for each row of its table, and leads to those beyond the edge', async () => {
  const { server } = await enterGame();
  const rows = Game.RefMgr.RefRankPlayerLevelBox.getTlRef();
  // The first two rows are repeated at the end, which makes the row of chests longer than usual.
  vi.spyOn(Game.RefMgr.RefRankPlayerLevelBox, 'getTlRef').mockReturnValue([...rows, ...rows.slice(0, 2)]);
  const tlCmdRankReward = [1, 2, 3, 4, 5, 6, 7].map((refId) => ({ refId, status: 1 }));
  server.answers.CmdRankPlayerLevelListReqMsg = () => ({ myRanking: -1, tlCmdRankReward });
  const com = await openRace('TabActivityRankLevel');
  const boxes = com.tm('组件_里程碑', 'list').children;
  // Dragging the fifth chest to where the first one was moves the row along, so that the seventh
  // can be tapped.
  await drag(boxes[4]!, boxes[0]!);
  await tap(boxes[6]!);
  // Chests count from 0 and refId from 1, so the chest at index 6 claims 7.
  await until(() => server.lastRequest('CmdRankPlayerLevelRewardReqMsg')?.refId === 7);
  await settled();
});

it('ends for all who look on, and pays by mail', async () => {
  const { player, server, tips } = await enterGame();
  player.put('CmdPlayer', { level: 30 });
  for (const page of ['TabActivityRankHero', 'TabActivityRankLevel']) await openRace(page);
  // Both races end two seconds from now; the three seconds that follow take them past it.
  for (const cmdRankType of [CmdRankType.player_level, CmdRankType.hero_fight_power])
    player.put('CmdRankActivity', { cmdRankType, endTime: serverNow() + 2 }, cmdRankType);
  await advance(3000);
  // Two race pages were visited, yet the tip may come only once, and no panel may stay open.
  expect([tips.filter((tip) => tip === '活动已结束'), FW.GamePanelMgr.getAllRunningGamePanel().length]).toEqual([
    ['活动已结束'],
    0,
  ]);
  // DAY is in seconds, while sleep takes milliseconds.
  sleep(7 * DAY * 1000);
  beat(server);
  await settled();
  expect(mailsOf(player.store).filter(({ content }) => content.includes('mail_welcome_level'))).toHaveLength(1);
  expect(Game.ModelMgr.ModelRank.chekRankLevelIsOpen()).toBe(false);
});
