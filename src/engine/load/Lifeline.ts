import { clock } from '../Clock';
import { fetchWhole } from '../net/fetchWhole';
import type { Patience } from '../net/fetchWhole';
import { host } from '../net/host';
import type { Reply } from '../net/host';

/** Milliseconds for the answer to a question, and from there to the next one. */
const PATIENCE = 1400;
const PAUSE = 100;

interface Call {
  readonly address: string;
  /** In the order of asking. */
  readonly number: number;
  readonly control: AbortController;
  /** When anything of it came last, and at first of any other. */
  heard: number;
  isLost?: boolean;
  /** It has left its connection to others. */
  isAside?: boolean;
}

/** The file is to be asked for anew, though nobody knows that it's missing. */
export class CalledOff extends Error {}

/**
 * Fetches files, and calls off those that hang once their server answers again, so that they are asked for anew. Scripts wait
 * for that, too: nobody can call them off, and browsers open few connections to one server.
 */
export class Lifeline {
  private readonly calls = new Set<Call>();
  /** Has those go on that have left their connections to others. */
  private readonly aside = new Set<() => void>();
  private count = 0;
  /** When anything came last, in milliseconds of the clock. */
  private heard = 0;
  /** The last question in vain: since when nothing had come then, and the first call after it. */
  private missed: { readonly heard: number; readonly number: number } | undefined;

  /** Milliseconds of silence before the next question. */
  private doubt = host.doubt;

  constructor(private readonly whenBack: () => void) {}

  async fetch(address: string): Promise<Reply> {
    if (!this.calls.size) this.lookIn(this.doubt);
    const call = this.begin(address);
    this.calls.add(call);
    try {
      return await this.ask(call);
    } catch (error) {
      if (call.isLost || (call.isAside && (await this.isBack()))) throw new CalledOff();
      throw error;
    } finally {
      this.calls.delete(call);
      if (!this.calls.size) clock.clear(this, this.look);
    }
  }

  private begin(address: string): Call {
    return { address, number: this.count++, control: new AbortController(), heard: this.heard };
  }

  private async ask(call: Call, patience?: Patience, options?: RequestInit): Promise<Reply> {
    const hear = (): void => this.hear(call);
    const reply = await fetchWhole(call.address, { ...patience, control: call.control, progress: hear }, options);
    hear();
    return reply;
  }

  private hear(call: Call): void {
    const { missed } = this;
    const wasSilent = missed?.heard === this.heard;
    call.heard = this.heard = clock.unscaledNow;
    for (const goOn of this.aside) goOn();
    if (!missed) return;
    if (call.number < missed.number) {
      if (!wasSilent) return;
      // Either it was away and is back, which a question shows at once, or the line is so slow
      this.doubt = Math.max(this.doubt, 2 * (this.heard - missed.heard));
      clock.unscaledOnce(0, this, this.look, [true]);
      return;
    }
    this.missed = undefined;
    // On a slow line they come in turn: those that are overtaken have got lost
    const lost = [...this.calls].filter(({ number, heard }) => number < call.number && heard <= missed.heard);
    for (const each of lost) {
      each.isLost = true;
      each.control.abort();
    }
    if (!wasSilent && !lost.length) return;
    this.doubt = host.doubt;
    this.whenBack();
  }

  private lookIn(time: number): void {
    clock.unscaledOnce(time, this, this.look);
  }

  /** Asks the server for a sign of life when nothing has come for a while. */
  private async look(isUrgent = false): Promise<void> {
    const { heard } = this;
    const rest = heard + this.doubt - clock.unscaledNow;
    if (rest > 0 && !isUrgent) return this.lookIn(rest);
    const [first, second] = this.calls;
    if (this.missed?.heard === heard && second) {
      // The browser may have no connection left for the question
      this.calls.delete(first!);
      first!.isAside = true;
      first!.control.abort();
    }
    const question = this.ask(this.begin(first!.address), { patience: PATIENCE }, { method: 'head', cache: 'no-store' });
    await question.catch(() => heard === this.heard && (this.missed = { heard, number: this.count }));
    if (this.calls.size) this.lookIn(PAUSE);
  }

  /** Whether anything comes before a file would count as lost. */
  private isBack(): Promise<boolean> {
    return new Promise((tell) => {
      const end = (isBack: boolean): void => {
        this.aside.delete(goOn);
        clock.clear(this, giveUp);
        tell(isBack);
      };
      const goOn = (): void => end(true);
      const giveUp = (): void => end(false);
      this.aside.add(goOn);
      clock.unscaledOnce(host.patience, this, giveUp);
    });
  }
}
