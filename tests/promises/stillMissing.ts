/**
 * What screens and texts promise and nothing keeps yet. Whoever keeps it takes its line out, which the tests beside ask for. What
 * nobody has to keep stands there, among the exceptions, with the reason.
 */
export const stillMissing = {
  /** Of messages that the client reads. */
  fields: [],
  pushes: [],
  kinds: [],
  /** Of tables, by the types of their rows. */
  columns: [],
  /** Goods that nobody can get. */
  goods: [],
  /** Rows of `getWay` and `bookJump`, with where they lead, though it doesn't have the goods. */
  ways: [],
  /** Keys of `goto` that open another tab than they name. */
  tabs: [],
  /** Fields that only the veteran fills, and those that cities of players lack. */
  veteran: [],
  cities: [],
} satisfies Record<string, readonly string[]>;
