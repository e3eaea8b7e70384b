import type { Handlers } from '../accountServer';
import { rankingOver, weekAt } from '../game/contests/contest';
import { treasures } from '../game/contests/races/treasures';
import { pageOf, placeOf } from '../game/contests/ranks';
import { bigWinsOf, nameOfWin } from '../game/draws/bigWins';
import type { BigWinRecord } from '../game/draws/bigWins';
import { randomFrom } from '../game/world/random';
import type { Accounts } from '../accounts';
import { now } from '../protocol';
import { serverOf } from './servers';

/** So often somebody whom nobody plays wins much, in seconds, and so many of these wins are told. */
const BETWEEN = 2 * 3600;
const TOLD = 12;

function made(accounts: Accounts): BigWinRecord[] {
  const ranks = rankingOver(accounts, treasures, weekAt(now()));
  const latest = Math.floor(now() / BETWEEN);
  // On Monday nobody is there yet
  return Array.from({ length: ranks.length && TOLD }, (_, i) => {
    const random = randomFrom(latest - i);
    const { player } = ranks[Math.floor(random() * ranks.length)]!;
    const isGreat = random() < 0.2;
    return {
      time: (latest - i) * BETWEEN + Math.floor(random() * BETWEEN) - BETWEEN,
      server: serverOf(player.id).serverName,
      name: player.name,
      rewardLevel: nameOfWin(isGreat ? 1 : 2),
      rewardDiamond: Math.floor(300 + random() * 300) * (isGreat ? 3 : 1),
    };
  });
}

export const answersFor = (accounts: Accounts): Handlers => ({
  CmdActivityMysticalTreasuresRankReqMsg({ page, pageSize, playerId }) {
    const ranks = rankingOver(accounts, treasures, weekAt(now()));
    const rows = ranks.map(({ player, score }, i) => ({
      cmdBasePlayer: player,
      index: i + 1,
      point: score,
      worldZoneRefId: 0,
      ...serverOf(player.id),
    }));
    return { tlCmdMysticalTreasuresRankItem: pageOf(rows, { page, pageSize }), myRanking: placeOf(ranks, playerId) || -1 };
  },

  CmdActivityMysticalTreasuresRecordReqMsg: () => ({
    tlCmdMysticalTreasuresRecord: [...bigWinsOf(accounts), ...made(accounts)].toSorted((a, b) => b.time - a.time),
  }),
});
