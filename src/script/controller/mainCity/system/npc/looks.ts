export enum NpcAnimotionState {
  idle,
  attak,
  move,
  skill,
  die,
}

/** Where somebody looks to on the screen. */
export enum NpcDir {
  donw = 1,
  left_donw,
  left,
  left_up,
  up,
  right_up,
  right,
  right_down,
}

/** Degrees that belong to a direction. */
const SECTOR = 45;
const DIRECTIONS = 8;

/** The direction in which a point lies. */
export function directionTo(dx: number, dy: number): NpcDir {
  // Clockwise from the right, as y grows downwards
  const angle = ((Math.atan2(dy, dx) * 180) / Math.PI + 360) % 360;
  const sector = Math.ceil(angle / SECTOR - 0.5);
  return ((sector + NpcDir.right - 1) % DIRECTIONS) + 1;
}
