/*
 * Answers for two races in which players gather points, the commander's and that of a new server.
 * Both show the player's standing, hand out rewards and list a ranking, with places found by
 * `ranking` and `placeIn`. The new server's race has two contests, one by the day and one in
 * total. Where a request needs a run and none lasts, `runOf` refuses it.
 */
import { CmdRankType } from '../../../../src/netProto/CmdInterface';
import { now } from '../../../protocol';
import { dayAt, placeIn, ranking } from '../../contests/contest';
import type { Contest, Run } from '../../contests/contest';
import { commander, race as commanderRace } from '../../contests/races/commander';
import { daily, race as newServerRace, total } from '../../contests/races/newServer';
import type { GameServer } from '../../GameServer';
import { reward } from '../../goods';
import { registerOf } from '../../people/register';
import { levelFor } from '../../player/functions';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';
import type { Store } from '../../Store';

/** As many as lists of rankings have. */
const SHOWN = 100;

function checkOpen(store: Store, key: string): void {
  if (store.get('CmdPlayer')!.level < levelFor(key)) throw new Refusal(keyed('closed'));
}

/** What lasts now. */
function runOf(game: GameServer, contest: Contest, seconds = now()): Run {
  const run = contest.runAt(seconds, game);
  if (!run) throw new Refusal(keyed('closed'));
  return run;
}

const ownPlace = ({ game, role }: Session, contest: Contest): number =>
  placeIn(ranking(game, contest, runOf(game, contest)), role!);

export const answers: Handlers = {
  CmdTaskCommanderInfoReqMsg(_, session) {
    const { store } = session;
    checkOpen(store, 'task_commander');
    return {
      cmdTaskPlayerCommander: commanderRace.own(store),
      tlCmdTaskCommander: commanderRace.rows(store),
      myIndex: ownPlace(session, commander),
    };
  },

  CmdTaskCommanderRewardInfoReqMsg: (_, session) => ({
    cmdTaskPlayerCommander: commanderRace.own(session.store),
    myIndex: ownPlace(session, commander),
  }),

  CmdTaskCommanderTakeRewardReqMsg({ refId }, { store }) {
    checkOpen(store, 'task_commander');
    // Claimed before the answer is put together, so `own` and `rows` below read the state after
    // it.
    const goods = reward(store, commanderRace.claim(store, refId));
    return {
      ...goods,
      cmdTaskPlayerCommander: commanderRace.own(store),
      cmdTaskCommander: commanderRace.rows(store).find((row) => row.refId === refId)!,
    };
  },

  CmdTaskCommanderRankReqMsg(_, { game, role, store }) {
    // Takes today as the run without `runOf`, so this request isn't refused for want of a run.
    const ranks = ranking(game, commander, dayAt(now()));
    return {
      myIndex: placeIn(ranks, role!),
      point: commanderRace.own(store).point,
      tlCmdTaskPlayerCommanderRankItem: ranks
        .slice(0, SHOWN)
        .map(({ player, score }, i) => ({ cmdBasePlayer: player, point: String(score), index: i + 1 })),
    };
  },

  // The place is that of the daily contest, while the fields of the run that are spread into the
  // answer are those of the total one.
  CmdTaskPrepareInfoReqMsg(_, session) {
    const { game, store } = session;
    checkOpen(store, 'task_prepare');
    return {
      cmdTaskPlayerPrepare: newServerRace.own(store),
      tlCmdTaskPrepare: newServerRace.rows(store),
      myIndex: ownPlace(session, daily),
      ...runOf(game, total),
    };
  },

  CmdTaskPrepareTakeRewardReqMsg({ refId }, { game, store }) {
    checkOpen(store, 'task_prepare');
    // Called only for its refusal: no rewards are handed out while the daily contest has no run.
    runOf(game, daily);
    const goods = reward(store, newServerRace.claim(store, refId));
    return {
      ...goods,
      cmdTaskPlayerPrepare: newServerRace.own(store),
      cmdTaskPrepare: newServerRace.rows(store).find((row) => row.refId === refId)!,
    };
  },

  /** `dayTime` is when a former one has ended. */
  CmdTaskPrepareRankReqMsg({ cmdRankType, dayTime }, { game, role, store }) {
    const contest = cmdRankType === CmdRankType.task_prepare_total ? total : daily;
    // The second before the end still lies within the run: one that ended at 86400 is found by
    // asking for 86399. Without `dayTime`, or with 0, the present counts.
    const run = runOf(game, contest, dayTime ? dayTime - 1 : now());
    const ranks = ranking(game, contest, run);
    // The list stops at 100, but the player's own place is sought in the whole ranking, so
    // somebody at 150 still learns his. The zone is 0 for players whom the register doesn't find.
    return {
      tlCmdCommonRankItem: ranks.slice(0, SHOWN).map(({ player, score }, i) => ({
        cmdBasePlayer: player,
        index: i + 1,
        value: String(score),
        worldZoneRefId: registerOf(game).find(player.id)?.zone ?? 0,
      })),
      cmdCommonRankMyItem: { index: placeIn(ranks, role!), value: String(contest.points(store, run)) },
    };
  },
};
