/*
 * Checks which single task the city shows and what a task still needs. The first test replaces the
 * player's tasks on the server and waits for the client to have them; the second passes its
 * conditions straight to the model.
 */
import { expect, it } from 'vitest';
import { advance } from '../../../tests/kit';
import { enterGame } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { Game } from '../Game';

const [RUNNING, COMPLETE, REWARDED] = [0, 1, 2];

it.each([
  { case: 'the first that has a reward', main: { 1: RUNNING, 2: COMPLETE, 3: COMPLETE }, era: {}, shown: 3 },
  { case: 'the first one', main: { 1: RUNNING, 2: RUNNING, 3: REWARDED }, era: {}, shown: 2 },
  { case: 'one with a reward before all of the era', main: { 1: COMPLETE }, era: { 11: RUNNING }, shown: 1 },
  { case: 'one of the era that has a reward', main: { 1: COMPLETE }, era: { 11: RUNNING, 14: COMPLETE }, shown: 14 },
  { case: 'the first of the era', main: { 1: RUNNING }, era: { 11: REWARDED, 13: RUNNING, 12: RUNNING, 14: RUNNING }, shown: 12 },
  { case: 'none', main: {}, era: {}, shown: undefined },
])('shows $case in the city', async ({ main, era, shown }) => {
  const { player } = await enterGame();
  // Main tasks 1, 2 and 3 get places 2, 1 and 0, so 3 goes before 2. Era tasks 11 to 14 get 0, 5,
  // 5 and 0, where 0 means no place: 12 and 13 tie and go by refId, and 14 follows them.
  useTables({
    RefMainTask: [2, 1, 0].map((sort, i) => ({ id: i + 1, sort, completeCondition: [] })),
    RefTimeTaskChange: [0, 5, 5, 0].map((sort, i) => ({ id: i + 11, sort, completeCondition: [] })),
  });
  // Tasks that the player already has would compete with those of the case.
  for (const { refId } of player.store.rows('CmdTask')) player.remove('CmdTask', { refId }, refId);
  for (const [id, cmdTaskStatusEnum] of Object.entries(main)) player.put('CmdTask', { refId: Number(id), cmdTaskStatusEnum }, id);
  for (const [id, cmdTaskStatusEnum] of Object.entries(era))
    player.put('CmdTaskTimeChange', { refId: Number(id), cmdTaskStatusEnum }, id);
  // The model sees the rows only once they have reached the client's cache.
  await advance(50);
  expect(Game.ModelMgr.ModelTask.getCurrentMainTask()?.refId).toBe(shown);
});

// With 2 and 1, the first condition is met, so the second is told with 1 done and one goal left.
// With 2 and 2 none is missing, and the model falls back to the first, with both goals.
it.each([
  { counts: [0, 1], done: 0, goals: 2 },
  { counts: [2, 1], done: 1, goals: 1 },
  { counts: [2, 2], done: 2, goals: 2 },
])('tells what a task still needs, which has $counts of 2 and 2', async ({ counts, done, goals }) => {
  await enterGame();
  // Counts are strings here, which the model turns into numbers before comparing. It pairs them
  // with conditions by their position in the list, not by `type`.
  const tlCmdTaskCondition = counts.map((number, type) => ({ type, number: String(number) }));
  const completeCondition = [0, 1].map((type) => ({ type, number: 2 }));
  const missing = Game.ModelMgr.ModelTask.getMissing({ tlCmdTaskCondition }, { completeCondition });
  expect([missing.done, missing.goals.length]).toEqual([done, goals]);
});
