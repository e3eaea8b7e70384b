import type { CmdBasePlayer, CmdPlayerLeagueInfo } from '../../../src/netProto/messages';
import type { Ornament } from '../../../src/script/ref/rows/ornaments';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { HOUR } from '../calendar';
import { OAK } from '../people/leagues';
import { NEIGHBOURS } from '../people/talk';
import { pick } from './random';
import { CITY } from './things';
import type { Homeless } from './things';
import { whole } from './walls';

type Member = Partial<CmdPlayerLeagueInfo>;
/** It has the id of its player. */
type City = Homeless & { readonly id: bigint };

/** Those of the made-up players. */
export const LEAGUES: readonly { readonly id: bigint; readonly name: string; readonly code: string; readonly icon: string }[] = [
  OAK,
  { id: 2n, name: 'Salt and Sail', code: 'SALT', icon: 'badges/anchor.webp' },
  { id: 3n, name: 'The Night Watch', code: 'OWL', icon: 'badges/moon.webp' },
  { id: 4n, name: 'Bakers of the North', code: 'BUN', icon: 'badges/hammer.webp' },
  { id: 5n, name: 'Iron Geese', code: 'HONK', icon: 'badges/goose.webp' },
  { id: 6n, name: '晨星', code: 'STAR', icon: 'badges/star.webp' },
  { id: 7n, name: 'Rose Garden', code: 'ROSE', icon: 'badges/rose.webp' },
  { id: 8n, name: 'Lantern Folk', code: 'LAMP', icon: 'badges/sun.webp' },
];

const BEGINNINGS = 'Al Bra Cor Da El Fen Gal Hes Is Jor Kes Lin Mar Nor Or Per Quil Ros Sel Tam Ul Ves Wil Yar Zel'.split(' ');
const ENDINGS = 'an a dor en eth ia in is mund na o ric ra wen wyn ko'.split(' ');

const ornaments = rowsOf<Ornament>('ornament');
/** Looks of cities that suit everybody. */
const SKINS = ornaments.filter(({ type, sex }) => type === 1 && !sex).map(({ id }) => id);
const HEADS = ornaments.filter(({ icon, type }) => type === 8 && icon.startsWith('heads/')).map(({ icon }) => icon);

export const memberOf = ({ id: leagueId, name: leagueName, code }: (typeof LEAGUES)[number]): Member => ({
  leagueId,
  leagueName,
  code,
});

/** The city of somebody who has lived there for long. */
function cityOf(cmdBasePlayer: CmdBasePlayer, league: Member | null, random: () => number): City {
  const isShielded = random() < 0.2;
  return {
    id: cmdBasePlayer.id,
    worldType: CITY,
    level: cmdBasePlayer.level,
    name: cmdBasePlayer.name,
    extension: [
      'CmdWorldPlayerExtend',
      {
        cmdBasePlayer,
        cmdPlayerLeagueInfo: league,
        barrierEndTime: isShielded ? now() + Math.ceil(random() * 24) * HOUR : 0,
        ...whole,
        baseSkinRefId: random() < 0.5 ? pick(SKINS, random) : 0,
        flag: Math.ceil(random() * 30),
      },
    ],
  };
}

/** Somebody new, whose level suits the zone; most players there are in its league. */
export function settlerOf(id: bigint, level: number, league: (typeof LEAGUES)[number], random: () => number): City {
  const name = pick(BEGINNINGS, random) + pick(ENDINGS, random);
  const gender = random() < 0.5 ? 1 : 2;
  const own = random() < 0.6 ? memberOf(league) : null;
  return cityOf({ id, name, gender, level, img: pick(HEADS, random), headFrameRefId: 0 }, own, random);
}

/** Those who talk and give advice. */
export const neighbours = (random: () => number): readonly City[] =>
  NEIGHBOURS.map((neighbour) => cityOf(neighbour, memberOf(OAK), random));
