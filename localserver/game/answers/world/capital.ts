import { typed } from '../../../interpreter';
import { courtOf, NOTICE } from '../../capital/Court';
import { killRanks } from '../../capital/kills';
import { checkRight, KING } from '../../capital/offices';
import { voteInfo } from '../../capital/votes';
import { isReadable, nameFrom } from '../../people/names';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { worldOf } from '../../world/World';

// Characters
const LONGEST_NOTICE = 99;
const LONGEST_NAME = 10;

export const answers: Handlers = {
  /** While the siege runs, it has no start. */
  CmdActivityCapitalInfoReqMsg(_, { game }) {
    const world = worldOf(game);
    const { sieges } = world;
    const { status, time } = sieges.phaseAt();
    const { cmdBasePlayer } = courtOf(world).rowOf(KING);
    return { startTime: status ? 0 : time, endTime: time, cmdBasePlayer, ...voteInfo(game, 'capital') };
  },

  CmdCapitalKillRankReqMsg: (_, { game }) => ({ tlCmdCapitalKillRank: killRanks(game) }),

  CmdCapitalKingHistoryReqMsg({ endIndex, startIndex }, { game }) {
    const { kings } = courtOf(worldOf(game));
    const page = startIndex < 1 ? [] : kings.slice(startIndex - 1, endIndex);
    return {
      tlCmdCapitalKingHistory: page.map(({ id, king, since }) => ({ id, startTime: since, cmdBasePlayer: king.player })),
      totalIndex: kings.length,
    };
  },

  // ---- Offices ----

  CmdCapitalOfficerInfoReqMsg: (_, { game }) => ({ tlCmdCapitalOfficer: courtOf(worldOf(game)).rows }),

  /** Player 0 takes the office away from whoever holds it. */
  CmdCapitalOfficerSetReqMsg({ playerId, type }, { game, store }) {
    checkRight(store, 'officer');
    const court = courtOf(worldOf(game));
    if (playerId) court.appoint(type, playerId);
    else court.dismiss(type);
    return { cmdCapitalOfficer: court.rowOf(type) };
  },

  // ---- Affairs ----

  CmdCapitalAffairInfoReqMsg(_, { game }) {
    const { notice, renamings: serverNameChangeTimes, serverName } = courtOf(worldOf(game));
    const affairs = typed({ notice, serverName, serverNameChangeTimes }, 'serverName');
    return notice === NOTICE ? affairs : typed(affairs, 'notice');
  },

  CmdCapitalBuffUseReqMsg({ buffRefId }, { game, store }) {
    checkRight(store, 'buff');
    courtOf(worldOf(game)).proclaim(buffRefId);
    return {};
  },

  CmdCapitalNoticeChangeReqMsg({ notice }, { game, store }) {
    checkRight(store, 'notice');
    if (!isReadable(notice, Infinity) || Array.from(notice).length > LONGEST_NOTICE) throw new Refusal(keyed('text_bad'));
    courtOf(worldOf(game)).notice = notice;
    return typed({ notice }, 'notice');
  },

  /** Once. Without a name of its own it has its usual one again. */
  CmdCapitalServerNameChangeReqMsg({ serverName }, { game, store }) {
    checkRight(store, 'serverName');
    const court = courtOf(worldOf(game));
    if (court.renamings) throw new Refusal(keyed('no_attempts'));
    if (serverName && (serverName.length > LONGEST_NAME || !nameFrom(serverName, 2 * LONGEST_NAME)))
      throw new Refusal(keyed('name_bad'));
    Object.assign(court, { serverName, renamings: 1 });
    return typed({ serverName }, 'serverName');
  },

  // ---- Gifts ----

  CmdCapitalGiftBagInfoReqMsg: (_, { game }) => ({ tlCmdCapitalGiftBag: courtOf(worldOf(game)).giftRows }),

  CmdCapitalGiftBagSendReqMsg({ playerId, refId }, { game, store }) {
    checkRight(store, 'giftBag');
    courtOf(worldOf(game)).give(refId, playerId);
    return { tlCmdCapitalGiftBag: courtOf(worldOf(game)).giftRows };
  },

  CmdCapitalGiftBagSendRecordReqMsg: ({ refId }, { game }) => ({
    tlCmdBasePlayer: courtOf(worldOf(game))
      .receiversOf(refId)
      .map(({ player }) => player),
  }),
};
