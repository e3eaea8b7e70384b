import { expect, it } from 'vitest';
import type { CmdWicketInfoRspMsg } from '../../netProto/messages';
import { now } from '../../../localserver/protocol';
import { battleAt } from '../../../localserver/game/capital/votes';
import { tap, until } from '../../../tests/kit';
import { enterGame, open, sleep } from '../../../tests/kit/game';
import { liveIn } from '../../../tests/kit/zone';
import type { ViewAt } from '../../uikit';
import { FW } from '../../framework/FW';
import { Game } from '../../script/Game';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { HOUR, midnight } from '../../script/utils/serverCalendar';
import { titleOf } from './startTimes';
import { PanelActivityOpenTime } from './PanelActivityOpenTime';
import type { OpenTimeParam } from './PanelActivityOpenTime';

const WEDNESDAY = { week: 3, hour: 20 };
const FRIDAY = { week: 5, hour: 20 };
const SUNDAY = { week: 7, hour: 20 };
type Row = ViewAt<'ui://activityOpen/组件_活动开战时间_项'>;
const shown = (com: PanelActivityOpenTime['com']) => {
  const rows = com.tm('list');
  const all = Array.from({ length: rows.numItems }, (_, i) => rows.itemAt(i) as Row);
  return { rows: all, marked: all.findIndex((row) => row.tmc('自己').selectedPage === '是'), time: com.tm('文本_时间').text };
};

const told = (status: number, more: Partial<CmdWicketInfoRspMsg> = {}, isChosen = false): CmdWicketInfoRspMsg => ({
  cmdWicketType: null,
  status,
  endTime: now() + 60,
  openTime: now(),
  tlCmdWicketResult: [
    { ...WEDNESDAY, number: 1, select: false },
    { ...FRIDAY, number: 3, select: isChosen },
  ],
  ...more,
});
const chosen = (status: number): CmdWicketInfoRspMsg => told(status, {}, true);

it.each([
  ['Asia/Kolkata', '周日 17:30', '5月15日 9:30'],
  ['America/Los_Angeles', '周日 5:00', '5月14日 21:00'],
  ['Pacific/Auckland', '周一 0:00', '5月15日 16:00'],
])('names hours as the clocks in %s do', async (place, weekly, daily) => {
  await enterGame();
  liveIn(place);
  expect([titleOf({ weekly: 7, hour: 20 }, now()), titleOf({ weekly: 0, hour: 12 }, now())]).toEqual([weekly, daily]);
});

it('shows what can be done about the time, and what was decided', async () => {
  const client = await enterGame();
  client.player.put('CmdPlayer', { level: 12 });
  const crown = async () => {
    client.player.put('CmdCapitalOfficerPlayer', { type: 1 });
    await until(() => Game.ModelMgr.ModelCapital.isOfficerIsCapital());
  };
  const cases: [expected: string, answer: CmdWicketInfoRspMsg, param?: Partial<OpenTimeParam>, before?: () => unknown][] = [
    ['players vote, none', told(1)],
    ['players wait, Wednesday', told(1, { cmdWicketType: { type: 1, ...WEDNESDAY } })],
    ['players over, Friday first', chosen(2)],
    // The usual time stands where nobody has chosen
    ['players over, Sunday first', told(2)],
    ['players over, Sunday first', told(1, { endTime: 0 })],
    ['players over, Friday first', chosen(1), { isVoteIng: false }],
    ['king wait, none', told(3, { cmdWicketType: { type: 1, ...WEDNESDAY } })],
    ['king choose, none', told(3), {}, crown],
    ['king over, Friday first 选', chosen(4)],
    ['king over, Sunday first 默认', told(3, { endTime: 0 })],
  ];
  const results: string[] = [];
  const days = { Wednesday: WEDNESDAY, Friday: FRIDAY, Sunday: SUNDAY };
  const names = new Map(Object.entries(days).map(([name, { hour, week: weekly }]) => [titleOf({ weekly, hour }, now()), name]));
  for (const [, answer, param, before] of cases) {
    await before?.();
    client.server.answers.CmdWicketInfoReqMsg = () => answer;
    const { com } = await open(PanelActivityOpenTime, { key: 'capital', ...param });
    await until(() => com.tm('list').numItems > 0);
    const { marked, rows: all, time } = shown(com);
    const [row] = all;
    const isOver = row!.tmc('结束').selectedPage === 'yes';
    const who = row!.tmc('类型').selectedPage === '国王' ? 'king' : 'players';
    const step = isOver
      ? 'over'
      : row!.tm('按钮_投票').shownByPage
        ? 'vote'
        : row!.tm('按钮_选择').shownByPage
          ? 'choose'
          : 'wait';
    const name = marked < 0 ? 'none' : names.get(all[marked]!.tm('文本_时间').text);
    const result = isOver && who === 'king' ? ` ${row!.tmc('结果').selectedPage}` : '';
    results.push(`${who} ${step}, ${name}${isOver && marked === 0 ? ' first' : ''}${result}`);
    expect(time.includes('已结束')).toBe(isOver);
    await FW.GamePanelMgr.removeAllGamePanel();
  }
  expect(results).toEqual(cases.map(([expected]) => expected));
});

it('knows the times after a vote whose answer lacks them', async () => {
  const { player, server } = await enterGame();
  player.put('CmdPlayer', { level: 12 });
  server.answers.CmdWicketInfoReqMsg = () => told(1);
  server.answers.CmdWicketVoteReqMsg = ({ cmdWicketType }) => told(1, { cmdWicketType, endTime: 0, openTime: 0 });
  const { com } = await open(PanelActivityOpenTime, { key: 'treasure' });
  await until(() => com.tm('list').numItems > 0);
  const usual = com.tm('desc').text;
  await tap(shown(com).rows[1]!, '按钮_投票');
  await until(() => shown(com).marked === 1);
  expect([shown(com).time.includes('已结束'), com.tm('desc').text]).toEqual([false, usual]);
});

it('counts a vote once, and has dragons come at the hour that has won', async () => {
  const { player, server } = await enterGame();
  player.put('CmdPlayer', { level: 12 });
  // Players vote in the small hours
  sleep(14 * HOUR * 1000);
  const badge = Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityWicketTreasure);
  const { com } = await open(PanelActivityOpenTime, { key: 'treasure' });
  await until(() => com.tm('list').numItems > 0);
  await until(() => badge.getIsActive());
  await tap(shown(com).rows[2]!, '按钮_投票');
  await until(() => shown(com).marked === 2);
  expect(badge.getIsActive()).toBe(false);
  const again = { cmdWicketType: { type: 2, week: 0, hour: 12 } };
  expect(await Game.AppNetwork.send('CmdWicketVoteReqMsg', again)).toBeUndefined();
  expect(await Game.AppNetwork.send('CmdWicketSelectReqMsg', again)).toBeUndefined();
  sleep(9 * HOUR * 1000);
  await until(() => shown(com).rows[0]!.tmc('结束').selectedPage === 'yes');
  const { hour, vote } = (await Game.AppNetwork.send('CmdActivityTreasureInfoReqMsg', {}))!;
  const won = titleOf({ weekly: 0, hour }, now());
  await until(() => shown(com).rows[0]!.tm('文本_时间').text === won);
  expect([vote, shown(com).marked, battleAt(server, 'treasure')]).toEqual([false, 0, midnight() + hour * HOUR]);
});
