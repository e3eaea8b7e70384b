import { clip, column, frames, picture, standing, view } from '../blocks';
import type { Clip, Package } from '../blocks';

/** Directions go clockwise from 1, down the screen. */
const DIRECTIONS = [1, 2, 3, 4, 5, 6, 7, 8];

function witch(direction: number): [name: string, items: Package] {
  const name = `soldier_witch_0${direction}` as const;
  const pictures = `city_witch_${direction % 8}_`;
  const moving = (item: string) =>
    view({ pivot: [0.5, 0.5], anchor: true }, column([clip('ani_1', `ui://${name}/${item}` as Clip)]));
  return [
    name,
    {
      走: frames('city-witch', pictures, 90, [1, 6]),
      施法: frames('city-witch', pictures, 110, [7, 11]),
      idle: standing(`${name}/${pictures}0`, 1000, 1.03),
      run: moving('走'),
      skill: moving('施法'),
    },
  ];
}

/** Nettle, who repairs the city, and how she lies where the player finds her. */
export const packages = {
  ...Object.fromEntries(DIRECTIONS.map(witch)),
  soldier_witch_die: {
    die06: view({ pivot: [0.5, 0.5], anchor: true }, column([picture('soldier_witch_die/city_witch_2_12')])),
  },
};
