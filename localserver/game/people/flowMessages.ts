import type { Caches, CmdFlowMessageCapitalGiftBag, CmdFlowMessageLeagueMoveInvite } from '../../../src/netProto/messages';
import type { GoodsList } from '../../../src/script/ref/rows/goods';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { daily } from '../daily';
import type { GameServer } from '../GameServer';
import { DIAMOND, reward, told } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Store } from '../Store';
import { leagueOf, LEVEL } from './leagues';
import type { Person } from './persons';
import { registerOf } from './register';

// What waits above the chat. Each type has one row
const typeOf = new Map(rowsOf<{ key: string; type: number }>('flowMessageType').map(({ key, type }) => [key, type]));
const idOf = new Map(rowsOf<{ key: string; id: number }>('flowMessage').map(({ key, id }) => [key, id]));

const TREASURE = typeOf.get('treasure')!;
const GIFT = typeOf.get('capital_gift_bag')!;
export const INVITATION = typeOf.get('league_invite')!;
export const MOVE = typeOf.get('league_move_invite')!;

/** Seconds for which a treasure lies open, how many may take some of it, and what each gets. */
const OPEN = 300;
const SHARES = 12;
const SHARE: GoodsList = [{ refId: DIAMOND, number: 5 }];
/** Of these treasures a player can have so many in a day. He hears of no others. */
const MOST = 5;
const today = daily(() => ({ shares: 0 }));

interface Treasure {
  readonly finder: Person;
  readonly endTime: number;
  left: number;
}

const treasures = new WeakMap<GameServer, Treasure>();

type Row = Caches['CmdFlowMessage']['row'];

/** Some types have a text for each case. */
function show(store: Store, key: string, from: Person, extend: Row['extend'], endTime = 0, text = key): void {
  const type = typeOf.get(key)!;
  store.put(
    'CmdFlowMessage',
    { type, refId: idOf.get(text)!, cmdBasePlayer: from.player, extend, endTime, id: '', system: false },
    type,
  );
}

export const hide = (store: Store, type: number): void => void store.remove('CmdFlowMessage', { type }, type);

/** One of the league has found something, and shares it with all members. */
export function findTreasure(game: GameServer, finder: Person): void {
  const endTime = now() + OPEN;
  treasures.set(game, { finder, endTime, left: SHARES });
  for (const role of game.roles)
    if (leagueOf(role.store) === finder.league?.leagueId && today(role.store).shares < MOST)
      game.change(role, () => {
        const found = { playerName: finder.player.name, ...told(SHARE) };
        show(role.store, 'treasure', finder, role.store.pack('CmdFlowMessageTreasure', found), endTime);
      });
}

const treasureOf = (game: GameServer): Treasure | undefined => {
  const treasure = treasures.get(game);
  return treasure && treasure.left > 0 && treasure.endTime > now() ? treasure : undefined;
};

export const sharesLeft = (game: GameServer, type: number): number => (type === TREASURE ? (treasureOf(game)?.left ?? 0) : 0);

export function takeShare(game: GameServer, store: Store, type: number): ReturnType<typeof told> {
  const row = store.get('CmdFlowMessage', String(type));
  if (!row) throw new Refusal(keyed('no_such'));
  hide(store, type);
  if (type === GIFT) return reward(store, store.unpack<CmdFlowMessageCapitalGiftBag>(row.extend!).cmdGoodsList.tlCmdGoods);
  const treasure = type === TREASURE ? treasureOf(game) : undefined;
  if (!treasure) return told([]);
  treasure.left--;
  today(store).shares++;
  return reward(store, SHARE);
}

/** The king's gift waits there for a player. There is room for one: answers whether it was free. */
export function offerGift(store: Store, king: Person, goods: GoodsList): boolean {
  if (store.get('CmdFlowMessage', String(GIFT))) return false;
  const gift = { playerName: king.player.name, ...told(goods) };
  show(store, 'capital_gift_bag', king, store.pack('CmdFlowMessageCapitalGiftBag', gift));
  return true;
}

/** Takes away what is over. */
export function renewMessages(store: Store): void {
  for (const { endTime, type } of store.rows('CmdFlowMessage')) if (endTime && endTime <= now()) hide(store, type);
}

/** Who has asked the player into his league. */
export function inviterOf(game: GameServer, store: Store): Person | undefined {
  const row = store.get('CmdFlowMessage', String(INVITATION));
  return row?.cmdBasePlayer && registerOf(game).find(row.cmdBasePlayer.id);
}

/** A neighbour, or another player, asks whoever has no league into his own. */
export function inviteToLeague(game: GameServer, store: Store, host: Person = registerOf(game).hosts[0]!): void {
  // The neighbours' league may have been dissolved
  if (!host.league?.leagueId || leagueOf(store) || store.get('CmdPlayer')!.level < LEVEL) return;
  const { id: invitePlayerId, name: invitePlayerName } = host.player;
  const invitation = { leagueName: host.league.leagueName, invitePlayerName, invitePlayerId };
  show(store, 'league_invite', host, store.pack('CmdFlowMessageLeagueInvite', invitation));
}

/** A member asks another one to bring his city to a fort of their league. */
export const inviteToMove = (store: Store, from: Person, invitation: CmdFlowMessageLeagueMoveInvite): void =>
  show(store, 'league_move_invite', from, store.pack('CmdFlowMessageLeagueMoveInvite', invitation), 0, 'league_move_invite_1');

/** Who has asked a player to move, and where to. */
export function moveOf(store: Store): (CmdFlowMessageLeagueMoveInvite & { readonly from: bigint }) | undefined {
  const { cmdBasePlayer, extend } = store.get('CmdFlowMessage', String(MOVE)) ?? {};
  return extend && cmdBasePlayer
    ? { ...store.unpack<CmdFlowMessageLeagueMoveInvite>(extend), from: cmdBasePlayer.id }
    : undefined;
}
