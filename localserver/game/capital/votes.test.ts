import { expect, it, onTestFinished } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { Game } from '../../../src/script/Game';
import { moveClock } from '../../protocol';
import { DAY, HOUR } from '../calendar';
import { joinLeague } from '../people/leagues';
import { BIRTH_ZONE } from '../world/land';
import { isTreasureThere } from '../world/treasureFight';
import { worldOf } from '../world/World';
import { courtOf } from './Court';
import { battleAt } from './votes';

const CAPITAL = 1;

function goOn(seconds: number): void {
  moveClock(seconds);
  onTestFinished(() => void moveClock(-seconds));
}

const ask = async () => (await Game.AppNetwork.send('CmdActivityCapitalInfoReqMsg', {}))!;

it('has dragons come once a day, and one long siege a week, whatever is voted', async () => {
  const { server } = await enterGame();
  const { sieges } = worldOf(server);
  const treasures: number[] = [];
  const sieged: number[] = [];
  // From Thursday on; short sieges last for half an hour
  goOn(12 * HOUR + 45 * 60);
  for (let day = 0; day < 14; day++) {
    let hours = 0;
    for (let hour = 0; hour < 24; hour++, goOn(HOUR)) {
      hours += Number(isTreasureThere(server));
      if (sieges.phaseAt().status) sieged.push(Math.floor(day / 7));
    }
    treasures.push(hours);
  }
  expect([new Set(treasures), sieged.length]).toEqual([new Set([2]), 2]);
});

it('follows the king rather than the players, and tells the same on all pages', async () => {
  const { player, server } = await enterGame();
  const world = worldOf(server);
  // It is Wednesday, and the king has until the evening
  joinLeague(player.store);
  world.settle(player.role!, BIRTH_ZONE);
  world.sieges.enthrone(player.role!, 0);
  courtOf(world).step();
  const choose = (week: number, hour: number) =>
    Game.AppNetwork.send('CmdWicketSelectReqMsg', { cmdWicketType: { type: CAPITAL, week, hour } });
  expect(await ask()).toMatchObject({ vote: true, voteType: false });
  for (const [week, hour] of [
    [7, 12],
    [5, 20],
  ] as const)
    expect(await choose(week, hour)).toBeDefined();
  goOn(7 * HOUR);
  expect(await choose(7, 12)).toBeUndefined();
  expect(await ask()).toMatchObject({ vote: false, week: 5, hour: 20 });
  const { tlCmdWicketResult } = (await Game.AppNetwork.send('CmdWicketInfoReqMsg', { type: CAPITAL }))!;
  expect(tlCmdWicketResult.filter(({ select }) => select)).toMatchObject([{ week: 5, hour: 20 }]);
  const start = battleAt(server, 'capital');
  // Others are over by then
  goOn(2 * DAY + HOUR + 45 * 60);
  expect([world.sieges.isAtPeace(801), battleAt(server, 'capital')]).toEqual([false, start]);
});
