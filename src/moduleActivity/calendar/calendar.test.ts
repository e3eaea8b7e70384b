/*
 * Checks the calendar and the news against a local game server. Two tests call comingEvents
 * directly with made-up days and times; the others open the real pages and tap on them. A player
 * enters anew before each test, so changes to the store or to the server's answers are made within
 * the test that needs them. Days and times are in seconds.
 */
import { beforeEach, expect, it } from 'vitest';
import { readNews } from '../../../localserver/game/people/news';
import { tap, until } from '../../../tests/kit';
import { enterGame, panel, settled, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { liveIn } from '../../../tests/kit/zone';
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { Game } from '../../script/Game';
import { DAY, HOUR, midnight, serverNow } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';
import { comingEvents } from './events';
import { PanelCalendarEvent } from './PanelCalendarEvent';
import { daysFrom } from './placing';
import { TabActivityCalendar } from './TabActivityCalendar';
import type { TabActivityNotice } from './TabActivityNotice';
import { TabActivityWorldInfo } from './TabActivityWorldInfo';

let client: Player;

beforeEach(async () => {
  client = await enterGame();
});

/**
 * Opens the activity panel on the notice tab, then switches to the wanted sub tab. Each step waits
 * for the one before, since a tab is not running at once after the call that asks for it. The host
 * is returned, and tests take the running sub tab from it.
 */
async function notice(page: typeof TabActivityCalendar | typeof TabActivityWorldInfo) {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabActivityNotice');
  const hub = await panel(PanelActivity);
  await until(() => hub.getRunningGameTab()?.className === 'TabActivityNotice');
  const host = hub.getRunningGameTab() as TabActivityNotice;
  host.swithToTab(page.__cname);
  await until(() => host.getRunningGameTab() instanceof page);
  await settled();
  return host;
}

it('shows activities by their times, and not those that are over', async () => {
  const { player } = client;
  const today = midnight();
  player.change(() => {
    // The player's activities are cleared, so that those put in below are the ones the server
    // announces.
    for (const { id } of player.store.rows('CmdActivitySimple')) player.store.remove('CmdActivitySimple', { id }, id);
  });
  // Both ends are counted in days from the server's midnight: 2.5 is noon of the day after
  // tomorrow, so the first run touches three days from today on.
  const runs = [
    { cmdActivityTypeEnum: CmdActivityTypeEnum.charm, from: -3, to: 2.5 },
    { cmdActivityTypeEnum: CmdActivityTypeEnum.star_pray, from: -4, to: 0 },
    // Earlier today
    { cmdActivityTypeEnum: CmdActivityTypeEnum.halloween, from: -4, to: 0.01 },
    { cmdActivityTypeEnum: CmdActivityTypeEnum.cornucopia, from: 5, to: 9 },
    { cmdActivityTypeEnum: CmdActivityTypeEnum.magic_cabin, from: 7, to: 9 },
  ];
  for (const [i, { cmdActivityTypeEnum, from, to }] of runs.entries()) {
    const cmdActivityTime = { startTime: today + from * DAY, endTime: today + to * DAY };
    player.put('CmdActivitySimple', { id: 900 + i, cmdActivityTypeEnum, cmdActivityTime }, 900 + i);
  }
  await settled();
  // Days of the server, whatever the zone of the device
  const days = Array.from({ length: 8 }, (_, i) => today + i * DAY);
  // The battle begins an hour before midnight and runs past it, which is why it takes two columns
  // below.
  const events = comingEvents(today + 23 * HOUR, days);
  const shown = Object.fromEntries(events.map(({ column, days: length, key }) => [key, [column, length]]));
  // The run from day 5 to day 9 is cut at the edge of the calendar: columns 5 and 6 remain, so its
  // length is 2.
  expect(shown).toMatchObject({ renqizhixing: [0, 3], jubaopen: [5, 2], julongbaozang: [0, 2] });
  // One ended exactly at midnight, one about 14 minutes later, and one begins on day 7, just
  // behind the last column.
  expect([shown.xinghuiqifu, shown.huanlewansheng, shown.mofaxiaowu]).toEqual([undefined, undefined, undefined]);
});

// The battle comes every week at noon. Yesterday's returns in 7 - 1 = 6 days and the one before
// that in 5. Eight days ago was the same weekday as yesterday, so it gives 6 again. One that isn't
// over keeps its own day, column 0.
it.each([
  { name: 'is on', from: 0, column: 0 },
  { name: 'was yesterday', from: -1, column: 6 },
  { name: 'was two days ago', from: -2, column: 5 },
  { name: 'was last week', from: -8, column: 6 },
])('shows the next battle for the treasure when the last one $name', ({ column, from }) => {
  const today = midnight();
  const days = Array.from({ length: 8 }, (_, i) => today + i * DAY);
  const treasure = comingEvents(today + from * DAY + 12 * HOUR, days).find(({ key }) => key === 'julongbaozang');
  expect(treasure?.column).toBe(column);
});

it('begins with the day of the player, also when that ends while he looks', async () => {
  // The zone has to be set before the page works out its days.
  liveIn('America/Los_Angeles');
  const { com } = (await notice(TabActivityCalendar)).getRunningGameTab() as TabActivityCalendar;
  const today = com.tm('组件_日期0', '文本_日期');
  const tomorrow = com.tm('组件_日期1', '文本_日期').text;
  // Goes to one second before the player's day ends: with 3600 seconds left it sleeps 3599000
  // milliseconds.
  sleep((daysFrom(serverNow())[1]! - serverNow() - 1) * 1000);
  await Game.ModelMgr.ModelTime.syncTimeByServer();
  // The day isn't over yet. The headings move when the countdown ends and the page loads again, so
  // the next line waits for that.
  expect(today.text).not.toBe(tomorrow);
  await until(() => today.text === tomorrow);
});

it('leads to what goes on today', async () => {
  const { com } = (await notice(TabActivityCalendar)).getRunningGameTab() as TabActivityCalendar;
  const rows = com.tm('list').children as ViewAt<'ui://activityCalendar/组件_日历_活动项目'>[];
  // Found by name, as its place in the list depends on what else goes on.
  const row = rows.find((each) => each.tm('按钮_活动').text === Game.RefMgr.RefActivityCalendar.getData('julongbaozang')!.name);
  await tap(row!, '按钮_活动');
  await tap((await panel(PanelCalendarEvent)).com.tm('组件_弹窗'), '按钮_前往');
  // The way closes the activity panel and opens it again, so the panel is looked up anew on each
  // check.
  await until(() => FW.GamePanelMgr.getGamePanelByClass(PanelActivity)?.getRunningGameTab()?.className === 'TabDragonTreasure');
});

it('opens the latest article, and lets players like each once and in time', async () => {
  const { player, server, tips } = client;
  // Nobody can read what the server adds to two of them
  server.answers.CmdActivityWorldInfomationInfoReqMsg = ({ tlActivityId }, { game, store }) => {
    const [first, ...others] = readNews(game, store, tlActivityId);
    // Payloads that the client can't decode; their articles have to appear all the same.
    const own = ['', 'CmdOfTomorrow'].map((clazz) => ({ clazz, data: new Uint8Array() }));
    return { tlCmdActivity: [first!, ...others.map((each, i) => ({ ...each, cmdPlayerActivity: own[i]! }))] };
  };
  const { com } = (await notice(TabActivityWorldInfo)).getRunningGameTab() as TabActivityWorldInfo;
  const list = com.tm('list');
  await until(() => list.numItems === 3);
  const row = (index: number) => list.itemAt(index) as ViewAt<'ui://activityCalendar/组件_资讯'>;
  const states = () => [0, 1, 2].map((i) => row(i).tmc('状态').selectedPage);
  expect(states()).toEqual(['打开', '关闭', '关闭']);
  await tap(row(1), '按钮_开关');
  expect(states()).toEqual(['关闭', '打开', '关闭']);

  // Read before the tap, to compare with afterwards.
  const likes = Number(row(0).tm('按钮_点赞').text);
  await tap(row(0), '按钮_点赞');
  await until(() => Number(row(0).tm('按钮_点赞').text) === likes + 1);
  // The article is liked by now, so this tap brings a tip and no request.
  await tap(row(0), '按钮_点赞');
  // The list puts the latest start first, so the oldest activity is the one in row 2.
  const [oldest] = player.store
    .rows('CmdActivitySimple')
    .filter(({ cmdActivityTypeEnum }) => cmdActivityTypeEnum === CmdActivityTypeEnum.world_infomation)
    .toSorted((a, b) => a.cmdActivityTime.startTime - b.cmdActivityTime.startTime);
  // Moves the activity into the distant past while its article still stands in the list, as when
  // it expires before the player's eyes.
  player.put('CmdActivitySimple', { cmdActivityTime: { startTime: 1, endTime: 2 } }, oldest!.id);
  await settled();
  await tap(row(2), '按钮_点赞');
  expect(tips).toEqual(['已赞', '资讯已过期']);
  // Three taps on like, but one request: the two refusals were decided by the client.
  expect(server.received.filter((name) => name === 'CmdActivityWorldInfomationLikeReqMsg')).toHaveLength(1);
});
