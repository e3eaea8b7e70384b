import { cave, chest, pin, soldier } from './blocks/caves';

const FLOOR = 740;

export default cave({
  rooms: [[64, 380, 576, FLOOR]],
  pieces: [soldier(130, FLOOR), chest(500, FLOOR), pin(1, 'd', 220, 540, 210)],
  solution: [1],
  hint: '拔出金针，他就会走向宝箱',
});
