/*
 * Checks badges that depend on time, on the day or on what the player has already seen: the bank,
 * the lucky treasure, invitations, exercises and the puzzle. Each test starts in an empty city and
 * places only the building it needs. State is set on the server's side or through a replaced
 * answer, then time is moved on and the badge is read, often before and after a limit.
 */
import { beforeEach, expect, it } from 'vitest';
import { findBuilding, setInfo } from '../../../../localserver/game/city/buildings';
import { now } from '../../../../localserver/protocol';
import { advance } from '../../../../tests/kit';
import { enterEmptyCity, place } from '../../../../tests/kit/city';
import type { Player } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { RedDotType } from './RedDotType';

const BANK = 110_004;
const WAR_HALL = 100_011;
const SECOND = 1000;

let client: Player;

beforeEach(async () => {
  client = await enterEmptyCity();
});

/**
 * The type parameter keeps the class of the badge, so tests can call methods that only one class
 * has, such as `checkNumber`.
 */
const badge = <T extends RedDotType>(type: T) => Game.ModelMgr.ModelRedDot.getRD(type);

it('lights while the bank has a supply', async () => {
  const { player } = client;
  place(player, BANK, 57, 35);
  const bank = findBuilding(player.store, 'jinrongzhongxin')!;
  // Synchronises the clock with the server first and then gives the badge two seconds to notice.
  const isLit = async (): Promise<boolean> => {
    await Game.AppNetwork.send('CmdSystemSyncTimeReqMsg');
    await advance(2 * SECOND);
    return badge(RedDotType.RDBuildingFinancial).getIsActive();
  };
  expect(await isLit()).toBe(false);
  // An end time of now means that the supply is ready at once.
  player.change(() => setInfo(player.store, bank, 'jinrongzhongxin', { endTime: now() }));
  expect(await isLit()).toBe(true);
  // Taking the supply has to put the light out again.
  await Game.AppNetwork.send('CmdFinancialRewardReqMsg', { id: Number(bank.id) });
  expect(await isLit()).toBe(false);
});

// `lit` holds the number after 2 seconds and after 7. A wait of 5 falls between them and so gives
// 0, then 1; a wait of -1 is already over at the first reading.
it.each([
  { case: 'none is left today', drawTimes: 3, wait: 0, lit: [0, 0] },
  { case: 'none is free', drawTimes: 1, wait: undefined, lit: [0, 0] },
  { case: 'one is free', drawTimes: 1, wait: -1, lit: [1, 1] },
  { case: 'one is free soon', drawTimes: 1, wait: 5, lit: [0, 1] },
])('lights for a free draw of the lucky treasure: $case', async ({ drawTimes, lit, wait }) => {
  const { player, server } = client;
  // The army has tasks for him on each new day
  player.put('CmdPlayer', { level: 30 });
  // With a limit of 3, a player who has drawn 3 times has none left, even though his free time has
  // come.
  useTables({ RefLuckyTreasureConfig: [{ key: 'drawLimitTimes', value: 3 }] });
  Game.ModelMgr.ModelLuckyTreasure.checkIsOpen = () => true;
  // Must be in place before the event of the next day, after which the client asks for it. Without
  // a wait the time is 0, which stands for no free draw.
  server.answers.CmdLuckyTreasureInfoReqMsg = () => ({ drawTimes, nextFreeTime: wait === undefined ? 0 : now() + wait });
  Game.dispatchEvent(EventCenterEventType.theNextDay);
  await advance(2 * SECOND);
  const first = badge(RedDotType.RDLuckyTreasure).getNumber();
  await advance(5 * SECOND);
  expect([first, badge(RedDotType.RDLuckyTreasure).getNumber()]).toEqual(lit);
  // There is no page for it any more
  Game.ModelMgr.ModelLuckyTreasure.checkIsOpen = () => false;
  // Read with no time in between, so the badge has to ask whether the page is open at the reading
  // itself.
  expect(badge(RedDotType.RDLuckyTreasure).getNumber()).toBe(0);
});

it('lights while an invitation brings a reward', async () => {
  const times = badge(RedDotType.RDActivityConveneTimes);
  // 0 seconds means a reward now, -1 means none, and 120 means one in two minutes.
  const counts = [0, -1, 120].map((seconds) => {
    times.checkNumber(seconds);
    return times.getNumber();
  });
  // One second more than the 120 that were told last, after which the badge lights without being
  // told again.
  await advance(121 * SECOND);
  expect([...counts, times.getNumber()]).toEqual([1, 0, 0, 1]);
});

// Each pair is the exercise of all, then the personal one. Only the first depends on the weekday;
// attempts and level close both.
it.each([
  { case: 'on Wednesday', days: [3, 7], exercises: [1, 1] },
  { case: 'on other days', days: [7], exercises: [0, 1] },
  { case: 'when the player has taken part', days: [3], times: 1, exercises: [0, 0] },
  { case: 'once the level of the player allows it', days: [3], level: 99, exercises: [0, 0] },
])('calls for the exercise of all $case', async ({ days, exercises, level = 1, times = 0 }) => {
  const { player } = client;
  place(player, WAR_HALL, 57, 35);
  const hall = findBuilding(player.store, 'zanzhengdating')!;
  // One number fills both counters, and since both limits are 1, a single attempt uses them up.
  player.change(() => setInfo(player.store, hall, 'zanzhengdating', { nationalAttackTimes: times, personalAttackTimes: times }));
  await advance(50);
  useTables({
    RefBaseBuildingType: [{ id: WAR_HALL, key: 'zanzhengdating' }],
    RefExerciseConfig: [
      { key: 'maxAttackTimes', value: 1 },
      { key: 'exerciseNationalMaxAttackTimes', value: 1 },
      { key: 'exerciseNationalOpenTime', value: days },
    ],
    RefFunctionLimit: ['exercise_national', 'grenyanxi'].map((key) => ({
      key,
      condition: [{ type: 'attribute', subType: 1, number: level }],
      tips: 'Later',
    })),
    RefPlayerProperty: [{ id: 1, key: 'level' }],
  });
  const functions = badge(RedDotType.RDFunctionList);
  expect([functions.getExerciseNationalRD(), functions.getExercisePersonalRD()]).toEqual(exercises);
});

it('counts chapters of the puzzle that the player may begin and has not looked at', async () => {
  const { player } = client;
  useTables({
    // Nobody can play the last one: the client has no cave for it
    RefPuzzleChapter: [1, 1, 5, 5, 9, -1, 9, 1].map((level, i) => ({ id: i + 1, level })),
    RefPlayerProperty: [{ id: 1, key: 'level' }],
  });
  player.put('CmdPlayer', { level: 5 });
  // Chapter 1 is finished and chapter 3 has been looked at.
  player.put('CmdPuzzle', { curFinishChapterId: 1, chapterRemindList: [3] });
  await advance(50);
  // Chapters 2 and 4 remain. Chapters 5 and 7 need level 9, chapter 6 has level -1, and chapter 8
  // can't be played.
  expect(badge(RedDotType.RDFunctionList).getPuzzleRD()).toBe(2);
});
