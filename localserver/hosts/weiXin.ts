import type { Backing } from './Backing';
import type { Manners } from './Manners';
import { answering, miniGame } from './miniGame';
import type { MiniGameCall, MiniGameStandIn, Phone } from './miniGame';

export interface WeiXinBacking extends Backing {
  /**
   * The player buys coins of the host, ten for each unit of the price. The payment service takes them when the client asks it to
   * confirm an order.
   */
  topUp(coins: number): Promise<boolean>;
}

const CALLED_OFF = -2;
const BAD_TRADE = -15002;
/** What the host takes for a number of a trade, each of them once. */
const TRADE = /^(?!_)[\w|*-]{1,32}$/;

const refusal = (why: string, errCode: number): Error => Object.assign(new Error(why), { errCode });

/** The host of WeiXin's mini games: its `api` is the global `wx`. The code of a login is the login's `sign`. */
export function weiXinHost(phone: Phone, backing: WeiXinBacking, manners: Manners<MiniGameCall>): MiniGameStandIn {
  const call = answering(manners);
  const host = miniGame(phone, manners);
  const trades = new Set<string>();
  let hasSession = false;
  Object.assign(host.api, {
    setStorage: call('setStorage', ({ key, data }) => {
      phone.storage.set(key, structuredClone(data));
      return {};
    }),
    getStorage: call('getStorage', ({ key }) => {
      if (!phone.storage.has(key)) throw new Error('data not found');
      return { data: structuredClone(phone.storage.get(key)) };
    }),
    login: call('login', async () => {
      const login = await backing.signIn();
      hasSession = !!login;
      return login && { code: login.sign };
    }),
    checkSession: call('checkSession', () => (hasSession ? {} : undefined)),
    requestMidasPayment: call('requestMidasPayment', async ({ buyQuantity = 0, outTradeNo }) => {
      if (!TRADE.test(outTradeNo) || trades.has(outTradeNo)) throw refusal('order', BAD_TRADE);
      trades.add(outTradeNo);
      if (await backing.topUp(buyQuantity)) return {};
      throw refusal('cancel', CALLED_OFF);
    }),
    createGameClubButton: ({ style }) => phone.layButton(style, () => phone.tell('club')),
  } satisfies Partial<MiniGameStandIn['api']>);
  return host;
}
