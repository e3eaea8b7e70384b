import { leadersIn } from '../../fights/letters';
import { leadersOf, lineUpOf, powerOf } from '../../fights/troops';
import { lentTroops } from '../../exercises/lent';
import {
  captainsFor,
  catchUp,
  compete,
  nationalPlace,
  offersFor,
  opponentOf,
  pointLadder,
  pool,
  seasonOf,
  setTeam,
  teamOf,
  themeOf,
} from '../../exercises/national';
import { damageLadder, damageRows, personalRecords, personalState, train, trainer } from '../../exercises/personal';
import { ownPlace, placed } from '../../contests/rivals';
import { attemptsOf, noteAttempts, ruleOf } from '../../exercises/rules';
import { pageOf } from '../../contests/ranks';
import type { GameServer } from '../../GameServer';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';

/** `cmdExerciseRecordType`. */
const NATIONAL = 2;

const rowsOfPoints = (game: GameServer) =>
  placed(game, pointLadder(game)).map(({ cmdRankingListPlayerLevelInfo, player, score }) => ({
    cmdRankingListPlayerLevelInfo,
    fightPower: String(registerOf(game).find(player.id)!.power),
    point: score,
  }));

export const answers: Handlers = {
  // ---- Against the dragon ----

  CmdExercisePersonalInfoReqMsg(_request, session) {
    noteAttempts(session.store);
    return { cmdExercisePersonal: personalState(session) };
  },

  CmdExercisePersonalRankReqMsg(request, { game, role }) {
    const rows = damageRows(game);
    const place = ownPlace(damageLadder(game), role!);
    return {
      tlCmdExercisePersonalRankItem: pageOf(rows, request),
      myRanking: place,
      myDamage: rows[place - 1]?.damage ?? '0',
      totalSize: rows.length,
    };
  },

  CmdExercisePersonalRecordInfoReqMsg: (_request, { store }) => ({ tlCmdExercisePersonalRecord: [...personalRecords(store)] }),

  CmdExercisePersonalSoldierInfoReqMsg: ({ cmdHeroFormation }, { store }) => ({
    ...lentTroops(store, ruleOf('exerciseSoilder'), cmdHeroFormation, leadersOf(store, cmdHeroFormation, true)),
    targetCmdFormation: lineUpOf(trainer),
  }),

  CmdExercisePersonalBattleReqMsg: ({ cmdFormation }, session) => ({
    ...train(session, cmdFormation),
    cmdExercisePersonal: personalState(session),
  }),

  // ---- Against each other ----

  CmdExerciseNationalRankReqMsg(request, { game, role, store }) {
    noteAttempts(store);
    const { point } = catchUp(game, role!);
    const rows = rowsOfPoints(game);
    return {
      tlCmdExerciseNationalRankItem: pageOf(rows, request),
      myRanking: nationalPlace(game, role!),
      myPoint: point,
      totalSize: rows.length,
      exerciseType: themeOf(),
    };
  },

  CmdExerciseNationalBatterListReqMsg(_request, { game, role, store }) {
    const { players, tlRobotRefId } = offersFor(game, role!);
    const ids = new Set(players.map(({ player }) => player.id));
    const rows = rowsOfPoints(game).filter(({ cmdRankingListPlayerLevelInfo: row }) => ids.has(row.cmdRankPlayerInfo.id));
    return {
      // Of the lent army that waits there, whatever they have at home
      tlCmdExerciseNationalRankItem: rows.map((row) => {
        const { force } = opponentOf(game, row.cmdRankingListPlayerLevelInfo.cmdRankPlayerInfo.id);
        return { ...row, fightPower: String(Math.round(powerOf(force))) };
      }),
      tlRobotRefId,
      attackTimes: attemptsOf(store).national,
    };
  },

  CmdExerciseNationalSoldierInfoReqMsg: ({ cmdHeroFormation }, { store }) =>
    lentTroops(store, ruleOf('exerciseNationalSoilder'), cmdHeroFormation, captainsFor(store, cmdHeroFormation)),

  CmdExerciseNationalBattleReqMsg({ cmdFormation, recordId, targetPlayerId }, session) {
    const { records } = seasonOf(session.game, session.role!);
    if (recordId && !records.some(({ cmdBasePlayer, id }) => id === recordId && cmdBasePlayer?.id === targetPlayerId))
      throw new Refusal(keyed('no_such'));
    return compete(session, cmdFormation, targetPlayerId);
  },

  CmdExerciseNationalRecordInfoReqMsg: (_request, { game, role, store }) => ({
    tlCmdExerciseNationalRecord: [...catchUp(game, role!).records],
    attackTimes: attemptsOf(store).national,
  }),

  /** The player's own defence, or that of somebody else. */
  CmdExerciseNationalOtherPlayerInfoReqMsg({ targetPlayerId }, { game, role, store }) {
    if (targetPlayerId === role!.id && !teamOf(store)) return { cmdFormation: { tlCmdFormationBatch: [] } };
    const { force } = opponentOf(game, targetPlayerId);
    const own = targetPlayerId === role!.id ? teamOf(store) : undefined;
    return { cmdFormation: own ?? lineUpOf(force), tlCmdSimpleHeroInfo: leadersIn(force) };
  },

  CmdExerciseNationalSetDefendReqMsg({ cmdFormation }, { store }) {
    setTeam(store, cmdFormation);
    return {};
  },

  CmdExerciseNationalHeroInfoReqMsg: ({ tlHeroRefId }) => ({
    tlCmdHero: pool.filter(({ refId }) => tlHeroRefId.includes(refId)),
  }),

  CmdExerciseRecordInfoReqMsg({ cmdExerciseRecordType, id }, { game, role, store }) {
    const records = cmdExerciseRecordType === NATIONAL ? seasonOf(game, role!).records : personalRecords(store);
    const cmdMail = records.find((record) => record.id === id)?.mail;
    if (!cmdMail) throw new Refusal(keyed('no_such'));
    return { cmdMail };
  },
};
