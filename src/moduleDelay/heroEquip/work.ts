/** Key of the building. */
export const FORGE = 'duanzaochang';

/** Kinds of work that take the forge some time. */
export enum Work {
  make = 1,
  /** Brings a piece to its next quality. */
  evolve,
}
