import type { Role } from '../../accounts';
import { arrivedWave, noteWave } from '../contests/dragonRaid';
import { dragons } from '../fights/bands';
import { foe, forceWorth } from '../fights/foes';
import { reportFight } from '../fights/letters';
import { fightOut } from '../fights/reports';
import { named } from '../requests';
import { defendersAt } from './defenders';
import { lairOf } from './guests';
import { pictureOf } from './things';
import type { World } from './World';
import { GUESTS } from './visits';

/** Waves of a dragon meet all who guard a player's city. They burn roofs: nobody falls. */
export function meetDragon(world: World, role: Role): void {
  const { store } = role;
  const home = world.homeOf(role);
  if (!home) return;
  for (let wave = arrivedWave(store); wave; wave = arrivedWave(store)) {
    const { addPoint, fightPower, level } = wave;
    const player = foe(named('mL', 'dragon'), level, pictureOf({ worldType: GUESTS.lair }));
    const attacker = forceWorth(player, Number(fightPower), { band: dragons });
    const [defender, ...allies] = defendersAt(world, store, home);
    const outcome = { ...fightOut(world.game, [attacker], [defender, ...allies]), wounded: new Map() };
    noteWave(store, !outcome.isWon);
    const points = outcome.isWon ? 0 : addPoint;
    const from = lairOf(world, role) ?? { x: 0, y: 0 };
    reportFight(role, world.sessionOf(role), { attacker, defender, allies, outcome, from, at: home, prey: [], points });
  }
}
