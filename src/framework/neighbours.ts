/**
 * What the framework asks of the layers above it. The game fills these at its start; until then the answers are those of a
 * plain browser edition.
 */
export const neighbours = {
  /** Whether a player is in the game, where nothing may interrupt him. */
  isPlaying: (): boolean => false,
  /** File cache of a mini-game host, on those hosts. */
  fileCache: undefined as FileCache | undefined,
  /** Rows of the table of big numbers, ascending by `minNum`. */
  bigNumbers: (): readonly { readonly data: BigNumberRow }[] => [],
};

export interface BigNumberRow {
  /** Smallest amount that takes this suffix. */
  readonly minNum: number | string;
  /** Divisor. */
  readonly num: number | string;
  /** Suffix. */
  readonly flag: string;
}

/** Goes by complete addresses. */
export interface FileCache {
  holds(address: string): boolean;
  /** Answers a failure code, or nothing on success. */
  download(address: string): Promise<number | undefined>;
  removeAll(): Promise<void>;
}
