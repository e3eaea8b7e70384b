import { expect, it } from 'vitest';
import { RefGame } from './RefGame';

it.each([
  ['icons/gold.png', 'res/public/icons/gold.png'],
  ['adviser.sk', 'res/public/adviser.sk'],
  ['https.png', 'res/public/https.png'],
  ['res/public/adviser.sk', 'res/public/adviser.sk'],
  ['ui://common/coin', 'ui://common/coin'],
  ['ui//common/coin', 'ui//common/coin'],
  ['https://pictures.test/a.png', 'https://pictures.test/a.png'],
  ['', ''],
  [undefined, ''],
  [null, ''],
])('finds what a table calls %s', (address, url) => {
  expect(RefGame.urlOf(address)).toBe(url);
});
