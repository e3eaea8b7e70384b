import { expect, it } from 'vitest';
import { enterGame } from '../../../tests/kit/game';
import { now } from '../../protocol';
import { registerOf } from '../people/register';
import { dayAt, ranking, weekAt } from './contest';
import type { Ranked } from './ranks';
import { charm } from './races/charm';
import { heroRace, levelRace } from './races/newcomers';
import { daily, total } from './races/newServer';

it('tells the same of a person in all rankings', async () => {
  const { server } = await enterGame();
  const people = new Map(registerOf(server).residents.map((resident) => [resident.player.id, resident]));
  const scores = (ranks: readonly Ranked[]) => new Map(ranks.map(({ player, score }) => [player.id, score]));
  const week = weekAt(now());
  for (const kind of ['moods', 'fans'] as const) {
    const overAll = scores(ranking(server, charm.all[kind], week));
    const here = ranking(server, charm.one[kind], week);
    expect([here.length > 9, here.filter(({ player, score }) => overAll.get(player.id) !== score)]).toEqual([true, []]);
  }
  for (const race of [levelRace, heroRace]) {
    const ranks = ranking(server, race, race.runAt(now())).filter(({ player }) => people.has(player.id));
    const others = ranks.filter(({ player, score }) => score !== race.worthOf(people.get(player.id)!));
    expect([ranks.length > 9, others]).toEqual([true, []]);
    // Whoever has what the last prize asks for is among those who get one
    const { least, rank } = race.prizes().at(-1)!;
    expect(ranks.filter(({ score }) => score >= least).length).toBeLessThan(rank[1]);
  }
  const inAll = scores(ranking(server, total, total.runAt(now(), server)!));
  const today = ranking(server, daily, dayAt(now()));
  expect(today.filter(({ player, score }) => score > inAll.get(player.id)!)).toEqual([]);
});
