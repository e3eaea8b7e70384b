/*
 * Pays out the prizes for a day's attacks on the boss. It does nothing until he is asleep, then
 * takes each role that has attacked and isn't paid yet, and sends up to three presents: for the
 * player's own place, for the league's place and for the number of attacks.
 */
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { rowsOf } from '../../tables';
import type { GameServer } from '../GameServer';
import { leagueOf } from '../people/leagues';
import { sendPresent } from '../people/presents';
import { keyed } from '../requests';
import { fightsWithBoss, isBossAsleep } from './boss';
import { fightersOn, leaguesOn } from './bossRanks';
import { placeOf } from './ranks';

interface ForPlace {
  readonly rank: readonly [first: number, last: number];
  readonly reward: GoodsList;
}

const places = rowsOf<ForPlace>('worldBossPersonalReward');
const leaguePlaces = rowsOf<ForPlace>('worldBossLeagueReward');
/**
 * Sorted from most attacks to fewest, so the first row that fits is the highest one reached. With
 * rows for 1, 5 and 10, a player with 7 attacks gets the one for 5.
 */
const efforts = rowsOf<{ attackTimes: number; reward: GoodsList }>('worldBossKilledReward').toSorted(
  (a, b) => b.attackTimes - a.attackTimes,
);

/**
 * Both ends of a rank belong to it; a place outside all ranks brings no prize.
 */
const prizeFor = (table: readonly ForPlace[], place: number): GoodsList | undefined =>
  table.find(({ rank: [first, last] }) => first <= place && place <= last)?.reward;

/** Once the boss has left for the day, whoever has attacked him gets what three tables promise. */
export function payForBoss(game: GameServer): void {
  const due = isBossAsleep()
    ? game.roles.filter(({ store }) => fightsWithBoss(store).attacks && !fightsWithBoss(store).isPaid)
    : [];
  if (!due.length) return;
  // Ranked once before the loop, so all are paid by the same lists.
  const [fighters, leagues] = [fightersOn(game), leaguesOn(game)];
  for (const role of due) {
    const today = fightsWithBoss(role.store);
    // Set before anything is sent, so a later call passes him over, even if no table has a prize
    // for him.
    today.isPaid = true;
    const place = placeOf(fighters, role.id);
    // Without a ranked league findIndex gives -1, which makes this place 0.
    const leaguePlace = leagues.findIndex(({ row }) => row.id === leagueOf(role.store)) + 1;
    const effort = efforts.find(({ attackTimes }) => attackTimes <= today.attacks);
    for (const [reason, number, prize] of [
      ['mail_boss_place', place, prizeFor(places, place)],
      ['mail_boss_league', leaguePlace, prizeFor(leaguePlaces, leaguePlace)],
      ['mail_boss_attacks', today.attacks, effort?.reward],
    ] as const)
      if (prize) sendPresent(game, role, prize, keyed(reason, number));
  }
}
