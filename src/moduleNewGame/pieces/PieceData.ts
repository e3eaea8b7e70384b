/** A side to which pieces look, move or are pulled. */
export type Side = 'l' | 'r' | 'u' | 'd';

/** Some levels write 0 and 1, others false and true, and numbers as texts. */
type Flag = 0 | 1 | boolean;

/** What a level tells of a piece, in its custom data. Heights are those of the level's view. */
export interface PieceData {
  /** What it is for those who touch it. */
  buff?: string;
  /** Off: it can fall, and comes into the level with its event. */
  isStatic?: Flag;
  /** It can fall, and is there from the beginning: also when this is off. */
  static?: Flag;
  density?: number;
  friction?: number;
  frictionAir?: number;
  /** Number of the event with which it begins. */
  listenEvent?: number | string;
  /** Number of the event that it brings about. */
  openEvent?: number | string;
  direction?: Side;
  /** Walks with its event, and not only once something pushes it. */
  startRun?: 1;
  /** Pins: drawn out lengthwise, 0 along the floor, 1 upright. */
  switchType?: 0 | 1;
  /** Pins leave the level once they are drawn. */
  remove?: 1;
  /** Between these a lift goes. */
  up?: number;
  down?: number;
  /** Lifts that stand until their event. */
  wait?: 1;
  /** Where a falling slab comes to rest. */
  stopY?: number;
  /** Corners of a convex rock face: "0 0 80 0 0 60". */
  vertices?: string;
}
