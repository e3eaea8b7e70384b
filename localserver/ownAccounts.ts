import { randomBytes, scryptSync } from 'node:crypto';
import type { PayChannel } from '../src/script/ref/rows/payment';
import { People } from './people';
import type { Account } from './people';
import { now } from './protocol';
import type { Question, Routes } from './routes';
import { rowsOf } from './tables';

const products = rowsOf<PayChannel>('payChannel');

interface Secrets {
  readonly salt: Buffer;
  readonly hash: Buffer;
  /** Given at the last login, and the proof of it. */
  token?: string;
}

interface Verification {
  readonly openId: string;
  readonly sign: string;
}

const refuse = (content: string): object => ({ code: 1, content });
const formOf = ({ body }: Question): URLSearchParams => new URLSearchParams(body.toString());
const hashOf = (password: string, salt: Buffer): Buffer => scryptSync(password, salt, 32);

/** The operator's services for accounts of the game's own, with orders that nobody pays. */
export function ownAccounts(people = new People()): Routes['http'] {
  const secrets = new Map<Account | undefined, Secrets>();
  let orders = 0;
  return {
    '/account/register'(question) {
      const form = formOf(question);
      const [name, password] = [form.get('userName'), form.get('password')];
      if (!name || !password) return refuse('Please give a name and a password');
      if (people.byName(name)) return refuse('This name is taken');
      const salt = randomBytes(16);
      secrets.set(people.add(name), { salt, hash: hashOf(password, salt) });
      return { code: 0 };
    },

    '/account/login'(question) {
      const form = formOf(question);
      const account = people.byName(form.get('userName') ?? '');
      const own = secrets.get(account);
      if (!account || !own?.hash.equals(hashOf(form.get('password') ?? '', own.salt))) return refuse('Wrong name or password');
      own.token = randomBytes(16).toString('hex');
      return { code: 0, id: account.id, token: own.token, lastTime: now() };
    },

    '/account/verify'({ query }) {
      const { openId, sign } = JSON.parse(query.get('data') ?? '{}') as Verification;
      const isGenuine = !!sign && secrets.get(people.byId(openId))?.token === sign;
      return isGenuine ? { returnCode: 1, openId, timestamp: now(), serverSign: sign, other: '' } : { returnCode: 0 };
    },

    '/pay/create': () => ({ code: 1, msg: { queryId: `order-${++orders}` } }),

    '/notice/': () => ({ noticeList: [] }),

    '/iap/': () => products.map(({ id, rmb }) => ({ linkId: `product-${id}`, payConfig: JSON.stringify({ id, price: rmb }) })),
  };
}
