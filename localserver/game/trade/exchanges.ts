import { CmdExchangeStatus } from '../../../src/netProto/CmdInterface';
import type { CmdExchange } from '../../../src/netProto/messages';
import type { Item } from '../../../src/script/ref/rows/goods';
import type { Role } from '../../accounts';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import type { GameServer } from '../GameServer';
import { grant, takeItem } from '../goods';
import { leagueOf, leagueOn } from '../people/leagues';
import { keyed, Refusal } from '../requests';
import { basePlayerOf } from '../people/speakers';

const { exchange_cancel: CANCELLED, exchange_finish: DONE, exchanging: OPEN } = CmdExchangeStatus;

const type = rowsOf<{ id: number; key: string }>('itemExchangeType').find(({ key }) => key === 'exchange_mine')!.id;
const tradable = new Set(
  rowsOf<Item>('itemDaoJu')
    .filter(({ exchangeType }) => exchangeType === type)
    .map(({ id }) => id),
);

interface Offer {
  readonly role: Role;
  readonly row: CmdExchange;
}

/** Those of each server that are open. What somebody offers is taken from him until somebody agrees or he withdraws it. */
const offers = new WeakMap<GameServer, Offer[]>();

let lastId = 0;

/** Offers that players still see when they enter. */
const KEPT = 50;

/** Brings an offer to all of its league who are here. Whoever has come over from the enemy is in none of them. */
function tell(game: GameServer, offer: Offer): void {
  for (const session of game.sessions) {
    if (!session.role || leagueOn(game, session.role) !== leagueOf(offer.role.store)) continue;
    session.put('CmdExchange', offer.row, offer.row.exchangeId);
    const ended = session.store.rows('CmdExchange').filter(({ cmdExchangeStatus }) => cmdExchangeStatus !== OPEN);
    for (const { exchangeId } of ended.slice(0, -KEPT)) session.remove('CmdExchange', { exchangeId }, exchangeId);
  }
}

function end(game: GameServer, found: Offer, cmdExchangeStatus: CmdExchangeStatus): void {
  offers.set(
    game,
    offers.get(game)!.filter((each) => each !== found),
  );
  tell(game, { ...found, row: { ...found.row, cmdExchangeStatus } });
}

function openOffer(game: GameServer, exchangeId: number): Offer {
  const found = offers.get(game)?.find(({ row }) => row.exchangeId === exchangeId);
  if (!found) throw new Refusal(keyed('no_such'));
  return found;
}

/** Answers the id of the offer. */
export function offer(game: GameServer, role: Role, exchangeRefId: number, beExchangeRefId: number): number {
  const all = offers.get(game) ?? [];
  if (!leagueOf(role.store)) throw new Refusal(keyed('no_league'));
  if (all.some((each) => each.role === role)) throw new Refusal(keyed('busy'));
  if (exchangeRefId === beExchangeRefId || ![exchangeRefId, beExchangeRefId].every((id) => tradable.has(id)))
    throw new Refusal(keyed('no_such'));
  takeItem(role.store, exchangeRefId, 1);
  const row: CmdExchange = {
    exchangeId: ++lastId,
    cmdBasePlayer: basePlayerOf(role),
    exchangeType: type,
    exchangeRefId,
    beExchangeRefId,
    cmdExchangeStatus: OPEN,
    exchangeTime: now(),
    zoneId: 0,
    flag: 0,
  };
  offers.set(game, [...all, { role, row }]);
  tell(game, { role, row });
  return row.exchangeId;
}

export function withdraw(game: GameServer, role: Role, exchangeId: number): void {
  const found = openOffer(game, exchangeId);
  if (found.role !== role) throw new Refusal(keyed('not_yours'));
  grant(role.store, [{ refId: found.row.exchangeRefId, number: 1 }]);
  end(game, found, CANCELLED);
}

/** Somebody else of the league gives what is wanted for what is offered. */
export function agree(game: GameServer, role: Role, exchangeId: number): void {
  const found = openOffer(game, exchangeId);
  const { exchangeRefId, beExchangeRefId } = found.row;
  if (found.role === role || leagueOf(found.role.store) !== leagueOf(role.store)) throw new Refusal(keyed('no_such'));
  takeItem(role.store, beExchangeRefId, 1);
  grant(role.store, [{ refId: exchangeRefId, number: 1 }]);
  game.change(found.role, () => grant(found.role.store, [{ refId: beExchangeRefId, number: 1 }]));
  end(game, found, DONE);
}
