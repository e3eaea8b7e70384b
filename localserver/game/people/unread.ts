import { lasting } from '../daily';

/** Conversations in which a player hasn't read the last lines: with others by their ids, and groups by theirs. */
export const unreadTalks = lasting(() => ({ players: new Set<bigint>(), groups: new Set<number>() }));
