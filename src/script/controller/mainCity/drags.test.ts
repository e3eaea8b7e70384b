/*
 * Drags things at random through the city for minutes of game time, then checks that server,
 * client cache and screen agree and that nothing piles up. Each round plays and compares the
 * three, then refills the city and counts what is left over. Early and late counts are compared at
 * the end.
 */
import { expect, it } from 'vitest';
import { randomFrom } from '../../../../localserver/game/world/random';
import { lookHome, namesOf, outlooks, randomDrag, shownIn } from '../../../../tests/kit/cityDrags';
import { grown, refill } from '../../../../tests/kit/cityThings';
import { enterGame } from '../../../../tests/kit/game';
import { advance, drag } from '../../../../tests/kit/player';
import { leftovers } from '../../../../tests/kit/traces';
import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import { Game } from '../../Game';

const MINUTE = 60_000;
/** Milliseconds that ten minutes of play may take on a busy machine. */
const PATIENCE = 120_000;
const REQUESTS = [
  'CmdBaseBuildingComposeReqMsg',
  'CmdBaseBuildingMoveReqMsg',
  'CmdBaseLocationExchangeReqMsg',
  'CmdDecorateBuildingMoveReqMsg',
];

it(
  'stands whatever is dragged wherever, and keeps nothing of it',
  async () => {
    const { player, server } = await enterGame();
    const { store } = player;
    const city = Game.CtrlMgr.CtrlMainCity.mainCity!;
    // A fixed seed repeats the same sequence of random numbers in every run, so a failure can be
    // played again.
    const random = randomFrom(7);
    const begin = async () => {
      refill(player);
      lookHome(city);
      await advance(5000);
      return leftovers();
    };
    const play = async (minutes: number): Promise<void> => {
      // Measured on the engine's clock, which the drags and advances push forward, not in real
      // time.
      for (const end = clock.now + minutes * MINUTE; clock.now < end;) {
        const { from, to } = randomDrag(city, random);
        await drag(from, to, 200 + 600 * random());
        await advance(random() * 1500);
        // New levels are presented
        await FW.GamePanelMgr.removeAllGamePanel();
      }
      // Gives the last requests and animations time to finish; compared earlier, the three lists
      // could still differ.
      await advance(3000);
      const rows = [...store.rows('CmdBaseBuilding'), ...store.rows('CmdDecorateBuilding')];
      const { ModelBaseBuilding } = Game.ModelMgr;
      const cached = [...ModelBaseBuilding.getTlCmdBaseBuilding(), ...ModelBaseBuilding.getTlCmdDecorateBuilding()];
      expect(namesOf(cached)).toEqual(namesOf(rows));
      expect(shownIn(city)).toEqual(namesOf(rows));
      expect([city.building!.select.isBusy, ModelBaseBuilding.isHaveAwaitbuildle]).toEqual([false, false]);
    };
    // Looks everywhere once before anything is counted, so that what a first view loads isn't
    // taken for a leftover.
    for (const { x, y } of outlooks(city)) {
      city.cameraAtMapPos(x, y);
      await advance(100);
    }
    await begin();
    // What comes up by itself has come by then, and left its pictures for the next time
    await play(3);
    const before = await begin();
    const later: (typeof before)[] = [];
    for (let minute = 1; minute < 10; minute++) {
      await play(1);
      later.push(await begin());
    }
    // Proves that the random drags really led to merges, moves, exchanges and moved decorations.
    expect(server.received).toEqual(expect.arrayContaining(REQUESTS));
    // Now more, now less is ready beyond the screen; what is left behind grows in every minute
    const most = { ...before };
    // Of nine rounds the first two raise the upper bound and the last three lower the other. With
    // 10 before, then 12 and 11, most is 12; late counts of 15, 14 and 16 make least 14, which is
    // above it.
    const least = { ...later.at(-1)! };
    for (const [minute, held] of later.entries())
      for (const what of Object.keys(held) as (keyof typeof held)[])
        if (minute < 2) most[what] = Math.max(most[what], held[what]);
        else if (minute > 5) least[what] = Math.min(least[what], held[what]);
    expect(grown(most, least)).toEqual([]);
  },
  PATIENCE,
);
