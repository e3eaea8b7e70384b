import { CmdMailTable, CmdMailType } from '../../../../src/netProto/CmdInterface';
import type { CmdLeagueApplyInfo, CmdLeagueMemberInfo } from '../../../../src/netProto/messages';
import { typed } from '../../../interpreter';
import { now } from '../../../protocol';
import { settingsIn } from '../../../tables';
import { DAY } from '../../calendar';
import type { GameServer } from '../../GameServer';
import { crown, dissolve } from '../../people/leadership';
import { leaguesOf } from '../../people/LeagueBook';
import { earnedBy } from '../../people/leagueContributions';
import { leagueInfo, memberInfo } from '../../people/leagueInfo';
import { mayRank } from '../../people/leagueReminders';
import { LEADER } from '../../people/leagues';
import type { League } from '../../people/leagues';
import { tellMembers } from '../../people/leagueTalk';
import { mailsIn, sendMail } from '../../people/mails';
import { isReadable } from '../../people/names';
import type { Person } from '../../people/persons';
import { registerOf } from '../../people/register';
import { remind } from '../../reminders';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';

/** Seconds after which others may take the place of a leader who doesn't come. */
const ABSENT = 3 * DAY;

const limits = settingsIn<{ leagueMailTitleLength: number; leagueMailContentLength: number }>('leagueConfig');

const rankOf = (person: Person | undefined): number => person?.league?.leagueLevel ?? 0;

/** Who asks, and the league that he must be in, with a rank that has a right. */
function memberOf({ game, role, store }: Session, right?: string): { league: League; self: Person } {
  const league = leaguesOf(game).of(store);
  const self = registerOf(game).find(role!.id)!;
  if (right && !mayRank(rankOf(self), right)) throw new Refusal(keyed('no_right'));
  return { league, self };
}

/** Members whom somebody may give orders. */
function below(game: GameServer, { id }: League, self: Person, players: readonly bigint[]): Person[] {
  const members = [...new Set(players)].map((player) => registerOf(game).find(player));
  return members.map((member) => {
    if (member?.league?.leagueId !== id) throw new Refusal(keyed('no_such'));
    if (rankOf(member) >= rankOf(self)) throw new Refusal(keyed('no_right'));
    return member;
  });
}

const listOf = (game: GameServer, league: League): CmdLeagueMemberInfo[] => leaguesOf(game).membersOf(league).map(memberInfo);

const applicationsTo = (game: GameServer, league: League): CmdLeagueApplyInfo[] =>
  leaguesOf(game)
    .applicationsTo(league)
    .flatMap(({ player, time }) => {
      const person = registerOf(game).find(player);
      if (!person || person.league?.leagueId) return [];
      return [{ cmdBasePlayer: person.player, fightPower: String(person.power), zoneId: person.zone, applyTime: time }];
    });

/** A letter to somebody, if he is played. */
function write(game: GameServer, player: bigint, type: CmdMailType, words: Parameters<typeof sendMail>[4]): void {
  const role = game.roles.find(({ id }) => id === player);
  if (!role) return;
  game.change(role, () => {
    sendMail(role.store, type, 'CmdGoodsList', {}, words);
    remind(role.store);
  });
}

/** Whoever has the league's letters before him sees the new one. */
function tellOfLetters(game: GameServer, player: bigint): void {
  const reader = game.playing.find(({ role }) => role?.id === player);
  reader?.push('CmdMailViewBroMsg', { tlcmdMailView: mailsIn(CmdMailTable.CmdMailTable_alliance, reader.store) });
}

const canBeRecalled = (game: GameServer, league: League): boolean => {
  const lastSeen = leaguesOf(game).membersOf(league)[0]?.lastSeen;
  return !!lastSeen && lastSeen <= now() - ABSENT;
};

export const answers: Handlers = {
  CmdLeagueMemberListReqMsg({ leagueId }, { game, store }) {
    const leagues = leaguesOf(game);
    const league = leagueId ? leagues.find(leagueId) : leagues.of(store);
    if (!league) throw new Refusal(keyed('no_such'));
    return { tlCmdLeagueMemberInfoList: listOf(game, league) };
  },

  CmdLeagueMemberContributionListReqMsg(_, session) {
    const { game } = session;
    const members = leaguesOf(game).membersOf(memberOf(session).league);
    return {
      tlCmdLeagueMemberContribution: members.map((member) => {
        const { daily, time, total, weekly } = earnedBy(game, member);
        return {
          cmdBasePlayer: member.player,
          leagueLevel: rankOf(member),
          dailyContribution: daily,
          weeklyContribution: weekly,
          totalContribution: total,
          lastUpdateTime: time,
          zoneId: member.zone,
        };
      }),
    };
  },

  // ---- Orders ----

  CmdLeagueMemberEjectReqMsg({ playerId }, session) {
    const { game } = session;
    const { league, self } = memberOf(session, 'ejectMemberLevel');
    for (const { player } of below(game, league, self, playerId)) {
      const content = keyed('mail_league_kick', self.player.name, league.name);
      leaguesOf(game).leave(player.id, content);
      write(game, player.id, CmdMailType.CmdMailType_system, { title: keyed('mail_league_kick_title'), content });
      tellMembers(game, league, 'chat_league_kick', self.player.name, player.name);
    }
    return { isSuccess: true };
  },

  CmdLeagueMemberLevelAlterReqMsg({ level, playerId }, session) {
    const { game } = session;
    const { league, self } = memberOf(session, 'upgradeMemberLevel');
    if (level < 1 || level >= rankOf(self)) throw new Refusal(keyed('no_right'));
    const members = below(game, league, self, playerId);
    for (const { player } of members.filter((member) => rankOf(member) !== level)) {
      leaguesOf(game).setRank(player.id, level);
      tellMembers(game, league, 'chat_league_rank', player.name, level);
    }
    return { tlCmdLeagueMemberInfo: members.map(({ player }) => memberInfo(registerOf(game).find(player.id)!)) };
  },

  // ---- Who leads ----

  CmdLeagueLeaderChangeReqMsg({ playerId }, session) {
    const { game } = session;
    const { league, self } = memberOf(session);
    if (rankOf(self) !== LEADER) throw new Refusal(keyed('no_right'));
    const [next] = below(game, league, self, [playerId]);
    crown(game, league, next!);
    return { cmdLeagueInfo: leagueInfo(game, league), tlCmdLeagueMemberInfoList: listOf(game, league) };
  },

  CmdLeagueLeaderRecalledCheckReqMsg(_, session) {
    return { canBeRecalled: canBeRecalled(session.game, memberOf(session, 'leaderRecall').league) };
  },

  CmdLeagueLeaderRecalledReqMsg(_, session) {
    const { game } = session;
    const { league, self } = memberOf(session, 'leaderRecall');
    if (!canBeRecalled(game, league)) throw new Refusal(keyed('no_right'));
    crown(game, league, self);
    return { cmdLeagueInfo: leagueInfo(game, league), tlCmdLeagueMemberInfoList: listOf(game, league) };
  },

  // ---- Coming and going ----

  /** A leader names another one first, or dissolves the league. */
  CmdLeagueMemberExitReqMsg(_, session) {
    const { game } = session;
    const { league, self } = memberOf(session);
    if (rankOf(self) === LEADER) throw new Refusal(keyed('league_leader_stays'));
    leaguesOf(game).leave(self.player.id);
    tellMembers(game, league, 'chat_league_leave', self.player.name);
    return {};
  },

  CmdLeagueDissolveReqMsg(_, session) {
    const { game } = session;
    const { league } = memberOf(session, 'dissolve');
    dissolve(game, league);
    return {};
  },

  CmdLeagueApplyInfoReqMsg(_, session) {
    return { tlCmdLeagueApplyInfo: applicationsTo(session.game, memberOf(session, 'acceptApply').league) };
  },

  CmdLeagueAllowApplyReqMsg({ isAllow, playerId }, session) {
    const { game } = session;
    const { league, self } = memberOf(session, 'acceptApply');
    const leagues = leaguesOf(game);
    const person = registerOf(game).find(playerId);
    if (!person || person.league?.leagueId || !leagues.hasApplied(playerId, league)) throw new Refusal(keyed('no_such'));
    if (isAllow && !leagues.hasRoom(league)) throw new Refusal(keyed('league_full'));
    const [title, content] = isAllow
      ? [keyed('mail_league_join_title', league.name), keyed('mail_league_join')]
      : [keyed('mail_league_refuse_title', league.name), keyed('mail_league_refuse')];
    if (isAllow) leagues.accept(playerId, league);
    else leagues.withdraw(playerId, league);
    write(game, playerId, CmdMailType.CmdMailType_system, { title, content, cmdBasePlayer: self.player });
    return { tlCmdLeagueApplyInfo: applicationsTo(game, league) };
  },

  /** All who are played read it, its writer too. */
  CmdLeagueMailReqMsg({ content, title }, session) {
    const { game } = session;
    const { league, self } = memberOf(session, 'mailLeagueMember');
    const isTooLong = title.length > limits.leagueMailTitleLength || content.length > limits.leagueMailContentLength;
    if (isTooLong || !isReadable(title, 1) || !isReadable(content, Infinity)) return { isSuccess: false };
    for (const { player } of leaguesOf(game).membersOf(league)) {
      const letter = { title, content, cmdBasePlayer: self.player, leagueName: league.name };
      write(game, player.id, CmdMailType.CmdMailType_alliance, typed(letter, 'title', 'content'));
      tellOfLetters(game, player.id);
    }
    return { isSuccess: true };
  },
};
