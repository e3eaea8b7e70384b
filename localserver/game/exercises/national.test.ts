import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../../tests/kit/game';
import type { CmdPlayerClientInfo } from '../../../src/netProto/messages';
import { addRole } from '../../roles';
import { rowsOf } from '../../tables';
import { powerOf } from '../fights/troops';
import { catchUp, opponentOf, seasonOf, themeOf } from './national';

const HOUR = 3_600_000;

it('has rivals try the defence of whoever is away, and pays for places once the week is over', async () => {
  const { accounts, player, server } = await enterGame('veteran');
  const role = player.role!;
  const before = seasonOf(server, role);
  // As good as he is, but she fights for herself
  const noor = addRole(server, accounts.add('Noor'), {} as CmdPlayerClientInfo);
  seasonOf(server, noor).point = before.point;
  const known = before.records.length;
  sleep(5 * HOUR);
  const season = catchUp(server, role);
  expect(season.records.length).toBe(known + 2);
  expect(season.records.map(({ cmdBasePlayer }) => cmdBasePlayer!.id)).not.toContain(noor.id);
  // One of them has won what the other one has lost half of
  expect(season.records.slice(0, 2).every(({ changePoint, win }) => win === changePoint! > 0)).toBe(true);

  const theme = themeOf();
  const diamonds = (): number => role.store.get('CmdPlayer')!.diamond;
  const owned = diamonds();
  sleep(7 * 24 * HOUR);
  expect([seasonOf(server, role).point, seasonOf(server, role).records, themeOf()]).toEqual([1000, [], 3 - theme]);
  expect(diamonds()).toBeGreaterThan(owned);
});

it('tells of each robot what its army is worth', async () => {
  const { server } = await enterGame();
  const told = rowsOf<{ id: number; fightPower: string }>('exerciseNationalNpc');
  const armies = told.map(({ id }) => Math.round(powerOf(opponentOf(server, BigInt(id)).force)));
  expect(told.map(({ fightPower }) => Number(fightPower))).toEqual(armies);
});
