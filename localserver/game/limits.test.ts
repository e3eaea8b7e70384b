import { expect, it } from 'vitest';
import { enterGame, sleep } from '../../tests/kit/game';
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
const TIMES = Array.from({ length: 12 });

it('lets treasures, hunts and stolen seeds pay only so often a day, and anew on the next one', async () => {
  const { player, server } = await enterGame();
  const { role, store } = player;
  joinLeague(store);
  const world = worldOf(server);
  world.settle(role!, BIRTH_ZONE);
  const mails = (): number => mailsOf(store).filter(({ content }) => content.includes('mail_treasure')).length;
  const hunts = (): number => presentsFor(store, RARE).filter(({ resourceId }) => resourceId === HUNTED).length;
  const day = (): number[] => {
    const former = [mails(), hunts()] as const;
    const finds = TIMES.filter(() => shareTreasure(world, role!.id, [{ refId: DIAMOND, number: 50 }]).length);
    for (const _ of TIMES) giveToAll(server, leagueOf(store), HUNTED, 'Bram');
    const seeds = TIMES.filter(() => stolenSeeds(store).length);
    return [finds.length, mails() - former[0], hunts() - former[1], seeds.length];
  };
  const first = day();
  sleep(24 * 3_600_000);
  // Presents of yesterday are gone
  const second = day();
  expect([first, second.toSpliced(2, 1), hunts()]).toEqual([[5, 5, 5, 10], [5, 5, 10], 5]);
});
