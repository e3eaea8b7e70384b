/** What the console does for whole lines, in lower case. Each file of a theme exports its own. */
export type Words = Readonly<Record<string, () => unknown>>;
