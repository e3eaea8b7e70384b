import { CmdExchangeStatus } from '../../src/netProto/CmdInterface';
import type { CmdExchange } from '../../src/netProto/messages';
import type { Item } from '../../src/script/ref/rows/goods';
import type { Role } from '../people';
import { now } from '../protocol';
import { rowsOf } from '../tables';
import type { GameServer } from './GameServer';
import { grant, takeItem } from './goods';
import { leagueOf } from './leagues';
import { keyed, Refusal } from './requests';
import { basePlayerOf } from './speakers';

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

/** Of each server, the oldest first. What somebody offers is taken from him until somebody agrees or he withdraws it. */
const offers = new WeakMap<GameServer, Offer[]>();

/** Brings an offer to all of its league who are here. */
function tell(game: GameServer, offer: Offer): void {
  for (const session of game.sessions)
    if (session.role && leagueOf(session.role.store) === leagueOf(offer.role.store))
      session.put('CmdExchange', offer.row, offer.row.exchangeId);
}

function change(game: GameServer, { role, row }: Offer, cmdExchangeStatus: CmdExchangeStatus): void {
  const offer = { role, row: { ...row, cmdExchangeStatus } };
  offers.set(
    game,
    offers.get(game)!.map((each) => (each.row === row ? offer : each)),
  );
  tell(game, offer);
}

function openOffer(game: GameServer, exchangeId: number): Offer {
  const found = offers.get(game)?.find(({ row }) => row.exchangeId === exchangeId && row.cmdExchangeStatus === OPEN);
  if (!found) throw new Refusal(keyed('no_such'));
  return found;
}

export function offer(game: GameServer, role: Role, exchangeRefId: number, beExchangeRefId: number): void {
  const all = offers.get(game) ?? [];
  if (!leagueOf(role.store)) throw new Refusal(keyed('no_league'));
  if (all.some((each) => each.role === role && each.row.cmdExchangeStatus === OPEN)) throw new Refusal(keyed('busy'));
  if (exchangeRefId === beExchangeRefId || ![exchangeRefId, beExchangeRefId].every((id) => tradable.has(id)))
    throw new Refusal(keyed('no_such'));
  takeItem(role.store, exchangeRefId, 1);
  const row: CmdExchange = {
    exchangeId: all.length + 1,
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
}

export function withdraw(game: GameServer, role: Role, exchangeId: number): void {
  const found = openOffer(game, exchangeId);
  if (found.role !== role) throw new Refusal(keyed('not_yours'));
  grant(role.store, [{ refId: found.row.exchangeRefId, number: 1 }]);
  change(game, found, CANCELLED);
}

/** Somebody else of the league gives what is wanted for what is offered. */
export function agree(game: GameServer, role: Role, exchangeId: number): void {
  const found = openOffer(game, exchangeId);
  const { exchangeRefId, beExchangeRefId } = found.row;
  if (found.role === role || leagueOf(found.role.store) !== leagueOf(role.store)) throw new Refusal(keyed('no_such'));
  takeItem(role.store, beExchangeRefId, 1);
  grant(role.store, [{ refId: exchangeRefId, number: 1 }]);
  game.change(found.role, () => grant(found.role.store, [{ refId: beExchangeRefId, number: 1 }]));
  change(game, found, DONE);
}
