import type { CmdBasePlayer } from '../../../src/netProto/messages';
import { pick, randomFrom } from '../world/random';
import { heroes } from '../heroes';
import { strangerAt } from './captains';
import { lineUp, recruitsWorth } from './forces';
import type { Force, Recruit } from './forces';

/** Nobody who plays has such an id. */
const NOBODY = 1n;

/** From this level on heroes lead the enemies, and from the other on two of them. */
const LED = 5;
const LED_WELL = 15;

/** Whoever isn't played: a monster, the defenders of a plot. */
export const foe = (name: string, level: number, img: string): CmdBasePlayer => ({
  id: NOBODY,
  name,
  level,
  img,
  gender: 1,
  headFrameRefId: 0,
});

/** Those who live where nobody who plays does. The same ones each time. */
export function forceOfFoe(player: CmdBasePlayer, recruits: readonly Recruit[], sites?: number): Force {
  const { level } = player;
  const random = randomFrom(level + recruits.length);
  const count = (level >= LED ? 1 : 0) + (level >= LED_WELL ? 1 : 0);
  const known = [...heroes.keys()];
  const leaders = new Set(Array.from({ length: count }, () => pick(known, random)));
  return { player, waves: [{ sites: lineUp(recruits, sites), captains: [...leaders].map((id) => strangerAt(id, level)) }] };
}

export const forceWorth = (player: CmdBasePlayer, power: number): Force => forceOfFoe(player, recruitsWorth(power));
