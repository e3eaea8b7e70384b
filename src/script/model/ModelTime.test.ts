import { beforeEach, expect, it, onTestFinished, vi } from 'vitest';
import { liveIn } from '../../../tests/kit/zone';
import { clock } from '../../engine';
import { logSink } from '../../framework/base/log';
import { EngineUtil } from '../../framework/EngineUtil';
import { NetSocket } from '../../framework/net/NetSocket';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import type { CmdGameResetBroMsg } from '../../netProto/messages';
import { EventCenter, EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import { ModelTime } from './ModelTime';

const HOUR = 3600;
/** 12:00 of some day on the device's clock, in seconds. */
const NOON = new Date(2030, 4, 15, 12).getTime() / 1000;

let time: ModelTime;
let days: number;
/** Seconds at which the server was asked. */
let asked: number[];
let place: 'city' | 'battle';

beforeEach(() => {
  const { AppNetwork, EventCenter: events, ModelMgr, RefMgr } = Game;
  const { localTimeDifference } = TimeUtil;
  days = 0;
  asked = [];
  place = 'city';
  // The server knows nothing of fast battles
  clock.scale = 2;
  Object.assign(Game, {
    AppNetwork: {
      isShow: () => true,
      isCanHeartbeat: () => true,
      sendNow: async () => void asked.push(Math.round(clock.unscaledNow / 1000)),
    },
    EventCenter: new EventCenter(),
    ModelMgr: { ModelCrossService: { syncTimeByServer: () => {} } },
    RefMgr: { RefGameResetConfig: { setting: () => 5 } },
  });
  // Summer time holds then if it does at noon
  vi.useFakeTimers({ toFake: ['Date'], now: NOON * 1000 });
  vi.spyOn(Game, 'onMainCity', 'get').mockImplementation(() => place === 'city');
  vi.spyOn(Game, 'onWorld', 'get').mockReturnValue(false);
  vi.spyOn(Date, 'now').mockImplementation(() => clock.unscaledNow);
  vi.spyOn(logSink, 'write').mockReturnValue();
  time = new ModelTime();
  Game.addListener(EventCenterEventType.theNextDay, time, () => days++);
  time.onInitGame();
  // The server's clock is the device's
  time.serverTimeZone = -new Date(NOON * 1000).getTimezoneOffset() / 60;
  onTestFinished(() => {
    clock.scale = 1;
    time.destroy();
    TimeUtil.localTimeDifference = localTimeDifference;
    Object.assign(Game, { AppNetwork, EventCenter: events, ModelMgr, RefMgr });
    vi.restoreAllMocks();
    vi.useRealTimers();
  });
});

const answer = (serverTime: number, socket = 'default'): void =>
  NetSocket.msgEventProxy.dispatchEvent('CmdSystemSyncTimeRspMsg', { serverTime }, socket);

it('goes on by the length of each frame, unless that says nothing', () => {
  time.setServerTimeByPlayerEnter(NOON);
  let last = time.millisecondServerTime!;
  const gains = [250, 300, 301, 2500].map((frame) => {
    clock.advance(frame);
    const gain = time.millisecondServerTime! - last;
    last += gain;
    return gain;
  });
  expect(gains).toEqual([250, 300, 33, 33]);
  time.onExitGame();
  clock.advance(100);
  expect([time.millisecondServerTime, time.serverTime]).toEqual([undefined, undefined]);
});

it.each([
  { ahead: 0, socket: 'default', expected: NOON * 1000 + 250 },
  { ahead: 1, socket: 'default', expected: NOON * 1000 + 1000 },
  { ahead: -3, socket: 'default', expected: NOON * 1000 - 3000 },
  { ahead: 60, socket: 'cross', expected: NOON * 1000 + 250 },
])('takes the time that the $socket server tells, $ahead seconds ahead', ({ ahead, socket, expected }) => {
  time.setServerTimeByPlayerEnter(NOON);
  clock.advance(250);
  answer(NOON + ahead, socket);
  expect(time.millisecondServerTime).toBe(expected);
});

it('asks the server every 11 seconds, more often while it is silent, and soon after a pause', () => {
  const pass = (seconds: number): number[] => {
    const start = Math.round(clock.unscaledNow / 1000);
    asked = [];
    for (let frame = 0; frame < seconds * 10; frame++) clock.advance(100);
    return asked.map((second) => second - start);
  };
  time.setServerTimeByPlayerEnter(NOON);
  expect(pass(20)).toEqual([11, 15, 19]);
  answer(NOON);
  expect(pass(11)).toEqual([11]);
  answer(NOON);
  // The app was hidden: the frames know nothing of it
  vi.mocked(Date.now).mockImplementation(() => clock.unscaledNow + 5000);
  expect(pass(4)).toEqual([3]);
  place = 'battle';
  expect(pass(20)).toEqual([]);
  place = 'city';
  vi.spyOn(EngineUtil, 'onPC', 'get').mockReturnValue(false);
  Game.isShow = false;
  onTestFinished(() => void (Game.isShow = true));
  expect(pass(20)).toEqual([]);
});

it('begins a new day at the hour at which the game does', () => {
  const at = (hours: number): number[] => {
    time.serverTime = NOON + hours * HOUR;
    return [days, (time.getNextResetTime() - NOON) / HOUR];
  };
  // Noon, midnight, 4:59, 5:00, noon
  expect([0, 12, 17 - 1 / 60, 17, 24].map(at)).toEqual([
    [0, 17],
    [0, 17],
    [0, 17],
    [1, 41],
    [1, 41],
  ]);
  time.onExitGame();
  // The player comes back the next day
  time.setServerTimeByPlayerEnter(NOON + 48 * HOUR);
  expect(days).toBe(2);
});

it.each([
  ['before the clock comes to it', -1],
  ['after that', 2],
])('tells once of a day that the server begins %s', async (_, seconds) => {
  const begins = time.getNextResetTime(NOON);
  vi.spyOn(Game.AppNetwork, 'sendNow').mockImplementation(async () => {
    answer(begins + 2);
    return undefined;
  });
  time.serverTime = NOON;
  time.serverTime = begins + seconds;
  NetSocket.msgEventProxy.dispatchEvent('CmdGameResetBroMsg', {} as CmdGameResetBroMsg);
  await vi.waitFor(() => expect(days).toBe(1));
  expect([days, time.serverTime >= begins]).toEqual([1, true]);
  time.serverTime = begins + 11;
  expect(days).toBe(1);
  // The device has slept until ten minutes before the day after that
  time.serverTime = begins + 48 * HOUR - 600;
  expect(days).toBe(2);
  time.serverTime = begins + 48 * HOUR;
  expect(days).toBe(3);
});

it.each([
  { ahead: 0, at: [0, 20, 30], week: 7, texts: '20:30:00' },
  { ahead: 1, at: [0, 20, 30], week: 7, texts: '19:30:00' },
  { ahead: 1, at: [1, 0, 30], week: 7, texts: '23:30:00' },
  { ahead: -2, at: [7, 23, 5, 9], week: 1, texts: '01:05:09' },
])('shows $at of a server $ahead hours ahead as $texts', ({ ahead, at, week, texts }) => {
  time.serverTime = NOON;
  time.serverTimeZone += ahead;
  const local = time.getLocalTime(...at);
  expect([local.week, `${local.hourStr}:${local.minStr}:${local.secStr}`]).toEqual([week, texts]);
});

it('shows what comes after the end of summer time by the clock of then', () => {
  liveIn('America/New_York');
  time.serverTimeZone = 8;
  const shown = (...at: number[]): string => {
    const { hourStr, minStr, week } = time.getLocalTime(...at);
    return `${week} ${hourStr}:${minStr}`;
  };
  // Summer time ends on Sunday, 3 November. The server's 20:00 is noon in Greenwich
  time.serverTime = Date.UTC(2030, 10, 2, 11, 59) / 1000;
  expect([shown(6, 20), shown(7, 20), shown(1, 0, 30), shown(5, 20)]).toEqual(['6 08:00', '7 07:00', '7 11:30', '5 07:00']);
  expect([shown(0, 20), shown(0, 19)].map((text) => text.slice(2))).toEqual(['08:00', '06:00']);
  time.serverTime += 120;
  expect([shown(6, 20), shown(0, 20).slice(2)]).toEqual(['6 07:00', '07:00']);
});

it.each([0, 6])('knows when a day begins, whether or not the device has summer time then: month %i', (month) => {
  liveIn('America/New_York');
  time.serverTimeZone = 8;
  const begins = Date.UTC(2031, month, 15, 21) / 1000;
  expect([begins - 1, begins].map((second) => time.getNextResetTime(second))).toEqual([begins, begins + 24 * HOUR]);
});
