/*
 * Checks that a planned army may be as large as its site allows once research has raised that
 * limit, and no larger.
 */
import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { addSoldier } from '../city/buildings';
import { capacitiesOf } from '../fights/troops';
import { applyResearch } from './research';
import { planOf } from './savedArmies';

const RECRUIT = 200_001;
const CELL = { x: 60, y: 40 };
/** Its third level adds a soldier to each army. */
const ARMIES = 300_013;

it('plans for all whom a site takes, also after research', async () => {
  const { player } = await enterGame();
  const { store } = player;
  // Read before the research, so this is the old limit.
  const usual = capacitiesOf(store)[0]!;
  player.change(() => {
    store.put('CmdTech', { refId: ARMIES, level: 3, levelUpTime: 0 }, ARMIES);
    applyResearch(store);
  });
  // Two beyond the old limit, since slice would silently shorten the list that has to be refused.
  const recruits = player.change(() => Array.from({ length: usual + 2 }, () => addSoldier(store, RECRUIT, CELL)));
  const plan = (site: number, count: number) =>
    planOf(store, { tlCmdFormationSite: [{ site, tlSoldierId: recruits.slice(0, count) }] } as never).tlCmdFormationSite;
  expect(plan(1, usual + 1)).toEqual([{ site: 1, soldierRefId: RECRUIT, number: usual + 1 }]);
  expect(() => plan(1, usual + 2)).toThrow();
  // The first site takes this number, the second does not.
  expect(() => plan(2, usual + 1)).toThrow();
});
