import type { CmdEquip } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { HeroEquip } from '../../script/ref/rows/equipment';

/** The place of a keepsake, which belongs to no suite. */
const KEEPSAKE = 5;
/** All other places. */
const PLACES = 4;

/**
 * What a hero should wear of some pieces, which begin with the best. A whole suite is worth more than better single pieces, unless
 * he wears a higher one: `suite`.
 */
export function bestPieces(pieces: readonly CmdEquip[], suite = 0): CmdEquip[] {
  const known = pieces.flatMap((piece): Known[] => {
    const row = Game.RefMgr.RefHeroEquip.getData(piece.refId, false);
    return row ? [{ piece, row }] : [];
  });
  const keepsakes = known.filter(({ row }) => row.type === KEEPSAKE).slice(0, 1);
  const others = known.filter(({ row }) => row.type !== KEEPSAKE);
  const suites = [...new Set(others.map(({ row }) => row.suite))].filter((each) => each >= suite).sort((a, b) => b - a);
  const whole = suites
    .map((each) => firstOfEach(others.filter(({ row }) => row.suite === each)))
    .find((set) => set.length === PLACES);
  return [...keepsakes, ...(whole ?? firstOfEach(others))].map(({ piece }) => piece);
}

interface Known {
  readonly piece: CmdEquip;
  readonly row: HeroEquip;
}

/** One for each place. */
const firstOfEach = (pieces: readonly Known[]): Known[] =>
  pieces.filter(({ row }, i) => pieces.findIndex((other) => other.row.type === row.type) === i);
