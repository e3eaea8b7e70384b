import { CmdRankType } from '../../../../src/netProto/CmdInterface';
import { now } from '../../../protocol';
import { activity } from '../../activities/charm';
import { placeIn, ranking, weekAt } from '../../contests/contest';
import { charm } from '../../contests/races/charm';
import type { CharmKind } from '../../contests/races/charm';
import type { GameServer } from '../../GameServer';
import { charmRecords, sendCharm, sentToday } from '../../people/charmGifts';
import { registerOf } from '../../people/register';
import { basePlayerOf } from '../../people/speakers';
import type { Handlers } from '../../requests';
import { whileRunning } from '../../running';
import type { Store } from '../../Store';

const checkOpen = (store: Store, activityId: number): unknown => whileRunning(store, activity.id, activityId);

function placesOn(game: GameServer, kind: CharmKind) {
  const ranks = ranking(game, charm.one[kind], weekAt(now()));
  const rows = ranks.map(({ player, score }, i) => ({
    cmdBasePlayer: player,
    index: i + 1,
    value: score,
    worldZoneRefId: registerOf(game).find(player.id)?.zone ?? 0,
  }));
  return { ranks, rows };
}

/** The contest for the most popular player. Ranges include both ends, which count from 0. */
export const answers: Handlers = {
  CmdActivityCharmInfoReqMsg({ activityId, endIndex, startIndex }, { game, store }) {
    checkOpen(store, activityId);
    const { rows } = placesOn(game, 'moods');
    return { tlCmdCharmRankItem: rows.slice(Math.max(0, startIndex), endIndex + 1), totalIndex: rows.length };
  },

  CmdActivityCharmRankInfoReqMsg({ activityId, cmdRankType, endIndex, startIndex }, { game, role, store }) {
    checkOpen(store, activityId);
    const kind = cmdRankType === CmdRankType.charm_fans ? 'fans' : 'moods';
    const { ranks, rows } = placesOn(game, kind);
    const own = {
      cmdBasePlayer: basePlayerOf(role!),
      index: Math.max(0, placeIn(ranks, role!)),
      value: charm.one[kind].points(store, weekAt(now())),
      worldZoneRefId: store.get('CmdPlayer')!.zoneId,
    };
    return {
      tlCmdCharmRankItem: rows.slice(Math.max(0, startIndex), endIndex + 1),
      totalIndex: rows.length,
      cmdCharmRankItem: own,
    };
  },

  CmdActivityCharmRecordReqMsg({ activityId }, { store }) {
    checkOpen(store, activityId);
    return { tlCmdCharmRecord: [...charmRecords(store)] };
  },

  CmdActivityCharmSendInfoReqMsg({ activityId }, { store }) {
    checkOpen(store, activityId);
    return { number: sentToday(store) };
  },

  CmdActivityCharmSendReqMsg({ activityId, number, refId, targetPlayerId }, session) {
    checkOpen(session.store, activityId);
    sendCharm(session, targetPlayerId, refId, number);
    return {};
  },
};
