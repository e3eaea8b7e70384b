import { boulder, cave, chest, hollowBelow, pin, soldier, wolf } from './blocks/caves';

const FLOOR = 880;
const CEILING = 560;

export default cave({
  rooms: [[64, CEILING, 576, FLOOR], [300, 160, 420, CEILING], hollowBelow(360, FLOOR)],
  pieces: [
    soldier(120, FLOOR),
    wolf(360, FLOOR),
    chest(510, FLOOR),
    boulder(2, 360, CEILING - 24),
    pin(1, 'd', 200, 680, 210),
    pin(2, 'l', 430, CEILING - 12, 340),
  ],
  solution: [2, 1],
  hint: '狼怕落石，落石还能填平地洞',
});
