import { frames } from './blocks';

const RANKS = [0, 1, 2, 3, 4];

// What moves on buildings: pennants in the colours of their ranks, and two kinds of smoke
export default {
  ...Object.fromEntries(RANKS.map((rank) => [`flag_${rank}`, frames('town-life', `flag_${rank}_`, 110)])),
  smoke: frames('town-life', 'smoke_', 130),
  soot: frames('town-life', 'soot_', 130),
};
