/*
 * Checks that membersOfRank picks one rank and lets only members who are there pass weaker ones.
 * In the last case 5 passes 2 and then 3, but 2 is away.
 */
import { expect, it } from 'vitest';
import { membersOfRank } from './order';

const [THERE, AWAY] = [0, 1];

it.each([
  { powers: [9, 10], left: [THERE, THERE], order: [10, 9] },
  // Whoever is away never passes anybody
  { powers: [5, 9, 10], left: [AWAY, AWAY, AWAY], order: [5, 9, 10] },
  { powers: [3, 2, 5], left: [THERE, AWAY, THERE], order: [5, 3, 2] },
])('puts members with the powers $powers, of whom some have left ($left), as $order', ({ left, order, powers }) => {
  const members = powers.map((power, i) => ({ leagueLevel: 2, fightPower: String(power), lastLogoutTime: left[i]! }));
  // Somebody of rank 3, who must not turn up among those of rank 2.
  const all = [...members, { leagueLevel: 3, fightPower: '7', lastLogoutTime: THERE }];
  expect(membersOfRank(all, 2).map(({ fightPower }) => Number(fightPower))).toEqual(order);
});
