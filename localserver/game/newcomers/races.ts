import type { CmdBasePlayer, CmdRankReward } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { placeIn, ranking } from '../contests/contest';
import { heroRace, levelRace, partsRace } from '../contests/races/newcomers';
import { bestFirst, pageOf, rankRow } from '../contests/ranks';
import { registerOf } from '../people/register';
import { keyed, Refusal } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { rewardsOnce } from './claims';
import { firstDays } from './week';

interface Box {
  readonly id: number;
  readonly reward: GoodsList;
}

interface Race<B extends Box> {
  readonly contest: typeof levelRace | typeof partsRace;
  readonly table: string;
  readonly needs: (box: B) => number;
}

const isOn = (store: Store): boolean => firstDays(store).endTime > now();

function raceOf<B extends Box>({ contest, needs, table }: Race<B>) {
  const boxes = rowsOf<B>(table);
  const gifts = rewardsOnce(
    table,
    boxes.map((box) => ({ id: box.id, target: needs(box), rewards: box.reward })),
    contest.worth,
  );
  const rows = (store: Store): CmdRankReward[] => gifts.rows(store).map(({ id: refId, status }) => ({ refId, status }));

  /** Whoever isn't new sees the best of all. */
  const everybody = ({ game }: Session) =>
    bestFirst(
      registerOf(game)
        .all()
        .map((person) => ({ player: person.player, score: contest.worthOf(person) })),
    );

  return {
    /** Each row as `write` completes it. */
    list<R>(
      session: Session,
      question: { readonly page: number; readonly pageSize: number },
      write: (score: number, player: CmdBasePlayer) => R,
    ) {
      const { game, role, store } = session;
      const ranks = isOn(store) ? ranking(game, contest, firstDays(store)) : everybody(session);
      return {
        rows: pageOf(ranks, question).map(({ player, score }) => ({
          cmdRankPlayerInfo: rankRow(game, player, ranks.findIndex((each) => each.player === player) + 1),
          ...write(score, player),
        })),
        myRanking: placeIn(ranks, role!),
        tlCmdRankReward: isOn(store) ? rows(store) : [],
        totalSize: ranks.length,
        own: contest.worth(store),
      };
    },
    claim(store: Store, refId: number): { readonly goods: GoodsList; readonly cmdRankReward: CmdRankReward } {
      if (!isOn(store)) throw new Refusal(keyed('closed'));
      return { goods: gifts.take(store, refId), cmdRankReward: rows(store).find((box) => box.refId === refId)! };
    },
    waiting: (store: Store): number => (isOn(store) ? gifts.waiting(store) : 0),
  };
}

export const levels = raceOf<Box & { readonly level: number }>({
  contest: levelRace,
  table: 'rankPlayerLevelBox',
  needs: ({ level }) => level,
});

export const heroes = raceOf<Box & { readonly fightPower: string }>({
  contest: heroRace,
  table: 'rankHeroBox',
  needs: ({ fightPower }) => Number(fightPower),
});

export const parts = raceOf<Box & { readonly soldierCompomentLevel: number }>({
  contest: partsRace,
  table: 'rankSoldierCompomentBox',
  needs: ({ soldierCompomentLevel }) => soldierCompomentLevel,
});
