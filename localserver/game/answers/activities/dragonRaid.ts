import { now } from '../../../protocol';
import { claimRaidReward, raidOf } from '../../activities/dragonRaid';
import { placeIn, ranking, weekAt } from '../../contests/contest';
import { raiders } from '../../contests/races/dragonRaid';
import { pageOf } from '../../contests/ranks';
import { reward } from '../../goods';
import { tellNewcomer } from '../../newcomers/flags';
import { basePlayerOf } from '../../people/speakers';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { callDragon } from '../../world/guests';
import { worldOf } from '../../world/World';

/** Players call a dragon, who attacks their cities in waves. */
export const answers: Handlers = {
  CmdActivityMagicDragonOpenReqMsg(_, session) {
    const { game, role, store } = session;
    if (raidOf(store).isOpen) throw new Refusal(keyed('busy'));
    if (!callDragon(worldOf(game), role!)) throw new Refusal(keyed('no_room'));
    // Its nest has a button of its own beside the map
    tellNewcomer(session);
    return {};
  },

  CmdActivityMagicDragonPointRewardReqMsg: ({ id }, { store }) => ({
    ...reward(store, claimRaidReward(store, id)),
    tlId: raidOf(store).tlRewardId,
  }),

  CmdActivityMagicDargonRankReqMsg(question, { game, role, store }) {
    const ranks = ranking(game, raiders, weekAt(now()));
    const rows = ranks.map(({ player, score }, i) => ({ cmdBasePlayer: player, index: i + 1, point: score }));
    const own = { cmdBasePlayer: basePlayerOf(role!), index: placeIn(ranks, role!), point: raidOf(store).point };
    return { tlCmdMagicDragonRankItem: pageOf(rows, question), cmdMagicDragonRankItem: own };
  },
};
