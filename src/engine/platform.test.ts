/*
 * Feeds user agents to `readPlatform` and checks which flags come out true. No host is passed, so
 * the flags of mini games stay false throughout.
 */
import { expect, it } from 'vitest';
import { readPlatform } from './platform';
import type { Platform } from './platform';

const WEBKIT = 'AppleWebKit/605.1.15 (KHTML, like Gecko)';

// The Mac and the iPad send the same text; what parts them is 5 touch points against 0.
it.each<[name: string, userAgent: string, touchPoints: number, flags: (keyof Platform)[]]>([
  ['Chrome on Windows', `Mozilla/5.0 (Windows NT 10.0) ${WEBKIT} Chrome/120.0 Safari/537.36`, 0, ['pc']],
  ['Edge', `Mozilla/5.0 (Windows NT 10.0) ${WEBKIT} Chrome/120.0 Safari/537.36 Edg/120.0`, 0, ['pc', 'edge']],
  [
    'Safari on a Mac',
    `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15) ${WEBKIT} Version/17.0 Safari/605.1`,
    0,
    ['pc', 'mac', 'safari'],
  ],
  [
    'an iPad',
    `Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15) ${WEBKIT} Version/17.0 Safari/605.1`,
    5,
    ['mobile', 'ios', 'ipad', 'safari'],
  ],
  [
    'an iPhone',
    `Mozilla/5.0 (iPhone; CPU iPhone OS 17_0) ${WEBKIT} Version/17.0 Mobile/15E148 Safari/604.1`,
    5,
    ['mobile', 'ios', 'iphone', 'safari'],
  ],
  ['Chrome on Android', `Mozilla/5.0 (Linux; Android 13) ${WEBKIT} Chrome/120.0 Mobile Safari/537.36`, 5, ['mobile', 'android']],
  ['Firefox on Linux', 'Mozilla/5.0 (X11; Linux x86_64; rv:120.0) Gecko/20100101 Firefox/120.0', 0, ['pc', 'firefox']],
])('knows %s', (_, userAgent, touchPoints, flags) => {
  // Dropping whatever isn't exactly `true` also drops the `userAgent` text. The flags keep the
  // order in which `readPlatform` builds its object, so each row must list them that way.
  const found = Object.entries(readPlatform(userAgent, touchPoints)).filter(([, value]) => value === true);
  expect(found.map(([flag]) => flag)).toEqual(flags);
});
