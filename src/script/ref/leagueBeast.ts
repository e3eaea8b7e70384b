/** From this level on a league can call its beast. */
export const GROWN = 10;

/** It comes once a day. `until` is when it goes or has gone last, `midnight` when the day has begun, both in seconds. */
export const hasCome = (until: number, midnight: number): boolean => until >= midnight;
