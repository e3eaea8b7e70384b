/*
 * Checks the expedition model on small tables set up anew before each test. The first tests send
 * it server messages through setData and read back where the player is, which place he has last
 * seen and whether a map is new. Each message builds on the state left by the one before, so their
 * order matters. The last test gives the player heroes and checks their worth, singly and summed.
 */
import { beforeEach, expect, it } from 'vitest';
import { until } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import type { Player } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { Game } from '../Game';
import type { ModelExpedition } from './ModelExpedition';

const [OKORU, VERABETH] = [1_200_003, 1_200_012];

let game: Player;
let model: ModelExpedition;

beforeEach(async () => {
  game = await enterGame();
  model = Game.ModelMgr.ModelExpedition;
  useTables({
    // Two places on each of two maps; ids don't tell their order
    RefExpeditionCheckpoint: [
      { id: 7, next: 3, area: 1, level: 1 },
      { id: 3, next: 9, area: 1, level: 2 },
      { id: 9, next: 5, area: 2, level: 1 },
      { id: 5, next: -1, area: 2, level: 2 },
    ],
  });
});

/**
 * The lists must be there even when empty, as setData spreads tlWeekHeroId.
 */
const info = (checkpointId: number) =>
  ({ checkpointId, tlCmdExpeditionHero: [], tlWeekHeroId: [], fastBattleTimes: 0, tlCmdExpeditionGiftbag: [] }) as never;

// The chain runs 7, 3, 9, 5. A case's first message counts as seen, so only a later one can raise
// the flag: passing 7 and then 3 leads to map 2 while map 1 is the seen one. After 5 comes -1,
// which has no row, so the place is area and level plus one, [3, 3]. Going back from 9 to 0 cuts
// the seen [2, 2] to [1, 1].
it.each([
  { case: 'nothing is passed', passed: [0], at: 7, place: [1, 1], seen: [1, 1], isNew: false, next: 9 },
  { case: 'it enters with some passed', passed: [7], at: 3, place: [1, 2], seen: [1, 2], isNew: false, next: 9 },
  { case: 'it wins on the same map', passed: [0, 7], at: 3, place: [1, 2], seen: [1, 1], isNew: false, next: 9 },
  { case: 'it comes to the next map', passed: [7, 3], at: 9, place: [2, 1], seen: [1, 1], isNew: true, next: undefined },
  { case: 'all is passed', passed: [5], at: 5, place: [3, 3], seen: [3, 3], isNew: false, next: undefined, isAll: true },
  { case: 'the server sets it back', passed: [9, 0], at: 7, place: [1, 1], seen: [1, 1], isNew: false, next: 9 },
])('knows where it is when $case', ({ at, isAll = false, isNew, next, passed, place, seen }) => {
  for (const id of passed) model.setData(info(id));
  expect(model.getDataMap()?.id).toBe(at);
  expect([model.getCurMapIndex(), model.getCurChapterIndex()]).toEqual(place);
  expect([model.getLstMapIndex(), model.getLstChapterIndex()]).toEqual(seen);
  expect([model.isNewMap(), model.isAllPass(), model.getRefNextMap()?.id]).toEqual([isNew, isAll, next]);
});

it('forgets the former role', () => {
  model.setData({ ...(info(3) as object), tlCmdExpeditionHero: [{ heroRefId: OKORU, index: 1 }], fastBattleTimes: 2 } as never);
  model.onEnterGame();
  expect([model.getSelHero(), model.getFightIndex(), model.getRefIdPass(), model.getDataMap()]).toEqual([
    [],
    0,
    undefined,
    undefined,
  ]);
  model.setData(info(9));
  expect([model.isNewMap(), model.getLstMapIndex()]).toEqual([false, 2]);
});

it('counts what heroes are worth', async () => {
  // Level 6 takes the row of level 10: 20.25 + 0.1 for quality and star + 5 for the book is 25.35,
  // rounded to 25.4.
  useTables({
    RefHero: [{ id: OKORU, quality: 3 }],
    RefHeroStarConsume: [{ id: 0, quality: 3, starNumber: 0 }],
    RefSkillBook: [{ id: 1_415_031, level: 1 }],
    RefExpeditionHeroLevelFp: [
      { level: 5, addFightPower: 10 },
      { level: 10, addFightPower: 20.25 },
    ],
    RefExpeditionHeroQualityFp: [{ quality: 3, star: 0, addFightPower: 0.1 }],
    RefExpeditionHeroBookFp: [{ level: 1, addFightPower: 5 }],
    RefExpeditionConfig: [{ key: 'selectedHeroFpRate', value: 200 }],
  });
  const skills = [{ site: 1, itemRefId: 1_415_031 }];
  const hero = { quality: 3, starRefId: 0, tlCmdHeroSkill: skills, tlCmdHeroTalent: [], tlCmdHeroAttribute: [], exp: 0 };
  game.player.put('CmdHero', { ...hero, refId: OKORU, level: 6 }, OKORU);
  game.player.put('CmdHero', { ...hero, refId: VERABETH, level: 11, tlCmdHeroSkill: [] }, VERABETH);
  // A hero that getCmdHero doesn't find is worth 0, so wait for the one put last before asking.
  await until(() => !!Game.ModelMgr.ModelHero.getCmdHero(VERABETH));
  // The second is beyond all levels of the table
  expect([OKORU, VERABETH, 1_200_001].map((id) => model.calcValueHero(id))).toEqual([25.4, 0.1, 0]);
  const both = [OKORU, VERABETH].map((heroRefId) => ({ heroRefId }));
  expect(model.calcValueSelHero(both)).toBe(25.5);
  model.setData({ ...(info(0) as object), tlWeekHeroId: [OKORU] } as never);
  expect(model.calcValueHero(OKORU)).toBe(30.4);
});
