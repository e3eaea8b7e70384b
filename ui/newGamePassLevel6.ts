import { boulder, cave, chest, hollowBelow, pin, soldier, wolf } from './blocks/caves';

const FLOOR = 880;
const CEILING = 600;

export default cave({
  rooms: [[40, CEILING, 600, FLOOR], [48, 160, 156, CEILING], [346, 160, 454, CEILING], hollowBelow(400, FLOOR)],
  pieces: [
    soldier(100, FLOOR),
    wolf(400, FLOOR),
    chest(535, FLOOR),
    boulder(2, 102, 476),
    boulder(2, 400, 476),
    pin(1, 'd', 190, 690, 200),
    pin(2, 'r', 40, 488, 510),
    pin(3, 'r', 40, CEILING - 12, 150),
  ],
  solution: [2, 1],
  hint: '有的金针在保护他',
});
