import { clock } from '../Clock';
import { fetchWhole } from '../net/fetchWhole';
import { host } from '../net/host';
import type { Reply } from '../net/host';

/** Milliseconds for the answer to a question, and until the next one. */
const PATIENCE = 1500;

interface Call {
  readonly control: AbortController;
  readonly address: string;
  /** It was asked for before. */
  readonly isAgain: boolean;
  readonly begun: number;
  /** When anything of it came last. */
  heard?: number;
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
  /** When anything came last, in milliseconds of the clock. */
  private heard = 0;
  /** What `heard` was when the server last left a question unanswered, and nothing else had come either. */
  private missed: number | undefined;
  /** Milliseconds of silence before the next question: more where files take long, or were called off. */
  private doubt = host.doubt;

  constructor(private readonly whenBack: () => void) {}

  async fetch(address: string, isAgain: boolean): Promise<Reply> {
    if (!this.calls.size) this.lookIn(this.doubt);
    const call: Call = { address, isAgain, begun: clock.unscaledNow, control: new AbortController() };
    const progress = (): void => this.hear(call);
    this.calls.add(call);
    try {
      const reply = await fetchWhole(address, { control: call.control, progress });
      progress();
      return reply;
    } catch (error) {
      if (call.isLost || (call.isAside && (await this.isBack()))) throw new CalledOff();
      throw error;
    } finally {
      this.calls.delete(call);
      if (!this.calls.size) clock.clear(this, this.look);
    }
  }

  private hear(call: Call): void {
    if (call.heard === undefined) this.doubt = Math.max(host.doubt, 2 * (clock.unscaledNow - call.begun), this.doubt / 2);
    // Only a question shows whether the server is back: the line may be slow, or the browser have kept the file
    if (this.missed === this.heard) clock.unscaledOnce(0, this, this.ask, [call.address]);
    this.hearAny();
    call.heard = this.heard;
    // Once more it isn't called off: where the network comes and goes, a large file would never come whole
    if (call.isAgain) this.calls.delete(call);
  }

  private hearAny(): void {
    this.heard = clock.unscaledNow;
    for (const goOn of this.aside) goOn();
  }

  private lookIn(time: number): void {
    clock.unscaledOnce(time, this, this.look);
  }

  /** Asks when nothing has come for a while. */
  private look(): void {
    const rest = this.heard + this.doubt - clock.unscaledNow;
    if (rest > 0) return this.lookIn(rest);
    const [first] = this.calls;
    if (first) void this.ask(first.address);
  }

  /** Asks the server for a sign of life. */
  private async ask(address: string): Promise<void> {
    const { heard, missed } = this;
    const asked = clock.unscaledNow;
    if (await isAnswered(address)) this.meet(asked, missed);
    else if (heard === this.heard) {
      this.missed = heard;
      // The browser may have no connection left for questions, unless this one was refused
      if (asked >= heard + this.doubt && clock.unscaledNow >= asked + PATIENCE) this.setAside();
    }
    if (this.calls.size) this.lookIn(asked + PATIENCE - clock.unscaledNow);
  }

  /** The server has answered a question. */
  private meet(asked: number, missed: number | undefined): void {
    this.hearAny();
    if (missed === undefined || missed !== this.missed) return;
    this.missed = undefined;
    // On a slow line they come in turn: those that are overtaken have got lost
    const lost = [...this.calls].filter(({ begun, heard = 0 }) => begun < asked && heard <= missed);
    for (const call of lost) {
      call.isLost = true;
      call.control.abort();
    }
    if (lost.length) this.doubt *= 2;
    this.whenBack();
  }

  /** One stays, whose answer would show that the line is just slow. */
  private setAside(): void {
    const [first, second] = [...this.calls].filter(({ isAside }) => !isAside);
    if (!second) return;
    first!.isAside = true;
    first!.control.abort();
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

/** An error of the server, such as of a gateway before it, is no answer: files would get it, too. */
const isAnswered = (address: string): Promise<boolean> =>
  fetchWhole(address, { patience: PATIENCE }, { method: 'head', cache: 'no-store' }).then(
    ({ status }) => status < 500,
    () => false,
  );
