import { cave, chest, fire, pin, soldier, water } from './blocks/caves';

const FLOOR = 880;
const CEILING = 560;

export default cave({
  rooms: [
    [64, CEILING, 576, FLOOR],
    [300, 160, 440, CEILING],
  ],
  pieces: [
    soldier(120, FLOOR),
    fire(370, FLOOR),
    chest(510, FLOOR),
    water(2, 370, CEILING - 24),
    pin(1, 'd', 200, 680, 210),
    pin(2, 'r', 290, CEILING - 12, 262),
  ],
  solution: [2, 1],
  hint: '水能灭火',
});
