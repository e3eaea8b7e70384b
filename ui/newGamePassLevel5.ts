import { boulder, cave, chest, fire, hollowBelow, pin, signpost, soldier, water, wolf } from './blocks/caves';

const UPPER = 560;
const FLOOR = 880;
const CEILING = 400;

export default cave({
  rooms: [
    [40, CEILING, 600, UPPER],
    [260, UPPER, 600, 620],
    [40, 620, 600, FLOOR],
    [300, 130, 408, CEILING],
    [434, 130, 574, CEILING],
    hollowBelow(354, FLOOR),
  ],
  pieces: [
    signpost(570, FLOOR),
    soldier(100, UPPER),
    wolf(354, FLOOR),
    fire(496, FLOOR),
    chest(110, FLOOR),
    boulder(2, 354, 336),
    water(3, 504, CEILING - 24),
    pin(1, 'd', 196, 390, 226),
    pin(2, 'l', 422, 348, 334),
    pin(3, 'r', 420, CEILING - 12, 134),
  ],
  solution: [3, 2, 1],
  hint: '碰到路牌，他会转身往回走',
});
