import { now } from '../../protocol';
import { HOUR } from '../calendar';
import type { Person } from '../people/persons';
import { isDangerous } from './land';
import { CITY, playerOf } from './things';
import type { Homeless, Thing } from './things';
import { whole } from './walls';

/** The city of somebody who has lived there for long. It has the id of its player. */
export function cityOf(person: Person, random: () => number): Homeless & { readonly id: bigint } {
  const { flag, league, player } = person;
  const isShielded = random() < 0.2;
  return {
    id: player.id,
    worldType: CITY,
    level: player.level,
    name: player.name,
    extension: [
      'CmdWorldPlayerExtend',
      {
        cmdBasePlayer: player,
        cmdPlayerLeagueInfo: league,
        barrierEndTime: isShielded ? now() + Math.ceil(random() * 24) * HOUR : 0,
        ...whole,
        baseSkinRefId: person.wears('baseSkin'),
        nameplateRefId: person.wears('nameplate'),
        castleDecorationRefId: person.wears('castleDecoration'),
        flag,
      },
    ],
  };
}

/** The same thing at its place: near the capital it has lost its shield. */
export function exposed(thing: Thing): Thing {
  const city = playerOf(thing);
  if (!city?.barrierEndTime || !isDangerous(thing)) return thing;
  return { ...thing, extension: ['CmdWorldPlayerExtend', { ...city, barrierEndTime: 0 }] };
}
