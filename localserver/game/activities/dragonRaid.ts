import { CmdActivityTypeEnum } from '../../../src/netProto/CmdInterface';
import type { CmdPlayerActivityMagicDragon } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import type { Activity } from '../activities';
import { DAY, mondayOf } from '../calendar';
import { ownRaid, takeFromRaid } from '../contests/dragonRaid';
import { noteUnclaimed } from '../leftovers';
import { keyed, Refusal } from '../requests';
import { whileRunning } from '../running';
import type { Store } from '../Store';
import { DIAMOND, GOLD_CHEST, GOLDEN_TICKET, RATIONS, TORN_PAGES } from '../goods';

const ID = 161;
const WEEK = 7;

/** As many points as the waves up to one bring together. */
const chests = (
  [
    [100, [GOLD_CHEST, 1]],
    [300, [RATIONS, 1]],
    [600, [DIAMOND, 30]],
    [1000, [TORN_PAGES, 4]],
    [1500, [DIAMOND, 50]],
    [2100, [GOLDEN_TICKET, 1]],
    [2800, [DIAMOND, 80]],
    [3600, [GOLDEN_TICKET, 2]],
    [4500, [DIAMOND, 120]],
    [5500, [GOLDEN_TICKET, 4]],
  ] as const
).map(([needPoint, [refId, number]], i) => ({ id: i + 1, needPoint, reward: [{ refId, number }] }));

export const raidPlaces = (
  [
    [1, 1, 400, 5],
    [2, 2, 300, 4],
    [3, 3, 200, 3],
    [4, 10, 120, 2],
    [11, 30, 60, 1],
    [31, -1, 20, 1],
  ] as const
).map(([startRank, endRank, diamonds, tickets], i) => ({
  id: i + 1,
  startRank,
  endRank,
  icon: `icons/${i < 3 ? 'chestGold' : i < 5 ? 'chestIron' : 'chestWood'}.png`,
  reward: [
    { refId: DIAMOND, number: diamonds },
    { refId: GOLDEN_TICKET, number: tickets },
  ],
}));

export function raidOf(store: Store): CmdPlayerActivityMagicDragon {
  return ownRaid(store, whileRunning(store, ID).cmdActivityTime);
}

function waitingChests(store: Store): typeof chests {
  const { point, tlRewardId } = raidOf(store);
  return chests.filter(({ id, needPoint }) => needPoint <= point && !tlRewardId.includes(id));
}

export function claimRaidReward(store: Store, id: number): GoodsList {
  const chest = waitingChests(store).find((each) => each.id === id);
  if (!chest) throw new Refusal(keyed('no_such'));
  takeFromRaid(store, id);
  return chest.reward;
}

// What is known of a raid outlives the week
noteUnclaimed(ID, (store) => waitingChests(store).flatMap(({ id }) => claimRaidReward(store, id)));

export const activity: Activity = {
  id: ID,
  type: CmdActivityTypeEnum.magic_dragon,
  name: '魔龙入侵',
  // Every other week, when leagues don't hunt
  isOn: (date) => mondayOf(Math.floor(date.getTime() / 1000 / DAY)) % (2 * WEEK) >= WEEK,
  tables: { magicDragonPointReward: chests, magicDragonPointRankReward: raidPlaces },
  own: (store) => store.pack('CmdPlayerActivityMagicDragon', raidOf(store)),
  remind: (store) => waitingChests(store).length,
};
