import type { CmdHero, CmdRankingHeroInfo } from '../../../../src/netProto/messages';
import { bestFirst, pageOf, placeOf, rankRow } from '../../contests/ranks';
import { heroOf, powerOfHero, wornBy } from '../../heroes';
import type { GameServer } from '../../GameServer';
import { leagueInfo } from '../../people/leagueInfo';
import { leaguesOf } from '../../people/LeagueBook';
import type { Person } from '../../people/persons';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** Heroes in the ranking. */
const HEROES = 200;

interface Worth {
  readonly person: Person;
  readonly player: Person['player'];
  readonly score: number;
}

const best = (game: GameServer, worth: (person: Person) => number): Worth[] =>
  bestFirst(
    registerOf(game)
      .all()
      .map((person) => ({ person, player: person.player, score: worth(person) })),
  );

/** -1 for whoever has none. */
const ownPlace = (ranks: readonly Worth[], id: bigint): number => placeOf(ranks, id) || -1;

const heroRow = (
  { level, refId, starRefId: star }: CmdHero,
  { player }: Person,
): Omit<CmdRankingHeroInfo, 'fightPower' | 'ranking'> => ({
  refId,
  level,
  star,
  playerId: player.id,
  playerName: player.name,
});

export const answers: Handlers = {
  CmdRankPlayerFPListReqMsg(question, { game, role }) {
    const ranks = best(game, ({ power }) => power);
    return {
      tlcmdRankingListPlayerInfo: pageOf(ranks, question).map(({ player, score }) => ({
        ...rankRow(game, player, placeOf(ranks, player.id)),
        level: player.level,
        fightPower: String(score),
      })),
      myRanking: ownPlace(ranks, role!.id),
    };
  },

  CmdRankHeroReqMsg(question, { game }) {
    const all = registerOf(game)
      .all()
      .flatMap((person) => person.heroes.map((hero) => ({ hero, person, score: powerOfHero(hero) })));
    const ranks = bestFirst(all).slice(0, HEROES);
    return {
      tlCmdRankingHeroInfo: pageOf(ranks, question).map((each) => ({
        ...heroRow(each.hero, each.person),
        fightPower: BigInt(each.score),
        ranking: ranks.indexOf(each) + 1,
      })),
      totalSize: ranks.length,
    };
  },

  CmdLeagueFPInfoListReqMsg: (_, { game }) => ({
    tlCmdLeagueFPInfo: leaguesOf(game).all.map((league) => {
      const { fightPower = '0', leaderPlayer } = leagueInfo(game, league);
      return {
        leagueId: league.id,
        leagueName: league.name,
        leaderName: leaderPlayer?.name ?? '',
        icon: league.icon,
        fightPower,
      };
    }),
  }),

  /** A hero of anybody. */
  CmdHeroInfoReqMsg({ heroRefId, targetPlayerId }, { game }) {
    const role = game.roles.find(({ id }) => id === targetPlayerId);
    const hero = registerOf(game)
      .find(targetPlayerId)
      ?.heroes.find(({ refId }) => refId === heroRefId);
    if (!hero) throw new Refusal(keyed('no_such'));
    const worn = role ? wornBy(role.store, heroOf(role.store, heroRefId).refId) : [];
    return { cmdHeroInfo: { ...hero, tlCmdHeroEquipInfo: worn.map(({ id, level, refId }) => ({ id, level, refId })) } };
  },
};
