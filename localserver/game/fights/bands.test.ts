/*
 * Checks the bands that replace soldiers for monsters. Each is built at a low and a high level,
 * and compared with a force of plain soldiers of the same level and power.
 */
import { expect, it } from 'vitest';
import type { SoldierTypeLevel } from '../../../src/script/ref/rows/army';
import { rowsOf } from '../../tables';
import { soldiers } from '../city/buildings';
import { BEASTS, BOSS, MONSTER, OTHER_MONSTERS } from '../world/things';
import { bandOf, chiefs } from './bands';
import { foe, forceWorth } from './foes';
import { powerOf } from './troops';

const monsters = [MONSTER, ...OTHER_MONSTERS, ...BEASTS, BOSS].map((type) => [String(type), bandOf(type)] as const);

/** Nobody can train the others, nor merge soldiers into them. */
const trained = new Set(rowsOf<SoldierTypeLevel>('soldier').flatMap(({ condition, id }) => (condition?.length ? [id] : [])));

it.each([...monsters, ['of the land', chiefs] as const])(
  'has monsters %s fight themselves, as strong as soldiers would be',
  (_, band) => {
    for (const [level, power] of [
      [2, 30],
      [30, 200_000],
    ] as const) {
      const force = forceWorth(foe('', level, ''), power, { band });
      const figures = force.waves.flatMap(({ sites }) => [...sites.values()].flat()).map(({ refId }) => soldiers.get(refId)!);
      // Ids go on by level, so a wrong first id shows up here as a row with a rank or one that can
      // be trained.
      expect(figures.filter(({ id, level: rank }) => rank || trained.has(id))).toEqual([]);
      // With one digit, the ratio may be off by less than 0.05.
      expect(powerOf(force) / powerOf(forceWorth(foe('', level, ''), power))).toBeCloseTo(1, 1);
      const [first, ...others] = figures.map(({ offsetScale = 1 }) => offsetScale);
      // If the chief stands alone, `Math.max` of nothing is -Infinity and this holds.
      if (band?.chief) expect(first).toBeGreaterThan(Math.max(...others));
    }
  },
);
