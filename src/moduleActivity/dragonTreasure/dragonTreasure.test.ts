/*
 * Checks the state of the battle by the clock, how often its page asks, and an exchange from tap
 * to stock. The first test calls battleOf() directly with a set server time; the others go through
 * the screens with the test server. told() supplies an answer for a battle today, of which each
 * case changes what it needs.
 */
import { expect, it } from 'vitest';
import { now } from '../../../localserver/protocol';
import { advance, tap, until } from '../../../tests/kit';
import { enterGame, open, panel, settled } from '../../../tests/kit/game';
import type { CmdActivityTreasureInfoRspMsg } from '../../netProto/messages';
import { PanelExchageMore } from '../../script/controller/ActivityCommon/PanelExchageMore';
import { PanelShowReward } from '../../script/controller/tip/rewards/PanelShowReward';
import { Game } from '../../script/Game';
import { DAY, HOUR, midnight } from '../../script/utils/serverCalendar';
import type { ViewAt } from '../../uikit';
import { PanelActivity } from '../activity/PanelActivity';
import { battleOf } from './battle';
import { PanelTreasureExchage } from './PanelTreasureExchage';
import type { TabDragonTreasure } from './TabDragonTreasure';

const [SCALE, BLUEPRINT] = [504_080, 504_003];

const told = (more: Partial<CmdActivityTreasureInfoRspMsg> = {}): CmdActivityTreasureInfoRspMsg => ({
  cmdActivityTime: { startTime: midnight(), endTime: midnight() + DAY },
  vote: false,
  voteType: true,
  hour: 0,
  end: false,
  ...more,
});

it.each([
  { zone: 'of the server', ahead: 0 },
  { zone: 'that is already in the next day', ahead: -13 },
])('knows how the battle stands by the clock of a device $zone', async ({ ahead }) => {
  await enterGame();
  const { ModelTime } = Game.ModelMgr;
  // The server's zone is set relative to the device's. With -13, 20:30 on the server is 9:30 of
  // the next day on the device, so the use of local days would show.
  ModelTime.serverTimeZone = ahead - new Date().getTimezoneOffset() / 60;
  const today = midnight();
  const at = (hour: number, more?: Partial<CmdActivityTreasureInfoRspMsg>) => {
    ModelTime.serverTime = today + hour * HOUR;
    const { open: state, until: end } = battleOf(told(more));
    // Both the hour given and the one returned count from the server's midnight today, so 44 means
    // 20:00 tomorrow.
    return end ? `${state} ${(end - today) / HOUR}` : state;
  };
  // The battle lasts from 20 to 22. If it has ended early, the next one follows from endTime: 24 +
  // 20 = 44. If startTime was yesterday and endTime is today's midnight, it is 0 + 20 = 20.
  expect([
    at(19),
    at(20.5),
    at(22.5),
    at(22.5, { end: true }),
    at(20.5, { vote: true }),
    at(20.5, { cmdActivityTime: { startTime: 0, endTime: 0 } }),
    at(20.5, { cmdActivityTime: { startTime: today - DAY, endTime: today } }),
  ]).toEqual(['是 20', '进行中 22', '否', '是 44', '是', '否', '是 20']);
  // Comes last, as it changes the state for all later calls. The first battle is on the third day:
  // 2 * 24 + 20 = 68.
  ModelTime.startDate = today;
  expect(at(19)).toBe('首次开启 68');
});

it('asks a server that knows no further battle at most three times in ten seconds', async () => {
  const { server } = await enterGame();
  // Neither leaves anything to wait for: the first has no times, and the second leads to an end
  // that is already past, which could make the page ask without pause.
  const answers = [
    told({ cmdActivityTime: { startTime: 0, endTime: 0 } }),
    told({ cmdActivityTime: { startTime: now() - 2 * DAY, endTime: now() - 2 * DAY } }),
  ];
  for (const answer of answers) {
    server.answers.CmdActivityTreasureInfoReqMsg = () => answer;
    await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel('TabDragonTreasure');
    const hub = await panel(PanelActivity);
    await until(() => hub.getRunningGameTab()?.className === 'TabDragonTreasure');
    const page = hub.getRunningGameTab() as TabDragonTreasure;
    await settled();
    // Drops the requests of the opening, so that only those of the next ten seconds count.
    server.received.length = 0;
    await advance(10_000);
    expect(server.received.filter((name) => name === 'CmdActivityTreasureInfoReqMsg').length).toBeLessThanOrEqual(3);
    expect(page.com.tmc('开启').selectedPage).not.toBe('进行中');
    await hub.closePanel();
  }
});

it('takes scales for goods, and counts what is left', async () => {
  const { player } = await enterGame();
  player.put('CmdItem', { refId: SCALE, number: 7 }, SCALE);
  const held = (refId: number): number => player.store.get('CmdItem', String(refId))?.number ?? 0;
  const before = held(BLUEPRINT);
  const { com } = await open(PanelTreasureExchage);
  await until(() => com.tm('list').numItems > 0);
  // Fetched at each use, since load() sets up the list again after an exchange.
  const row = () => com.tm('list').itemAt(0) as ViewAt<'ui://common/组件_通用_兑换'>;
  await tap(row(), '按钮_兑换');
  const more = await panel(PanelExchageMore);
  more.com.tm('组件_数量选择').setCount(3);
  await tap(more.com, '按钮_兑换');
  await (await panel(PanelShowReward)).closePanel();
  await until(() => row().tm('文本_条件').text === '剩余：2/5');
  // Three exchanges at 2 scales each leave 7 - 6 = 1, and bring 3 * 5 = 15 blueprints.
  expect([held(SCALE), held(BLUEPRINT) - before]).toEqual([1, 15]);
});
