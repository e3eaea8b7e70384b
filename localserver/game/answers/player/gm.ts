import { readJson } from '../../../../src/framework/utils/json';
import type { GameServer } from '../../GameServer';
import { rowsOf } from '../../../tables';
import { lasting } from '../../daily';
import { grant } from '../../goods';
import { keyed, Refusal } from '../../requests';
import type { Handlers } from '../../requests';
import type { Session } from '../../Session';
import { deliver, offeredTo, productOf } from '../../trade/purchases';
import { gridIdOf } from '../../world/land';

interface Order {
  /** The words that it is given. */
  readonly form: RegExp;
  /** Nothing for those that the client itself explains. */
  readonly tip?: string;
  follow(session: Session, ...words: readonly (string | undefined)[]): void;
}

/** What a player has some of, and what lies in his bag. */
const goods = new Set(
  ['playerProperty', 'itemDaoJu', 'itemSoldier', 'itemBuilding', 'item3', 'itemProp'].flatMap((table) =>
    rowsOf<{ id: number }>(table).map(({ id }) => id),
  ),
);

const ORDERS: readonly Order[] = [
  {
    form: /^add (\d{1,9}) (\d{1,9})$/i,
    tip: 'add 12 500: gives 500 of the goods 12',
    follow({ store }, id, number) {
      const refId = Number(id);
      if (!goods.has(refId)) throw new Refusal(`There are no goods ${id}`);
      grant(store, [{ refId, number: Number(number) }]);
    },
  },
  {
    form: /^recharge (\d+)(?: (.*))?$/s,
    tip: 'recharge 2 text: buys a product without money; the text comes back with the purchase',
    follow(session, id, payExtra = '') {
      const product = productOf(id);
      if (!product) throw new Refusal(`There is no product ${id}`);
      const offered = offeredTo(session.store, product, payExtra);
      if (!offered) throw new Refusal(keyed('not_sold'));
      // The answer goes first
      setImmediate(deliver, session, product, payExtra, offered);
    },
  },
  {
    form: /^mapgrid([01])$/i,
    follow({ store }, isByPlace) {
      naming(store).isByPlace = isByPlace === '1';
    },
  },
  {
    form: /^push (Cmd\w+BroMsg)(?: (.*))?$/s,
    tip: 'push CmdServerStatusBroMsg {"serverStatus": 1}: sends a message to all players',
    follow({ game }, name = '', message = '{}') {
      const fields = checkPush(game, name, message);
      setImmediate(() => game.pushAll(name as 'CmdServerStatusBroMsg', fields));
    },
  },
];

/** How the tips name cells of the map: by their places, or else by their numbers. */
const naming = lasting(() => ({ isByPlace: false }));

/** Where the player's city stands, and where his armies go. */
function places({ store }: Session): string[] {
  const { isByPlace } = naming(store);
  const { worldZoneId, x, y } = store.get('CmdPlayer')!;
  const name = (gx: number, gy: number): string => (isByPlace ? `${gx}_${gy}` : String(gridIdOf(gx, gy)));
  return [
    ...(worldZoneId ? [`your city: ${name(x, y)}`] : []),
    ...store.rows('CmdMarch').map(({ id, toX, toY }) => `army ${id}: ${name(toX, toY)}`),
  ];
}

/** A message that a tester has written. One that can't be sent would end the server. */
function checkPush({ schema }: GameServer, name: string, message: string): object {
  try {
    const fields = readJson<object>(message);
    schema.encode(name, fields);
    return fields;
  } catch (error) {
    throw new Refusal(String(error));
  }
}

/** Whoever has registered himself or comes from a platform is a player like any other. */
function checkTester({ account }: Session): void {
  if (!account?.isTester) throw new Refusal('Only for testers');
}

/** What testers order, by a line of text. */
export const answers: Handlers = {
  CmdSystemGmReqMsg({ cmd }, session) {
    checkTester(session);
    for (const { follow, form } of ORDERS) {
      const [, ...words] = form.exec(cmd) ?? [];
      if (!words.length) continue;
      follow(session, ...words);
      return {};
    }
    throw new Refusal(`Nobody knows the command "${cmd}"`);
  },

  CmdSystemGmTipsReqMsg(_, session) {
    checkTester(session);
    return { tips: [...ORDERS.flatMap(({ tip = [] }) => tip), ...places(session)].join('<br/>') };
  },
};
