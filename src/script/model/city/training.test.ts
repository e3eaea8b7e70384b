/*
 * Checks the seconds that training takes for the three types of soldiers, with no buffs, with the
 * bare factor and with all buffs at once. Each case turns its buffs into rows, and every type
 * starts from 100 seconds.
 */
import { expect, it } from 'vitest';
import { trainingSeconds } from './training';

/**
 * The index of a key serves as its buff number, in the rows and in the lookup alike. The first key
 * thus has number 0, which must be matched like the others.
 */
const KEYS = [
  'soldier_time_inc',
  'soldier_time_add',
  'soldier_time_add_extra',
  'soldier_army_time_add_extra',
  'soldier_air_time_add_extra',
  'soldier_land_produce_inc',
  'soldier_air_produce_inc',
  'soldier_memchine_produce_inc',
];

it.each([
  { case: 'no time without technology', buffs: {}, seconds: { 1: 0, 2: 0, 3: 0 } },
  { case: 'its time with it', buffs: { soldier_time_add: '1' }, seconds: { 1: 100, 2: 100, 3: 100 } },
  {
    case: 'less by what is for its type of soldiers',
    buffs: {
      soldier_time_add: '0.9',
      soldier_time_inc: '4',
      soldier_time_add_extra: '100',
      soldier_army_time_add_extra: '150',
      soldier_air_time_add_extra: '250',
      soldier_land_produce_inc: '6',
      soldier_air_produce_inc: '16',
      soldier_memchine_produce_inc: '26',
    },
    // (100 - 4 - 6) * 0.9 / 1.25, (100 - 4 - 26) * 0.9 / 1.1, (100 - 4 - 16) * 0.9 / 1.35
    seconds: { 1: 65, 2: 58, 3: 54 },
  },
])('training takes $case', ({ buffs, seconds }) => {
  const rows = Object.entries(buffs).map(([key, value]) => ({ buffType: KEYS.indexOf(key), value, endTime: 0 }));
  const times = [1, 2, 3].map((type) => trainingSeconds({ type, productTime: 100 }, rows, (key) => KEYS.indexOf(key)));
  expect(times).toEqual(Object.values(seconds));
});
