import { boulder, cave, chest, fire, hollowBelow, pin, soldier, water, wolf } from './blocks/caves';

const FLOOR = 880;
const CEILING = 600;

export default cave({
  rooms: [
    [40, CEILING, 600, FLOOR],
    [48, 160, 156, CEILING],
    [230, 420, 338, CEILING],
    [362, 160, 502, CEILING],
    hollowBelow(284, FLOOR),
  ],
  pieces: [
    soldier(96, FLOOR),
    wolf(284, FLOOR),
    fire(432, FLOOR),
    chest(542, FLOOR),
    boulder(2, 284, CEILING - 24),
    boulder(4, 102, 376),
    water(3, 432, CEILING - 24),
    pin(1, 'd', 172, 690, 200),
    pin(2, 'l', 346, CEILING - 12, 258),
    pin(3, 'r', 354, CEILING - 12, 198),
    pin(4, 'r', 40, 388, 150),
  ],
  solution: [2, 3, 1],
  hint: '不是每根金针都该拔',
});
