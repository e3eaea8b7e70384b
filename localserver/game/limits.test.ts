import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../tests/kit/game';
import { addRole } from '../roles';
import { stolenSeeds } from './festivals/summer/melons';
import { DIAMOND } from './goods';
import { HUNTED, presentsFor } from './leagueGoods/presents';
import { giveToAll } from './leagueGoods/sharing';
import { joinLeague, leagueOf } from './people/leagues';
import { mailsOf } from './people/mails';
import { BIRTH_ZONE } from './world/land';
import { shareTreasure } from './world/treasureShares';
import { worldOf } from './world/World';

const RARE = 2;
const CHEST = [{ refId: DIAMOND, number: 50 }];
const TIMES = Array.from({ length: 12 });

it('lets treasures, hunts and stolen seeds pay only so often a day, and anew on the next one', async () => {
  const { accounts, player, server } = await enterGame();
  const { role, store } = player;
  const ally = addRole(server, accounts.add('Nera'), {} as never);
  const world = worldOf(server);
  for (const each of [role!, ally]) {
    joinLeague(each.store);
    world.settle(each, BIRTH_ZONE);
  }
  const mails = (): number => mailsOf(store).filter(({ content }) => content.includes('mail_treasure')).length;
  const hunts = (): number => presentsFor(store, RARE).filter(({ resourceId }) => resourceId === HUNTED).length;
  const day = (): number[] => {
    const former = [mails(), hunts()] as const;
    const finds = [ally, role!].map(({ id }) => TIMES.filter(() => shareTreasure(world, id, CHEST).length).length);
    for (const _ of TIMES) giveToAll(server, leagueOf(store), HUNTED, 'Bram');
    const seeds = TIMES.filter(() => stolenSeeds(store).length);
    return [...finds, mails() - former[0], hunts() - former[1], seeds.length];
  };
  const first = day();
  sleep(24 * 3_600_000);
  // Presents of yesterday are gone
  const second = day();
  // Five mails for what the ally has brought home, and five for his own
  expect([first, second.toSpliced(3, 1), hunts()]).toEqual([[5, 5, 10, 5, 10], [5, 5, 10, 10], 5]);
});
