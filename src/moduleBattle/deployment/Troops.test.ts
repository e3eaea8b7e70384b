/*
 * Checks how `Troops` moves soldiers between home and the sites, with armies written as short
 * strings and the outcome read back as one by `state`. Each table row builds its own army, does
 * one piece of work and compares both the answer and the state afterwards. The last test runs
 * several moves on one army, so each of its steps depends on the ones before.
 */
import { expect, it } from 'vitest';
import { Troops } from './Troops';

/** "12x6 5" are six soldiers of kind 12 with level 5. Their ids count through. */
function troops(kinds: string, capacities: number[], room?: (placed: number) => number): Troops {
  // Counts on across kinds, since `gather` tells placed soldiers from those at home by id alone; a
  // repeated id would drop somebody from the groups.
  let id = 0;
  const units = kinds.split(', ').flatMap((kind) => {
    const [refId = 0, count = 0, level = 0] = kind.split(/[x ]/).map(Number);
    return Array.from({ length: count }, () => ({ id: ++id, refId, level }));
  });
  // Without `room` the constructor's default applies, and nothing limits the army but its sites.
  return new Troops(units, capacities, room);
}

/**
 * Gives 10 for kind 12, 22 for kind 13 and 48.4 for kind 14, so one of kind 13 outweighs two of
 * kind 12 but not three.
 */
const powerOf = (refId: number): number => 10 * 2.2 ** (refId - 12);

/** Such as "12x4 7x2 | 12x2": who stands on the sites, and who is left. */
const state = (army: Troops): string =>
  [army.capacities.map((_, site) => army.at(site)), army.groups]
    .map((lists) => lists.map((units) => (units.length ? `${units[0]!.refId}x${units.length}` : '-')).join(' '))
    .join(' | ');

it('has the highest level first, and the lowest kind of a level', () => {
  expect(state(troops('12x1 5, 7x1 5, 9x1 6', [1]))).toBe('- | 9x1 7x1 12x1');
});

// Filling tries four ways and keeps the strongest. On two sites of 4, ranking by whole groups
// gives 14x3 and 12x4, worth 185.2, against 167.2 with 13x1 second. With room for four, ranking by
// single soldiers wins: 48.4 + 22 + 20 is 90.4, against 78.4.
it.each<[what: string, army: Troops, work: (army: Troops) => unknown, result: unknown, after: string]>([
  ['fills the first site', troops('12x12 1', [5, 5]), (army) => army.place(army.groups[0]!), undefined, '12x5 - | 12x7'],
  [
    'refuses more than the sites',
    troops('12x9 1', [2]),
    (army) => [army.place(army.groups[0]!), army.place(army.groups[0]!)],
    [undefined, 'sites'],
    '12x2 | 12x7',
  ],
  [
    'keeps to the room there is',
    troops('12x9 1', [5, 5], (placed) => 2 - placed),
    (army) => [army.place(army.groups[0]!), army.place(army.groups[0]!)],
    [undefined, 'room'],
    '12x2 - | 12x7',
  ],
  ['fills all sites', troops('12x6 1, 13x1 2', [4, 4, 4]), (army) => army.fill(powerOf), undefined, '12x4 13x1 12x2 | '],
  [
    'prefers many weak ones to a strong one where sites are few',
    troops('12x4 1, 13x1 2, 14x3 3', [4, 4]),
    (army) => army.fill(powerOf),
    undefined,
    '14x3 12x4 | 13x1',
  ],
  [
    'prefers the strong one where room is',
    troops('12x4 1, 13x1 2, 14x1 3', [4, 4, 4], (placed) => 4 - placed),
    (army) => army.fill(powerOf),
    undefined,
    '14x1 13x1 12x2 | 12x2',
  ],
  [
    'leaves the largest site to those who fill it',
    troops('12x7 1, 13x3 2', [6, 5]),
    (army) => army.fill(powerOf),
    undefined,
    '12x6 13x3 | 12x1',
  ],
  [
    'stops filling without room',
    troops('12x6 1', [4, 4], (placed) => 5 - placed),
    (army) => army.fill(powerOf),
    undefined,
    '12x4 12x1 | 12x1',
  ],
  [
    'leaves out closed sites and unknown kinds',
    troops('12x6 1', [4]),
    (army) =>
      army.arrange([
        { site: 6, refId: 12 },
        { site: 0, refId: 9 },
      ]),
    undefined,
    '- | 12x6',
  ],
  [
    'keeps to saved numbers',
    troops('12x6 1', [4, 4]),
    (army) => army.arrange([{ site: 1, refId: 12, number: 3 }]),
    undefined,
    '- 12x3 | 12x3',
  ],
  [
    'completes proposed sites',
    troops('12x10 1', [5]),
    (army) => (army.complete([{ site: 0, refId: 12, number: 3 }]), army.complete([{ site: 0, refId: 12, number: 5 }])),
    undefined,
    '12x5 | 12x5',
  ],
])('%s', (_what, army, work, result, after) => {
  // The work stands first in the array because it changes the army that `state` then reads.
  expect([work(army), state(army)]).toEqual([result, after]);
});

it('brings those home who make room, and lets sites change places', () => {
  const army = troops('12x6 1, 13x3 2', [4, 2, 4]);
  army.fill(powerOf);
  expect(state(army)).toBe('13x3 12x2 12x4 | ');
  // Site 1 takes two, so one of the three of kind 13 stays at home.
  army.swap(0, 1);
  expect(state(army)).toBe('12x2 13x2 12x4 | 13x1');
  army.takeBack(2);
  expect(state(army)).toBe('12x2 13x2 - | 13x1 12x4');
  army.place(army.groups[0]!);
  // The two of kind 13 go home first, as `arrange` fills empty sites only.
  army.put(12, 1);
  expect(state(army)).toBe('12x2 12x2 13x1 | 13x2 12x2');
  const ids = [0, 1, 2].flatMap((site) => army.at(site)).concat(army.groups.flat());
  // Holds the soldiers themselves, not their ids: six and three make nine different ones, so no
  // move has lost anybody.
  expect(new Set(ids).size).toBe(9);
});
