import { pick } from '../world/random';

/** Of made-up players. */
export type Gender = 1 | 2;

const BEGINNINGS = 'Al Bran Cor Dal El Fen Gal Hel Is Jor Kes Lin Mar Nor Or Per Quil Ros Sel Tam Ul Ves Wil Yor Zel'.split(' ');
const ENDINGS: Readonly<Record<Gender, readonly string[]>> = {
  1: 'an bert dor ko mund o ric win'.split(' '),
  2: 'a elle eth ia ine ra wen wyn'.split(' '),
};
const MOODS =
  'Brave Crooked Golden Grumpy Hungry Jolly Lucky Merry Muddy Quiet Rusty Salty Sleepy Tiny Velvet Windy Wobbly Wooden'.split(
    ' ',
  );
const THINGS =
  'Anchor Badger Baker Bear Boots Crow Fox Goose Heron Kettle Ladder Lantern Miller Otter Owl Pickle Thistle Turnip'.split(' ');

const joined = (first: readonly string[], second: readonly string[]): string[] =>
  first.flatMap((beginning) => second.map((ending) => beginning + ending));

const FACES: Readonly<Record<Gender, readonly string[]>> = {
  1: ['01', '03', '05', '08', '10', '12', '14', '16'],
  2: ['02', '04', '06', '07', '09', '11', '13', '15'],
};

export const faceOf = (gender: Gender, random: () => number): string => `heads/avatar${pick(FACES[gender], random)}.png`;

/** Gives each a name of his own. Some people call themselves after what they see around them. */
export function namer(random: () => number): (gender: Gender) => string {
  const names = { 1: joined(BEGINNINGS, ENDINGS[1]), 2: joined(BEGINNINGS, ENDINGS[2]) };
  const nicknames = joined(MOODS, THINGS);
  let given = 0;
  const draw = (from: string[]): string | undefined => from.splice(Math.floor(random() * from.length), 1)[0];
  return (gender) => {
    given++;
    return draw(random() < 0.5 ? names[gender] : nicknames) ?? draw(nicknames) ?? `Settler ${given}`;
  };
}
