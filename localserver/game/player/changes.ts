import { lasting } from '../daily';

/** What a player has changed about himself, and how often. */
export const changesOf = lasting(() => ({ name: 0, zone: 0, gender: 0, flag: 0 }));

export type Changed = keyof ReturnType<typeof changesOf>;
