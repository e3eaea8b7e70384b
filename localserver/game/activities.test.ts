import { expect, it } from 'vitest';
import { enterGame, settled, sleep } from '../../tests/kit/game';
import { CmdActivityTypeEnum } from '../../src/netProto/CmdInterface';
import { Game } from '../../src/script/Game';
import { now } from '../protocol';
import type { Activity } from './activities';
import { beat } from './life';
import type { FestivalPack } from './trade/festivalPacks';

const DAY = 24 * 3_600_000;

const files = import.meta.glob<Activity>('./festivals/**/activity.ts', { eager: true, import: 'activity' });

it('gives each festival a look of its own for cities', () => {
  const settings = Object.values(files).flatMap(
    ({ tables }) => Object.values(tables).flat() as { key?: string; value?: number }[],
  );
  const looks = settings.filter(({ key }) => key === 'skinId').map(({ value }) => value);
  expect(looks.length).toBeGreaterThan(6);
  expect(new Set(looks).size).toBe(looks.length);
});

it('has no two festivals sell the same', () => {
  const sold = Object.values(files).map(({ tables }) => {
    const packs = (Object.values(tables).flat() as Partial<FestivalPack>[]).filter(({ payChannelKey }) => payChannelKey);
    return new Set(packs.flatMap(({ rewards }) => rewards?.[0]?.refId ?? []));
  });
  expect(sold.filter(({ size }) => size).length).toBeGreaterThan(6);
  for (const [i, one] of sold.entries())
    for (const other of sold.slice(i + 1)) expect([...one].filter((refId) => other.has(refId)).length).toBeLessThan(2);
});

it('begins and ends activities at midnight for those who are in the game', async () => {
  const { server } = await enterGame();
  const isOn = (type: CmdActivityTypeEnum): boolean =>
    Game.ModelMgr.ModelActivity.tlCmdActivity.some(
      ({ cmdActivityTime: { endTime, startTime }, cmdActivityTypeEnum }) =>
        cmdActivityTypeEnum === type && startTime <= now() && now() < endTime,
    );
  const seen: boolean[][] = [];
  // The middle of May, June and July
  for (let month = 0; month < 3; month++) {
    beat(server);
    await settled();
    seen.push([isOn(CmdActivityTypeEnum.drawcard_limit), isOn(CmdActivityTypeEnum.dragon_boat)]);
    sleep(31 * DAY);
  }
  expect(seen).toEqual([
    [true, false],
    [true, true],
    [true, false],
  ]);
});
