/*
 * Checks when functions open to the player, with tables, clock and player data set by each test.
 * Some tests ask the model directly about times and conditions. Others change the player's row,
 * let the update arrive, and then look at the results, the tips shown or the events sent.
 */
import { beforeEach, expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { liveIn } from '../../../tests/kit/zone';
import { EventCenterEventType } from '../controller/EventCenter';
import { Game } from '../Game';
import type { LimitCondition } from '../ref/rows/player';
import { FunctionOpenType } from './ModelFunctionLimit';
import type { ModelFunctionLimit } from './ModelFunctionLimit';

const DAY = 86_400;

let game: Player;
let model: ModelFunctionLimit;

beforeEach(async () => {
  game = await enterGame();
  model = Game.ModelMgr.ModelFunctionLimit;
});

const level = (number: number): LimitCondition => ({ type: 'attribute', subType: 1, number });

/**
 * Without the wait the model would still judge by the old row. Values left out aren't part of the
 * update, and only one with a level makes the model look for newly opened areas.
 */
async function reach(row: { level?: number; gold?: string }): Promise<void> {
  game.player.put('CmdPlayer', row);
  await advance(50);
}

// Day 3, hour 1 is 2 * 86400 + 3600 seconds after the start. That very second already counts as
// reached, which opens two of the types and closes playerRegisterKeep.
it.each([
  { type: 'playerRegister' as const, age: 2 * DAY + 3599, isOpen: false },
  { type: 'playerRegister' as const, age: 2 * DAY + 3600, isOpen: true },
  { type: 'playerRegisterKeep' as const, age: 2 * DAY + 3599, isOpen: true },
  { type: 'playerRegisterKeep' as const, age: 2 * DAY + 3600, isOpen: false },
  { type: 'serverStartDate' as const, age: 2 * DAY + 3599, isOpen: false },
  { type: 'serverStartDate' as const, age: 2 * DAY + 3600, isOpen: true },
])('judges $type to the second: $age', ({ type, age, isOpen }) => {
  const { ModelPlayer, ModelTime } = Game.ModelMgr;
  useTables({ RefFunctionLimit: [{ key: 'world', condition: [{ type, number: 3, subType: 1 }] }] });
  ModelTime.startDate = ModelPlayer.getCmdPlayer()!.registerTime;
  ModelTime.serverTime = ModelTime.startDate + age;
  expect(model.isFunctionLimitByKey('world')).toBe(isOpen);
});

// Wednesdays. The device has summer time in May, whatever it has now
it.each(['2030-01-16', '2030-05-15'])('opens on a day of the week by the clock of the server: %s', (day) => {
  const { ModelTime } = Game.ModelMgr;
  liveIn('America/New_York');
  // With day 1 and hour 0 the opening is the start itself, so the result is just the days to wait
  // for the weekday. From Wednesday, 2 gives (2 - 3 + 7) % 7 = 6, and 7 is Sunday, 4 days on; 0
  // asks for no weekday. At zone 8 it is already Thursday, so 3 waits 6 days and 4 none.
  ModelTime.startDate = ModelTime.serverTime = Date.parse(`${day}T23:30Z`) / 1000;
  const wait = (openWeekly: number): number =>
    model.getServerStartDateTime({ type: 'serverStartDate', number: 1, subType: 0, openWeekly }) / DAY;
  ModelTime.serverTimeZone = 0;
  expect([0, 3, 2, 4, 7].map(wait)).toEqual([0, 0, 6, 1, 4]);
  ModelTime.serverTimeZone = 8;
  expect([3, 4].map(wait)).toEqual([6, 0]);
});

it('tells why a function is closed, once', async () => {
  useTables({
    RefFunctionLimit: [
      { key: 'world', condition: [level(5), { type: 'attribute', subType: 12, number: 1_000_000_000 }], tips: 'Later' },
      { key: 'hero', condition: [level(5)], guideSectionId: 7, guideTips: 'Learn first' },
      { key: 'league' },
    ],
    RefPlayerProperty: [
      { id: 1, key: 'level' },
      { id: 12, key: 'gold' },
    ],
  });
  const open = (showTip = false): boolean[] => ['world', 'hero', 'none'].map((key) => model.isFunctionLimitByKey(key, showTip));
  expect([open(true), game.tips]).toEqual([[false, false, true], ['Later']]);
  // One gold short. As text this amount would sort after '1000000000', so the comparison has to be
  // numeric. The level suffices for hero, which now fails on its guide section instead.
  await reach({ level: 5, gold: '999999999' });
  expect([open(), model.getFunctionLimitResult('hero')]).toEqual([[false, false, true], 'Learn first']);
  game.player.put('CmdGuide', { sectionRefId: 7, stepRefId: -1 }, 7);
  await reach({ gold: '1000000000' });
  expect(open()).toEqual([true, true, true]);
  // Without conditions
  expect(model.isFunctionLimitSameByKey('league')).toBe(true);

  // These conditions need the level to be exactly 5: at 6 hero stays open but no longer counts as
  // just opened.
  const opensNow = (): boolean[] => ['hero', 'none'].map((key) => model.isFunctionLimitSameByKey(key));
  expect(opensNow()).toEqual([true, true]);
  await reach({ level: 6 });
  expect([opensNow(), open()]).toEqual([
    [false, true],
    [true, true, true],
  ]);
});

// The levels needed are 3, 4 and 5. The model watches only rows with a guideSectionId, and hero
// opens silently because FunctionOpenType has no such member. Areas already open aren't announced
// again at later levels.
it('announces areas of the city that a new level opens', async () => {
  useTables({
    RefFunctionLimit: ['mainCityAge', 'mainCityDownFuncion', 'hero'].map((key, i) => ({
      key,
      condition: [level(i + 3)],
      guideSectionId: 100,
    })),
    RefPlayerProperty: [{ id: 1, key: 'level' }],
  });
  const heard: unknown[] = [];
  Game.addListener(EventCenterEventType.refrshFunctionState, model, (...area) => heard.push(area));
  for (const level of [2, 3, 4, 6]) await reach({ level });
  expect(heard).toEqual([
    [FunctionOpenType.mainCityAge, true],
    [FunctionOpenType.mainCityDownFuncion, true],
  ]);
});
