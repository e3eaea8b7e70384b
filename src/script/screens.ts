/**
 * The way to each screen of a feature for the tour, from the city with no panel open: by the opener that players use. Files
 * that end in `.tour.ts` export it as `screens`, and their names stand before those of the screens.
 */
export type Screens = Readonly<Record<string, () => unknown>>;
