/** The sides of a cell, in the order in which a border runs around it. */
export enum Side {
  upperLeft,
  lowerLeft,
  lowerRight,
  upperRight,
}

export const SIDES = [Side.upperLeft, Side.lowerLeft, Side.lowerRight, Side.upperRight] as const;

/** How a border goes on where its side of a cell ends. The numbers are those of the pictures. */
export enum Piece {
  none,
  /** It turns around the cell. */
  outer,
  straight,
  /** It turns away from the cell, around the land of others. */
  inner,
}

/** Who holds a cell, if anybody. */
export type LeagueAt = (gx: number, gy: number) => bigint | undefined;

const isRight = (side: Side): boolean => side === Side.lowerRight || side === Side.upperRight;
const isLower = (side: Side): boolean => side === Side.lowerLeft || side === Side.lowerRight;

/** The cell beyond a side. Odd rows lie half a cell further right. */
const columnBeyond = (side: Side, gx: number, gy: number): number => gx + (gy & 1) - (isRight(side) ? 0 : 1);
const rowBeyond = (side: Side, gy: number): number => gy + (isLower(side) ? 1 : -1);

/** The piece of a border on one side of a cell. Together they close around the land of each league. */
export function pieceAt(leagueAt: LeagueAt, gx: number, gy: number, side: Side): Piece {
  const league = leagueAt(gx, gy);
  if (!league || leagueAt(columnBeyond(side, gx, gy), rowBeyond(side, gy)) === league) return Piece.none;
  const next = SIDES[(side + 1) % SIDES.length]!;
  const [column, row] = [columnBeyond(next, gx, gy), rowBeyond(next, gy)];
  if (leagueAt(column, row) !== league) return Piece.outer;
  return leagueAt(columnBeyond(side, column, row), rowBeyond(side, row)) === league ? Piece.inner : Piece.straight;
}
