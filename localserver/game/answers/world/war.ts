import { reward } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { rankRow } from '../../contests/ranks';
import type { Ranked } from '../../contests/ranks';
import type { GameServer } from '../../GameServer';
import { comeHome, serverOf } from '../../war/crossing';
import { describeWar } from '../../war/serverWar';
import { claimScores, killers, scoreRewards, warRecord } from '../../war/warRecord';

const killRow = (game: GameServer, { player, score }: Ranked, place: number) => ({
  ...rankRow(game, player, place),
  score: String(score),
});

/** The war between two servers. */
export const answers: Handlers = {
  CmdBattleCrossServerInfoReqMsg: () => ({ cmdBattleCrossServerGroup: describeWar() }),

  CmdBattleCrossServerRewardInfoReqMsg: (_, { role }) => scoreRewards(role!),

  CmdBattleCrossServerRewardReqMsg({ rewardId }, { role, store }) {
    const goods = reward(store, claimScores(role!, rewardId));
    return { ...goods, tlRewardId: warRecord(store).taken };
  },

  CmdBattleCrossServerRecallReqMsg({ hurtSoldier }, { game, role }) {
    if (role!.serverId === game.id || serverOf(role!) !== game.id) return { success: false };
    comeHome(role!, game.accounts, hurtSoldier);
    return { success: true };
  },

  /** Enemies may look, too. */
  CmdRankBattleCrossServerInfoReqMsg({ num, serverId }, { game, role }) {
    if (serverId !== game.id) throw new Refusal(keyed('no_such'));
    const ranks = killers(game).filter(({ score }) => score);
    const own = ranks.findIndex(({ player }) => player.id === role?.id);
    return {
      tlCmdRankBattleCrossServerInfo: ranks.slice(0, num).map((each, i) => killRow(game, each, i + 1)),
      ...(own >= 0 && { ownCmdRankBattleCrossServerInfo: killRow(game, ranks[own]!, own + 1) }),
    };
  },
};
