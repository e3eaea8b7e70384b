import { cave, chest, fire, lift, pin, slab, soldier, spikes, water } from './blocks/caves';

const FLOOR = 760;
const UPPER = 560;

export default cave({
  rooms: [
    [40, 550, 414, FLOOR],
    [158, 300, 286, 850],
    [300, 330, 414, 986],
    [300, 330, 600, UPPER],
    [384, 130, 520, 330],
  ],
  pieces: [
    lift(4, 357, FLOOR, UPPER),
    spikes(222, 850),
    soldier(88, FLOOR),
    fire(452, UPPER),
    chest(550, UPPER),
    slab(2, 222, 526, FLOOR),
    water(3, 452, 306),
    pin(1, 'd', 144, 584, 190),
    pin(2, 'l', 294, 538, 150),
    pin(3, 'r', 374, 318, 172),
    pin(4, 'r', 330, 910, 170),
  ],
  solution: [2, 3, 1, 4],
  hint: '一步一步，先想后拔',
});
