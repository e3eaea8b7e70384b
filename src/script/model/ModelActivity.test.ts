/*
 * Tests the model of activities against a simulated server whose clock the tests set or advance.
 * Each test enters the game anew; most then put activities into the player's data or change the
 * server's answers, and ask the model what is open, when it begins or what it sends. Times are in
 * seconds and mostly relative to now or to a local Monday midnight, so the expected numbers can be
 * read as days and hours.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame, sleep } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { CmdActivitySimple } from '../../netProto/messages';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { ModelActivity } from './ModelActivity';

const HOUR = 3600;
const DAY = 24 * HOUR;
/** Monday, 0:00 in Greenwich. */
const MONDAY = Date.UTC(2030, 4, 13) / 1000;

let game: Player;
let model: ModelActivity;

beforeEach(async () => {
  game = await enterGame();
  model = Game.ModelMgr.ModelActivity;
});

/**
 * A function because the tests move the server's time, so a stored value would soon be stale.
 */
const now = (): number => Game.ModelMgr.ModelTime.serverTime!;

/** Times count from now. */
async function run(
  id: number,
  type: number,
  [start, end]: readonly number[],
  more: Partial<CmdActivitySimple> = {},
): Promise<void> {
  // Putting an id that exists already replaces its row, which tests use to reschedule an activity.
  // The short advance afterwards lets the change arrive.
  const cmdActivityTime = { startTime: now() + start!, endTime: now() + end! };
  game.player.put('CmdActivitySimple', { id, cmdActivityTypeEnum: type, cmdActivityTime, ...more }, id);
  await advance(50);
}

// Days go from 1, Monday, to 7, Sunday; runs are first and last day counted from this week's
// Monday as 0. On day 5 the days 2 to 4 are over, so next week's run 8 to 10 is meant. Days 6, 7,
// 1 cross the week's end: on Monday the run began at -2, on Tuesday the next one begins at 5.
it.each([
  { days: [2, 3, 4], today: 5, run: [8, 10] },
  { days: [2, 3, 4], today: 3, run: [1, 3] },
  { days: [6, 7, 1], today: 1, run: [-2, 0] },
  { days: [6, 7, 1], today: 2, run: [5, 7] },
  { days: [6, 7, 1], today: 7, run: [5, 7] },
  { days: [7], today: 7, run: [6, 6] },
])('knows the run of the days $days on day $today, wherever the device is', ({ days, today, run: [first, last] }) => {
  const { ModelTime } = Game.ModelMgr;
  // Zones far apart, and hours near both ends of the day, would reveal a calculation that uses the
  // device's or Greenwich's date.
  for (const zone of [-11, 8, 13])
    for (const hour of [1, 23.5]) {
      // Midnight on the server comes earlier in Greenwich time the further east it is: for zone 8
      // it is Sunday, 16:00.
      const monday = MONDAY - zone * HOUR;
      ModelTime.serverTimeZone = zone;
      ModelTime.serverTime = monday + (today - 1) * DAY + hour * HOUR;
      const { timeEnd, timeStart } = model.getTimeStartEnd(days);
      // The model answers in milliseconds. A run ends with the last second of its last day, hence
      // the - 1.
      expect([timeStart / 1000 - monday, timeEnd / 1000 - monday]).toEqual([first! * DAY, (last! + 1) * DAY - 1]);
      expect([model.checkIsOpen(days), model.checkIsOpen([])]).toEqual([days.includes(today), false]);
      // Two whole days after today, at midnight: on day 5, which began at 4 * DAY, that is 7 *
      // DAY.
      expect(model.getTargetTime(ModelTime.serverTime, 2, true)).toBe(monday + (today + 2) * DAY);
    }
});

it('prefers what is open, by any of its times', async () => {
  const past = [-2 * HOUR, -HOUR];
  // Activities that came with the game would otherwise compete with those put here.
  for (const { id } of game.player.store.rows('CmdActivitySimple')) game.player.remove('CmdActivitySimple', { id }, id);
  await run(11, CmdActivityTypeEnum.labor, past);
  await run(12, CmdActivityTypeEnum.labor, past);
  const current = (): unknown[] => [model.getCmdAcivityByType(CmdActivityTypeEnum.labor)?.id, model.isActivityOpenById(12)];
  // While both are over, the first one is still returned.
  expect(current()).toEqual([11, false]);
  const tlCmdActivityTime = [
    { startTime: 1, endTime: 2 },
    { startTime: now(), endTime: now() + HOUR },
  ];
  // Its main time stays past, but the second entry of the list covers now. That suffices for being
  // preferred by type, while isActivityOpenById keeps answering false.
  await run(12, CmdActivityTypeEnum.labor, past, { tlCmdActivityTime, staminaRechargeJson: 'stamina' });
  expect(current()).toEqual([12, false]);
  expect(model.getActivityStaminaGift()?.id).toBe(12);
  const ids = [5];
  // The window is an index into the list of times: 1 is the open one, 0 is long over, and -1 and 2
  // don't exist. A found id is returned and also appended to the list passed in, which therefore
  // ends as 5, 12.
  expect([-1, 0, 1, 2].map((window) => model.getActivityId(CmdActivityTypeEnum.labor, ids, window))).toEqual([[], [], [12], []]);
  expect(ids).toEqual([5, 12]);
});

it('tells of a festival when it begins and when it ends, also after the device has slept', async () => {
  const told: number[] = [];
  const begun = now();
  Game.addListener(EventCenterEventType.updateMainUI_MayDay, model, () => {
    told.push(now() - begun);
    model.checkMayDayBtn();
  });
  // Begins too far ahead to matter; the same activity is then moved to 10 seconds from now.
  await run(20, CmdActivityTypeEnum.labor, [30 * HOUR, 40 * HOUR]);
  expect(model.checkMayDayBtn()).toBe(false);
  await run(20, CmdActivityTypeEnum.labor, [10, 3 * HOUR]);
  // Asking twice must not lead to two announcements, as the single entry in told shows later.
  expect([model.checkMayDayBtn(), model.checkMayDayBtn()]).toEqual([false, false]);
  await advance(11_000);
  expect(told).toEqual([]);
  await advance(2000);
  // The start is at 10 seconds, nothing is told by 11, and the news comes at 12.
  expect([told, model.checkMayDayBtn()]).toEqual([[12], true]);
  // The end passes during the sleep, and must be told within half a minute of waking.
  sleep(3 * HOUR * 1000);
  await advance(30_000);
  expect([told.length, model.checkMayDayBtn()]).toEqual([2, false]);
});

// With a limit of 5 rewards and an interval of 600 s, 100 s ago leaves 500. Nothing is to wait for
// when the last invitation brought no reward (3 against 2) or none was sent. A last time in the
// future counts as 600, not 650, and -1 means the limit is reached.
it.each([
  { shares: [3, 2], ago: 100, wait: 0 },
  { shares: [3, 3], ago: 100, wait: 500 },
  { shares: [3, 3], ago: 700, wait: 0 },
  { shares: [3, 3], ago: -50, wait: 600 },
  { shares: [9, 5], ago: 700, wait: -1 },
  { shares: [0, 0], ago: 0, wait: 0 },
])('has the player wait $wait s after $shares.0 invitations with $shares.1 rewards', ({ ago, shares, wait }) => {
  useTables({
    RefShareConfig: [
      { key: 'shareRewardLimit', value: 5 },
      { key: 'shareIntervalTime', value: 600 },
    ],
  });
  const [shareTimes, shareRewardTimes] = shares as [number, number];
  expect(model.getConveneCD({ shareTimes, shareRewardTimes, shareLastTime: now() - ago })).toBe(wait);
});

it('knows the hours of the fight for the treasure, also those that players have voted for', async () => {
  const { ModelTime } = Game.ModelMgr;
  // Midnight in zone 8, in Greenwich time.
  const midnight = MONDAY - 8 * HOUR;
  let told = { hour: 0, vote: false, end: false };
  // Spreads told at each request, so changing that variable changes the next answer.
  game.server.answers.CmdActivityTreasureInfoReqMsg = () => ({
    ...told,
    cmdActivityTime: { startTime: midnight + 20 * HOUR, endTime: midnight + 22 * HOUR },
  });
  const isOpenAt = async (hour: number): Promise<boolean> => {
    ModelTime.serverTime = midnight + hour * HOUR;
    return model.isOpenDaragonTreasure();
  };
  const open = async (...hours: number[]): Promise<boolean[]> => {
    const answers: boolean[] = [];
    for (const hour of hours) answers.push(await isOpenAt(hour));
    return answers;
  };
  // The start belongs to the fight and the end doesn't. 44 is 20:00 of the next day, which the
  // given times no longer cover.
  expect(await open(19.99, 20, 21.99, 22, 44)).toEqual([false, true, true, false, false]);
  // A voted hour replaces the usual one: noon is open now and 20:00 is closed.
  told = { ...told, hour: 12 };
  expect(await open(12, 20)).toEqual([true, false]);
  // The next vote runs, and meanwhile the usual hour holds again
  told = { ...told, vote: true };
  expect(await open(12)).toEqual([false]);
  expect(Game.ModelMgr.ModelActivityOpenTime.getOpenTime('treasure', false).hour).toBe(20);
});

it('takes nothing of one server along to another', async () => {
  const { ModelActivityOpenTime: times, ModelFunctionLimit: limits, ModelWorldDragonBoat: boats } = Game.ModelMgr;
  // One text serves both models, each reading its own key; the limit tells from which server it
  // came.
  const tables = (limit: number): string =>
    JSON.stringify({ halloweenConfig: [{ key: 'limit', value: limit }], dragonBoatConfig: [{ key: 'limit', value: limit }] });
  const read = async (): Promise<unknown[]> => [
    (await model.getRefHalloweenConfig())?.get('limit')?.value,
    (await boats.getAsyncActivityCofig(30))?.get('limit')?.value,
  ];
  // Kept from before the votes, to compare with what holds after leaving the server.
  const usual = limits.getFunctionLimitCondByType('capital', 'serverStartDate')!;
  await run(30, CmdActivityTypeEnum.halloween, [0, HOUR]);
  game.server.answers.CmdActivityJsonReqMsg = () => ({ content: tables(1) });
  expect(await read()).toEqual([1, 1]);
  const vote = { startTime: 0, endTime: 0, cmdBasePlayer: null, vote: false, waitVote: true, voteType: false };
  // Week 0 and hour 0 stand for no result, so the usual time goes on and nothing is awaited.
  times.checkOpenTimeNew_capital({ ...vote, week: 0, hour: 0 });
  expect([times.isWaitingNext('capital'), times.getOpenTime('capital', false).hour]).toEqual([false, usual.subType]);
  // The second result replaces the first as the next time, while the current one must stay the
  // usual, not become 9.
  for (const hour of [9, 10]) times.checkOpenTimeNew_capital({ ...vote, week: 3, hour });
  expect([times.isWaitingNext('capital'), times.getOpenTime('capital'), times.getOpenTime('capital', false)]).toEqual([
    true,
    { weekly: usual.openWeekly, hour: usual.subType },
    { weekly: 3, hour: 10 },
  ]);
  // The vote reaches the shared limits as well, so leaving the server has to restore them too.
  expect(limits.getFunctionLimitCondByType('capital', 'serverStartDate')).toMatchObject({ openWeekly: 3, subType: 10 });

  game.server.answers.CmdActivityJsonReqMsg = () => ({ content: tables(2) });
  await Game.GameUtil.exitGameToLogin(true);
  // A table kept from the first server would still give 1 here.
  expect(await read()).toEqual([2, 2]);
  expect([limits.getFunctionLimitCondByType('capital', 'serverStartDate'), times.isWaitingNext('capital')]).toEqual([
    usual,
    false,
  ]);
});

it.each([
  { cells: 5, built: 3, cleared: 0 },
  { cells: 2, built: 2, cleared: 0 },
  { cells: 0, built: 0, cleared: 1 },
])('finds $cells places for 3 heaps of rubbish', async ({ built, cells, cleared }) => {
  const taken: unknown[] = [];
  // The search hands out this same object each time with a new x. Places that kept it instead of
  // copying its numbers would all end up with the last x.
  const cell = { x: 0, y: 7 };
  const { cells: search, mainCityHelp } = Game.CtrlMgr.CtrlMainCity.mainCity!;
  // Each building placed fills taken, so x runs 0, 1, 2 until the cells are used up.
  vi.spyOn(search, 'getCanCreateBuildingGridPosByMin').mockImplementation(() =>
    taken.length < cells ? Object.assign(cell, { x: taken.length }) : undefined,
  );
  vi.spyOn(mainCityHelp, 'pushTempBaseBuild').mockImplementation((building) => void taken.push(building));
  const free = vi.spyOn(mainCityHelp, 'clearTempBaseBuild');
  const { answers, received } = game.server;
  answers.CmdBaseBuildingBatchBuildReqMsg = () => ({});
  answers.CmdActivityHalloweenClearRubbishReqMsg = () => ({});
  const clazzName = 'CmdPlayerActivityHalloween';
  const message = game.server.schema.encode(clazzName, { rubbishBuildingNum: 3 });
  await run(30, CmdActivityTypeEnum.halloween, [0, HOUR], { cmdGameExtend: { clazzName, message } });
  model.setHalloweenRubbishNum();
  await model.createHalloweenRubbish();
  // The second call must do nothing: the request to clear and the release of reserved places are
  // each expected once at most.
  await model.createHalloweenRubbish();
  const places = game.server.lastRequest('CmdBaseBuildingBatchBuildReqMsg')?.tlCmdBaseBuildingCreate ?? [];
  expect(places.map(({ cmdBaseBuildingLocation: { x } }) => x)).toEqual([0, 1, 2].slice(0, built));
  // With no place for any heap, the server is asked to clear the rubbish instead of building it.
  expect(received.filter((name) => name === 'CmdActivityHalloweenClearRubbishReqMsg')).toHaveLength(cleared);
  expect(free).toHaveBeenCalledOnce();
});

it('keeps the tips of the commander closed until the server’s next day', () => {
  const { ModelTime } = Game.ModelMgr;
  // Six minutes before 16:00 in Greenwich, which is midnight in zone 8, where the server's next
  // day begins.
  ModelTime.serverTime = MONDAY + 15.9 * HOUR;
  model.isCloseCommanderTips = true;
  const isClosed = [model.isCloseCommanderTips];
  ModelTime.serverTime = MONDAY + 16 * HOUR;
  expect([...isClosed, model.isCloseCommanderTips]).toEqual([true, false]);
});

it('asks once a stay what is left of the rewards for purchases', async () => {
  const asked = (): number => game.server.received.filter((name) => name === 'CmdRechargeAccumInfoReqMsg').length;
  // The count covers everything since entering, so the one request comes from this check and not
  // from the login.
  expect([await model.checkOpenTotalRecharge(), asked()]).toEqual([true, 1]);
  // Five ids leave the offer open; the sixth closes it.
  model.updateDataTotalRecharge({ tlId: [1, 2, 3, 4, 5] });
  expect(model.isOpenTotalRecharge()).toBe(true);
  model.updateDataTotalRecharge({ tlId: [1, 2, 3, 4, 5, 6] });
  expect(await model.checkOpenTotalRecharge()).toBe(false);
});
