/*
 * Puts the choices of a host to whoever looks at the page, in dialogs, and turns the answers into
 * form posts to the local server. Signing in has to come before topping up, because `signIn` keeps
 * the `uid` that `topUp` sends. A purchase or a top-up needs "Pay" pressed in `agrees` and then
 * the server's consent in `pay`; without either the result is false.
 */
import type { PlatformLogin } from './Backing';
import { ask, tell } from './questions';
import type { WeiXinBacking } from './weiXin';

const LAST_NAME = 'host.name';
const WATCHED = 'Watch to the end';
const CLOSED = 'Close early';
const PAID = 'Pay';

interface Refusal {
  readonly refusal: string;
}

async function post<Answer>(path: string, form: Record<string, string>): Promise<Answer> {
  const response = await fetch(path, { method: 'POST', body: new URLSearchParams(form) });
  return (await response.json()) as Answer;
}

/** The one who looks at the page decides what a player does at his host. */
export class Person implements WeiXinBacking {
  private uid = '';

  constructor(
    /** Signs in first, without a question. */
    private first: string | undefined,
    /** Hosts that are apps of their own know who holds the phone. */
    private readonly isKnown: boolean,
  ) {
    // A name given to the constructor goes before the remembered one. On other hosts the
    // remembered name merely fills in the text field of the question.
    if (isKnown) this.first ??= localStorage.getItem(LAST_NAME) ?? undefined;
  }

  async signIn(): Promise<PlatformLogin | undefined> {
    let question = 'Sign in as';
    for (;;) {
      const name = this.first ?? (await ask(question, ['beginner', 'veteran', 'Nobody'], localStorage.getItem(LAST_NAME) ?? ''));
      // Here a preset name serves for one sign-in: the next call asks.
      if (!this.isKnown) this.first = undefined;
      if (name === 'Nobody') return undefined;
      const login = await post<PlatformLogin | Refusal>('/platform/login', { name });
      if ('sign' in login) {
        localStorage.setItem(LAST_NAME, name);
        if (this.isKnown) this.first = name;
        this.uid = login.uid;
        return login;
      }
      // Otherwise a refused preset name would be posted over and over, with no question between.
      this.first = undefined;
      question = `${login.refusal}.\n\nSign in as`;
    }
  }

  async buy(order: string, product: string): Promise<boolean> {
    // If the answer has no title, the question shows the caller's `product` instead.
    const { title = product } = await post<{ title?: string }>('/platform/order', { order });
    return (await this.agrees(title)) && this.pay('/platform/pay', { order });
  }

  async topUp(coins: number): Promise<boolean> {
    return (await this.agrees(`${coins} coins`)) && this.pay('/platform/coins', { uid: this.uid, coins: String(coins) });
  }

  async watchAd(): Promise<'watched' | 'closed' | 'none'> {
    const answer = await ask('Here runs an advertisement.', [WATCHED, CLOSED, 'There is none']);
    return answer === WATCHED ? 'watched' : answer === CLOSED ? 'closed' : 'none';
  }

  private async agrees(title: string): Promise<boolean> {
    return (await ask(`${title}\n\nNo money moves.`, [PAID, 'Not now'])) === PAID;
  }

  private async pay(path: string, form: Record<string, string>): Promise<boolean> {
    const { isPaid } = await post<{ isPaid: boolean }>(path, form);
    if (!isPaid) tell('The operator knows nothing of this order');
    return isPaid;
  }
}
