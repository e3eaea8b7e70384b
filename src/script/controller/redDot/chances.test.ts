/*
 * Checks the badges that the client works out from what the player owns: research, component
 * sites, heroes and talents. Each test enters a new game, replaces tables with a few small rows
 * where it needs them, and changes the player on the server's side. `count` then lets the change
 * arrive and reads the badge as the game would. Most steps move one value just across a limit, so
 * order matters within a test: later steps build on earlier ones.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { putHero } from '../../../../localserver/game/heroes';
import { now } from '../../../../localserver/protocol';
import { advance } from '../../../../tests/kit';
import { enterGame } from '../../../../tests/kit/game';
import type { Player } from '../../../../tests/kit/game';
import { useTables } from '../../../../tests/kit/tables';
import { CacheSubEnum } from '../../../netProto/CmdInterface';
import { Game } from '../../Game';
import { RedDotType } from './RedDotType';

/**
 * Serves both as the goods in a price and as the id of the player's property `gold`, so prices are
 * paid from `CmdPlayer`.
 */
const GOLD = 12;
const PLAN = 504_003;
const HERO = 1_200_003;
const FRAGMENT = 1_300_003;

let client: Player;

beforeEach(async () => {
  client = await enterGame();
});

/**
 * The pause comes before the reading, so that what was just put can reach the client and the
 * badge.
 */
async function count(type: RedDotType): Promise<number> {
  await advance(50);
  return Game.ModelMgr.ModelRedDot.getRD(type).getNumber();
}

describe('research', () => {
  // The player below has exactly this level and this much gold, so one less of either closes the
  // step.
  const step = { level: 1, needPlayerLevel: 5, consume: [{ refId: GOLD, number: 100 }] };

  beforeEach(() => {
    // Ids 300011 to 300013 are developments and 300014 is a counter.
    const techs = [1, 1, 1, 2].map((type, i) => ({ id: 300_011 + i, type, order: i, initLevel: 0 }));
    useTables({
      RefTech: [...techs, { id: 300_021, initLevel: 1 }, { id: 300_022, initLevel: 0 }],
      RefTechLevel: [
        { ...step, id: 300_011 },
        { ...step, id: 300_012 },
        { ...step, id: 300_013, needPlayerLevel: 6 },
        {
          ...step,
          id: 300_014,
          needPlayerTechLevel: [
            { refId: 300_021, level: 1 },
            { refId: 300_022, level: 1 },
          ],
        },
      ],
      RefPlayerProperty: [
        { id: 1, key: 'level' },
        { id: GOLD, key: 'gold' },
      ],
      RefFunctionLimit: [{ key: 'bingzhongkezhi', condition: [{ type: 'attribute', subType: 1, number: 5 }], tips: 'Later' }],
    });
    client.player.put('CmdPlayer', { level: 5, gold: '100' });
  });

  it('counts developments that can begin, and follows level and gold', async () => {
    // Level 5 allows the first two, while the third needs 6. At level 6 all three can begin, and
    // with 99 gold none can. `RDTechAll` has this badge as its only part, so it shows the same
    // number.
    expect(await count(RedDotType.RDTechFaZhan)).toBe(2);
    client.player.put('CmdPlayer', { level: 6 });
    expect(await count(RedDotType.RDTechAll)).toBe(3);
    client.player.put('CmdPlayer', { gold: '99' });
    expect(await count(RedDotType.RDTechAll)).toBe(0);
  });

  // The first case lights although technology 300022 is at 0 and should be at 1: only the first
  // needed technology is looked at.
  it.each([
    { case: 'all but its second condition is met', lit: 1 },
    { case: 'its first condition is not met', needed: 0, lit: 0 },
    { case: 'gold is short', gold: '99', lit: 0 },
    { case: 'the function is closed', level: 4, lit: 0 },
    { case: 'something is being researched', until: 60, lit: 0 },
  ])('lights the counters of troops while one can begin: $case', async ({ lit, needed = 1, until = 0, ...player }) => {
    // Holds just the level or gold that the case names; otherwise the values from `beforeEach`
    // stay.
    client.player.put('CmdPlayer', player);
    client.player.put('CmdTech', { refId: 300_021, level: needed }, 300_021);
    // With `until` at 0 the time stays 0, so nothing is being researched; 60 puts the end a minute
    // ahead.
    client.player.put('CmdTech', { refId: 300_022, level: 0, levelUpTime: until && now() + until }, 300_022);
    expect(await count(RedDotType.RDTechKezhi)).toBe(lit);
  });
});

it('counts sites for components that can be opened, filled or improved', async () => {
  const parts = [1, 2].map((level) => ({ id: 801_100 + level, type: 1, soldierType: 1, level, need: [{ number: 3 }] }));
  // Sites 11, 12 and 13 need levels 10, 11 and 12.
  useTables({
    RefSoldierCompomentSite: [11, 12, 13].map((site) => ({
      site,
      type: 1,
      level: site - 1,
      consume: [{ refId: GOLD, number: 100 }],
    })),
    RefSoldierCompoment: parts,
    RefItemCompose: [{ id: 801_101, composeRefId: 801_102 }],
    RefPlayerProperty: [{ id: GOLD, key: 'gold' }],
  });
  const { player } = client;
  player.put('CmdPlayer', { level: 11, gold: '100' });
  // At level 11 the first two can be opened, and the third can't.
  expect(await count(RedDotType.RDTechQiangHua)).toBe(2);
  // A `refId` of 0 means open but empty, unlike a site with no entry, which is still closed.
  for (const id of [11, 12]) player.put('CmdSoldierCompomentSite', { id, refId: 0 }, id);
  expect(await count(RedDotType.RDTechQiangHua)).toBe(0);
  player.put('CmdSoldierCompoment', { refId: 801_101, number: 1 }, 801_101);
  // Sites are counted, not components: one component could fill either of the two.
  expect(await count(RedDotType.RDTechQiangHua)).toBe(2);
  player.put('CmdSoldierCompomentSite', { refId: 801_101 }, 11);
  // The only component now sits in site 11, so none is left for site 12.
  expect(await count(RedDotType.RDTechQiangHua)).toBe(0);
  player.put('CmdSoldierCompoment', { refId: 801_101, number: 2 }, 801_101);
  // A second component is free for site 12 again. The sum also holds `RDTechKezhi`, which must be
  // 0 here.
  expect(await count(RedDotType.RDTechAllBudui)).toBe(1);
});

it('lights while a hero can be made of fragments, and then while he can have a star', async () => {
  const heroes = async (): Promise<number[]> => [await count(RedDotType.RDHeroHecheng), await count(RedDotType.RDHeroStarUp)];
  const { player } = client;
  player.put('CmdFragment', { refId: FRAGMENT, number: 1 }, FRAGMENT);
  expect(await heroes()).toEqual([0, 0]);
  player.put('CmdFragment', { number: 900 }, FRAGMENT);
  expect(await heroes()).toEqual([1, 0]);
  // Once he is owned, he can no longer be made, so the light moves from the first badge to the
  // second.
  player.change(() => putHero(player.store, HERO));
  expect(await heroes()).toEqual([0, 1]);
});

it('lights while a talent can be learned', async () => {
  const { player } = client;
  const talent = { refId: 201, level: 1, levelUpStartTime: 0, levelUpEndTime: 0 };
  player.change(() => {
    player.store.put('CmdPlayer', { gold: '20000' });
    player.store.put('CmdItem', { refId: PLAN, number: 1 }, PLAN);
  });
  // Both caches are loaded before the test changes entries in them.
  await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdConductEnum);
  await Game.AppGameCacheMgr.getSubCache(CacheSubEnum.Sub_CmdConductTalentEnum);
  player.put('CmdConductTalent', talent, talent.refId);
  player.put('CmdConduct', { jobId: 2 });
  expect(await count(RedDotType.RDCommandCollege)).toBe(0);
  player.put('CmdItem', { number: 2 }, PLAN);
  // One plan was too few for the next level of the talent; the second completes the price.
  expect(await count(RedDotType.RDCommandCollege)).toBe(1);
  // A talent that is still being learned blocks the others, even with the price at hand.
  player.put('CmdConductTalent', { levelUpStartTime: now(), levelUpEndTime: now() + 60 }, talent.refId);
  expect(await count(RedDotType.RDCommandCollege)).toBe(0);
});
