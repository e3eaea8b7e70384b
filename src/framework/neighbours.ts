/**
 * What the framework asks of the layers above it. The game fills these at its start; until then the answers are those of a
 * plain browser edition.
 */
export const neighbours = {
  /** Channel configuration. */
  channel: {
    getTestMode: (): boolean => false,
    /** Runs as the editor's app type. */
    isEditAppType: (): boolean => false,
    isTestQuDao: (): boolean => false,
    /** Name of the main index of UI packages, where the version information gives one. */
    getFguifileinfoPath: (): string | undefined => undefined,
  },
  /** Rows of the table of big numbers, ascending by `minNum`. */
  bigNumbers: (): readonly BigNumberRow[] => [],
};

export interface BigNumberRow {
  /** Smallest amount that takes this suffix. */
  readonly minNum: number | string;
  /** Divisor. */
  readonly num: number | string;
  /** Suffix. */
  readonly flag: string;
}
