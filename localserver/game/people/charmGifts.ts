import type { CmdBasePlayer, CmdCharmRecord } from '../../../src/netProto/messages';
import type { Sent } from '../../../src/script/net/messages';
import { now } from '../../protocol';
import { rowsOf } from '../../tables';
import { weekAt } from '../contests/contest';
import { DEEDS, noteShare } from '../contests/races/charm';
import type { CharmKind } from '../contests/races/charm';
import { daily } from '../daily';
import type { GameServer } from '../GameServer';
import { BOUQUET, ROSE, takeItem } from '../goods';
import { keyed, Refusal } from '../requests';
import type { Session } from '../Session';
import type { Store } from '../Store';
import { count } from '../tasks/deeds';
import { registerOf } from './register';
import { basePlayerOf } from './speakers';

/** What each is worth in the contest for the most popular player. */
const WORTH = new Map([
  [ROSE, 1],
  [BOUQUET, 5],
]);
/** Of a gift that people whom nobody plays give back. */
const THANKS = 1 / 3;
const RECORDS = 50;

const allowances = new Map(rowsOf<{ level: number; charmNumber: number }>('vipLevel').map((row) => [row.level, row.charmNumber]));

const today = daily(() => ({ sent: 0 }));
export const sentToday = (store: Store): number => today(store).sent;

const notes = (store: Store): { records: readonly Sent<CmdCharmRecord>[] } => store.note('charm', () => ({ records: [] }));

/** What somebody has given and got this week, the latest first. */
export const charmRecords = (store: Store): readonly Sent<CmdCharmRecord>[] =>
  notes(store).records.filter(({ time = 0 }) => time >= weekAt(now()).startTime);

interface Given {
  readonly from: CmdBasePlayer;
  readonly to: CmdBasePlayer;
  readonly refId: number;
  readonly number: number;
}

/** Counts it for one of both, and lets him see it later. */
function credit(game: GameServer, kind: CharmKind, { from, number, refId, to }: Given): void {
  const { id } = kind === 'moods' ? to : from;
  const worth = WORTH.get(refId)! * number;
  const role = game.roles.find((each) => each.id === id);
  if (!role) return noteShare(game.accounts, kind, id, worth);
  count(role.store, DEEDS[kind], worth);
  const record: Sent<CmdCharmRecord> = {
    sendCmdBasePlayer: from,
    receiveCmdBasePlayer: to,
    cmdGoodsList: { tlCmdGoods: [{ refId, number }] },
    time: now(),
  };
  const own = notes(role.store);
  own.records = [record, ...own.records].slice(0, RECORDS);
  if (kind === 'moods')
    game.sessionOf(role)?.announce(keyed('event_player_charm', from.name, { fileName: 'resType', key: refId }, number));
}

/** Brings a gift to somebody, and tells everybody of it. */
export function bring(game: GameServer, gift: Given): void {
  credit(game, 'fans', gift);
  credit(game, 'moods', gift);
  const { from, number, refId, to } = gift;
  const cmdGoodsList = { tlCmdGoods: [{ refId, number }] };
  game.pushAll('CmdCharmSendBroMsg', { cmdCharmSend: { sendCmdBasePlayer: from, receiveCmdBasePlayer: to, cmdGoodsList } });
}

/** A player gives some of his items, as many a day as his VIP level allows. */
export function sendCharm({ game, role, store }: Session, target: bigint, refId: number, number: number): void {
  const receiver = registerOf(game).find(target);
  if (!receiver || target === role!.id || !WORTH.has(refId) || number < 1) throw new Refusal(keyed('no_such'));
  const allowance = allowances.get(store.get('CmdPlayer')!.vipLevel) ?? Infinity;
  if (sentToday(store) + number > allowance) throw new Refusal(keyed('limit_today'));
  takeItem(store, refId, number);
  today(store).sent += number;
  const [from, to] = [basePlayerOf(role!), receiver.player];
  bring(game, { from, to, refId, number });
  const back = Math.floor(number * THANKS);
  if (back && !game.roles.some(({ id }) => id === target)) bring(game, { from: to, to: from, refId, number: back });
}
