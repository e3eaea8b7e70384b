import { Game } from '../../../Game';

/** Ways to sign in, in the order in which the shell of the app tells which are bound. The last two are there on iOS only. */
export const WAYS = [
  { name: 'Email', key: 'email' },
  { name: 'Google', key: 'google' },
  { name: 'Facebook', key: 'facebook' },
  { name: 'Apple', key: 'apple' },
  { name: 'GameCenter', key: 'gameCenter' },
] as const;

export type SignIn = (typeof WAYS)[number];

const ON_ANDROID = 3;

export const offeredWays = (): readonly SignIn[] => (Game.AppSdk.isSdkHaiwaiNative ? WAYS.slice(0, ON_ANDROID) : WAYS);
