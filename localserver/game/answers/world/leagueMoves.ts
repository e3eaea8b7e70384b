import type { Role } from '../../../accounts';
import { now } from '../../../protocol';
import type { GameServer } from '../../GameServer';
import { checkPrice, DIAMOND, MOVING_SCROLL, pay } from '../../goods';
import { hide, MOVE, moveOf } from '../../people/flowMessages';
import { leaguesOf } from '../../people/LeagueBook';
import { mayRank } from '../../people/leagueReminders';
import { leagueOf } from '../../people/leagues';
import { invite, moves } from '../../people/moveInvitations';
import { checkPause, mayReach } from '../../people/pauses';
import { registerOf } from '../../people/register';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import { BIRTH_ZONE, worldSetting, zoneAt } from '../../world/land';
import { worldOf } from '../../world/World';

/** Scrolls that lead to the league, and those that lead anywhere. */
const SCROLLS = [504_007, MOVING_SCROLL];

/** Milliseconds in which made-up members think about an invitation. Only some of them say that they'd rather stay. */
const THINKING = 6000;
const STAYS = 3;

export const answers: Handlers = {
  /** Of one member, or of all. */
  CmdLeagueMoveInviteReqMsg({ index, leagueMemberId }, { game, role, store }) {
    const register = registerOf(game);
    const self = register.find(role!.id)!;
    const league = leaguesOf(game).of(store);
    if (!mayRank(self.league!.leagueLevel, 'zoneInvite')) throw new Refusal(keyed('no_right'));
    const fort = worldOf(game)
      .forts.infosOf(league.id)
      .find(({ refId }) => refId === index);
    const members = register.membersOf(league.id).filter(({ player }) => player.id !== role!.id);
    const invited = leagueMemberId ? members.filter(({ player }) => player.id === leagueMemberId) : members;
    if (!fort || !invited.length) return { isSuccess: false };
    if (leagueMemberId) checkPause(store, 'moveInvitation', leagueMemberId);
    const ids = invited.map(({ player }) => player.id);
    const invitedRoles = game.roles.filter(({ id }) => ids.includes(id));
    const madeUp = ids.filter((id) => !invitedRoles.some((other) => other.id === id));
    void stay(
      game,
      role!,
      madeUp.filter((id) => Number(id) % STAYS === 0),
    );
    for (const other of invitedRoles)
      if (leagueMemberId || mayReach(store, 'moveInvitation', other.id)) invite(game, self, other, fort);
    return { isSuccess: true };
  },

  /** To the fort that the invitation names, or to the first one of the league. */
  CmdLeagueMoveInviteOperateReqMsg({ isAgree, itemId }, { game, role, store }) {
    const invitation = moveOf(store);
    if (!isAgree) {
      hide(store, MOVE);
      const inviter = game.roles.find(({ id }) => id === invitation?.from);
      if (inviter) game.sessionOf(inviter)?.push('CmdLeagueMoveRefuseBroMsg', { playerId: role!.id });
      return { isSuccess: true };
    }
    if (!leagueOf(store)) throw new Refusal(keyed('no_league'));
    if (itemId && !SCROLLS.includes(itemId)) throw new Refusal(keyed('no_such'));
    const world = worldOf(game);
    const armies = world.marches.ownOf(role!);
    const isFree = !!invitation?.isFree && !itemId;
    if (!isFree && armies.length) throw new Refusal(keyed('armies_abroad'));
    const price = itemId ? { refId: itemId, number: 1 } : { refId: DIAMOND, number: worldSetting<number>('moveConsumeDiamond') };
    if (!isFree) checkPrice(store, [price]);
    // It may have been taken down since, or stand elsewhere
    const forts = world.forts.infosOf(leagueOf(store));
    const fort = forts.find(({ refId }) => refId === invitation?.index) ?? forts[0];
    const home = world.homeOf(role!);
    const { x, y } = world.settle(role!, fort ? zoneAt(fort.x, fort.y) : BIRTH_ZONE, fort);
    hide(store, MOVE);
    // Whoever has missed the answer asks again, and stands there already
    if (home?.x === x && home.y === y) return { isSuccess: true };
    if (isFree) moves(store).free--;
    else pay(store, [price]);
    // They follow the city at once
    for (const march of armies) {
      world.marches.turnBack(store, march);
      store.put('CmdMarch', { endTime: now() }, march.id);
    }
    return { isSuccess: true };
  },
};

/** Some made-up members like it where they are. */
async function stay(game: GameServer, inviter: Role, players: readonly bigint[]): Promise<void> {
  if (!players.length) return;
  await game.pause(THINKING);
  for (const playerId of players) game.sessionOf(inviter)?.push('CmdLeagueMoveRefuseBroMsg', { playerId });
}
