/*
 * Takes two players through a year in steps of five days, and checks that the buttons at both
 * edges stay few and all have words. The server beats and the client settles before each look; the
 * clock moves on only afterwards, so day 0 counts too.
 */
import { expect, it } from 'vitest';
import { beat } from '../../../../localserver/game/life';
import { enterGame, settled, sleep } from '../../../../tests/kit/game';
import { FW } from '../../../framework/FW';
import type { Component } from '../../../uikit';

const DAY = 24 * 3_600_000;

/** Words of the buttons at both edges. */
const words = (): string[] =>
  ['UIMainRight', 'UIMainMainCityLeft'].flatMap((name) =>
    (FW.GameUIMgr.getGameUIByClassName(name)!.com!.getChild('组件_容器') as Component).children.map(
      (button) => (button as Component).tm('title')!.text,
    ),
  );

it.each([
  { name: 'Mira', level: 14, most: 8 },
  { name: 'veteran', level: 39, most: 12 },
])('leaves the city of $name free on all days of the year', async ({ level, most, name }) => {
  const { player, server } = await enterGame(name);
  player.put('CmdPlayer', { level });
  const seen = new Set<string>();
  // Makes 73 looks, from day 0 to day 360.
  for (let day = 0; day < 365; day += 5) {
    beat(server);
    await settled();
    const shown = words();
    for (const word of shown) seen.add(word);
    expect(shown.length, `${day}: ${shown.join()}`).toBeLessThanOrEqual(most);
    expect(shown).not.toContain('');
    sleep(5 * DAY);
  }
  // Without the festivals the limit above would be easy to keep, so they must have been seen.
  expect([...seen]).toEqual(expect.arrayContaining(['Spring', 'Lanterns', 'Boats', 'Spooks', 'Yule']));
});
