/*
 * Follows the monster levels from entering the game through the server's pushes to leaving, and
 * checks on which days of a server monsters are made for each player alone.
 */
import { expect, it, vi } from 'vitest';
import { enterGame, settled } from '../../../tests/kit/game';
import { useTables } from '../../../tests/kit/tables';
import { Game } from '../Game';
import { DAY, midnight } from '../utils/serverCalendar';

/**
 * The first is a world type, the key under which the level is kept. The other two are big types,
 * which the pushes carry and onLevel turns into a key such as 'jungle'.
 */
const [BEHEMOTH, JUNGLE, BEHEMOTHS] = [204, 200, 210];

it('follows how far the player has come, and forgets it when he leaves', async () => {
  const { player } = await enterGame();
  const { ModelWorldExporer: model } = Game.ModelMgr;
  expect([model.worldExporerHighestLevel, model.monsterExporerDefaultLevel[BEHEMOTH]]).toEqual([0, 40]);
  player.push('CmdWorldSearchNpcLevelBroMsg', { worldBigType: JUNGLE, level: 7 });
  player.push('CmdWorldSearchNpcLevelBroMsg', { worldBigType: BEHEMOTHS, level: 25 });
  await settled();
  expect([model.worldExporerHighestLevel, model.monsterExporerDefaultLevel[BEHEMOTH]]).toEqual([7, 25]);
  model.searchPoint = { x: 1, y: 2 };
  model.onExitInApp();
  expect([model.worldExporerHighestLevel, model.monsterExporerDefaultLevel, model.searchPoint]).toEqual([0, {}, undefined]);
});

it.each([
  { day: 1, isYoung: true },
  { day: 3, isYoung: true },
  { day: 4, isYoung: false },
  { day: 1, isAbroad: true, isYoung: false },
])('has monsters for the player alone on day $day of a server, abroad: $isAbroad', async ({ day, isAbroad = false, isYoung }) => {
  await enterGame();
  const { ModelCrossService, ModelTime, ModelWorldExporer } = Game.ModelMgr;
  useTables({ RefGameConfig: [{ key: 'virtualJungerTimeLimit', value: 3 }] });
  vi.spyOn(ModelCrossService, 'isCrossServer', 'get').mockReturnValue(isAbroad);
  // It opened late in the evening
  ModelTime.startDate = midnight() - (day - 2) * DAY - 600;
  // For day 3 the start lies 600 before yesterday's midnight, so on the day before yesterday.
  // Counted from that day's midnight, 2 days have passed, and 2 + 1 = 3 is still within the limit
  // of 3.
  expect(ModelWorldExporer.isSearchWorldJungleVirtual()).toBe(isYoung);
});
