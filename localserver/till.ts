import { randomBytes } from 'node:crypto';
import type { PayChannel } from '../src/script/ref/rows/payment';
import { readJson } from '../src/framework/utils/json';
import type { GameServer } from './game/GameServer';
import { keyed, Refusal } from './game/requests';
import { deliverTo, offeredTo } from './game/trade/purchases';
import { notePayment } from './minors';
import type { Games } from './ownAccounts';
import type { Account, Order, Accounts } from './accounts';
import { rowsOf } from './tables';
import { formOf, legible } from './web';
import type { Routes } from './web';

const products = rowsOf<PayChannel>('payChannel');

/** Coins of a host for a unit of the price. */
const COINS = 10;
const LINK = 'product-';

/** What clients tell of an order. */
interface Wish {
  readonly openId?: string;
  readonly playerId?: string;
  readonly linkId?: string;
  readonly payExtra?: string;
}

const priceOf = ({ product }: Order): number => Math.round(Number(product.rmb) * COINS);

/** The operator's payment service, and the tills of the platforms, which take no money here. */
export function till(accounts: Accounts, games: Games): Routes['http'] {
  /** Once, however often the platform tells of the payment. Answers whether the player has it. */
  function deliverOnce(order: Order, servers: readonly GameServer[]): boolean {
    if (order.isDelivered) return true;
    const account = accounts.byId(order.account);
    const role = account?.roles.find(({ id }) => id === order.player);
    const game = servers.find(({ id }) => id === role?.serverId);
    if (!account || !role || !game) return false;
    order.isDelivered = true;
    notePayment(account, Number(order.product.rmb));
    deliverTo(role, game, order);
    return true;
  }

  const take = (wish: Wish): string | undefined => {
    const { linkId, openId = '', payExtra = '', playerId } = wish;
    const account = accounts.byKey(openId);
    const role = account?.roles.find(({ id }) => String(id) === playerId);
    const product = products.find(({ id }) => linkId === LINK + id);
    if (!account || !role || !product) return undefined;
    const offered = offeredTo(role.store, product, payExtra);
    if (!offered) throw new Refusal(keyed('not_sold'));
    // Devices remember orders for longer than this server
    const number = `order-${randomBytes(6).toString('hex')}`;
    accounts.orders.set(number, { account: account.id, player: role.id, product, payExtra, offered, isDelivered: false });
    return number;
  };

  /** Whoever has logged in by a code proves it by the key that he got for it. */
  const payerOf = (form: URLSearchParams): Account | undefined => {
    const account = accounts.byKey(form.get('openid') ?? '');
    const key = account?.platform?.sessionKey;
    return key && key === form.get('session_key') ? account : undefined;
  };

  return {
    '/iap/': () => products.map(({ id, rmb }) => ({ linkId: LINK + id, payConfig: JSON.stringify({ id, price: rmb }) })),

    '/pay/create'(question) {
      const wish = legible(() => readJson<Wish>(formOf(question).get('common') || '{}'));
      try {
        const queryId = take(wish);
        return queryId ? { code: 1, msg: { queryId } } : { code: 0 };
      } catch (error) {
        if (error instanceof Refusal) return { code: 0, msg: error.message };
        throw error;
      }
    },

    /** Takes the coins for an order that the player has bought at his host. "0": there are too few. */
    async '/pay/confirm/midas/'(question) {
      const servers = await games();
      const form = formOf(question);
      const payer = payerOf(form);
      const order = accounts.orders.get(form.get('query_id') ?? '');
      if (!payer?.platform || order?.account !== payer.id || String(order.player) !== form.get('playerId')) return 'failure';
      const { platform } = payer;
      if (order.isDelivered) return 'success';
      if (platform.coins < priceOf(order)) return '0';
      if (!deliverOnce(order, servers)) return 'failure';
      platform.coins -= priceOf(order);
      return 'success';
    },

    /** What platforms show of an order before they take money. Stores know products by their ids alone. */
    '/platform/order'(question) {
      const { product } = accounts.orders.get(formOf(question).get('order') ?? '') ?? {};
      return { title: product && `${product.name} for ${product.rmb}` };
    },

    /** The player has paid at his platform, which tells the operator. */
    async '/platform/pay'(question) {
      const servers = await games();
      const order = accounts.orders.get(formOf(question).get('order') ?? '');
      return { isPaid: !!order && deliverOnce(order, servers) };
    },

    /** Some hosts sell coins of their own, and don't know what for. */
    '/platform/coins'(question) {
      const form = formOf(question);
      const coins = Number(form.get('coins'));
      const platform = accounts.byId(form.get('uid') ?? '')?.platform;
      const isPaid = !!platform && coins > 0;
      if (isPaid) platform.coins += coins;
      return { isPaid };
    },
  };
}
