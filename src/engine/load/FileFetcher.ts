import type { Reply } from '../net/host';
import { isWholeAddress } from './isWholeAddress';
import { CalledOff, Lifeline } from './Lifeline';
import { Slots } from './Slots';

/** An answer that asking again won't change, as it won't change a text that is no JSON. */
class Refusal extends Error {}

/** Fetches files by their addresses, a few at a time, and tries again what the network lost. */
export class FileFetcher {
  /** Maps every address before it is fetched. Whoever replaces it calls the former one. */
  resolve: (address: string) => string = (address) => address;
  /** Put before every address that isn't whole. */
  basePath = '';
  /** How often a fetch that failed is tried again, and after how many milliseconds. */
  retries = 3;
  retryDelay = 500;
  /** Called when a server has left files hanging for a while, and answers again. */
  whenBack = (): void => {};

  private readonly slots = new Slots(6);
  private readonly line = new Lifeline(() => this.whenBack());
  /** How often each was asked for without any answer. */
  private readonly lost = new Map<string, number>();

  /** Files fetched at the same time. */
  get parallel(): number {
    return this.slots.most;
  }
  set parallel(most: number) {
    this.slots.most = most;
  }

  protected async fetch<T>(address: string, priority: number, take: (answer: Reply) => Promise<T>): Promise<T> {
    await this.slots.take(priority);
    try {
      for (let failures = 0; ;)
        try {
          return await take(await this.ask(address));
        } catch (error) {
          if (error instanceof CalledOff) continue;
          if (error instanceof Refusal || error instanceof SyntaxError || failures++ >= this.retries) throw error;
          await new Promise((again) => setTimeout(again, this.retryDelay));
        }
    } finally {
      this.slots.give();
    }
  }

  /** Where an address is fetched. */
  locate(address: string): string {
    const mapped = this.resolve(address);
    return isWholeAddress(mapped) ? mapped : this.basePath + mapped;
  }

  private async ask(address: string): Promise<Reply> {
    const times = this.lost.get(address) ?? 0;
    let answer: Reply;
    try {
      answer = await this.line.fetch(numbered(this.locate(address), times), times > 0);
    } catch (error) {
      this.lost.set(address, times + 1);
      throw error;
    }
    if (answer.ok) return answer;
    const reason = `${answer.status} ${answer.statusText}`.trim();
    throw answer.status < 500 ? new Refusal(reason) : new Error(reason);
  }
}

/** Browsers join a second request for an address to a first one that hangs. */
const numbered = (address: string, times: number): string =>
  times && !/^(data|blob):/.test(address) ? `${address}${address.includes('?') ? '&' : '?'}${times + 1}` : address;
