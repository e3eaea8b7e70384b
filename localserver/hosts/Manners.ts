/** How a host answers a call. Real ones do all of it. */
export type Manner =
  | 'well'
  /** A second later. */
  | 'late'
  | 'never'
  | 'twice'
  /** With something that nobody can read, or with nothing at all. */
  | 'garbled'
  | 'empty';

const LATE = 1000;

/** Calls back after so many milliseconds. Tests have a time of their own. */
export type Later = (call: () => void, milliseconds: number) => unknown;
export const later: Later = (call, milliseconds) => setTimeout(call, milliseconds);

/** Lets a stand-in answer as unkindly as the host that it stands for. */
export class Manners<Call extends string> {
  private readonly coming = new Map<Call, Manner[]>();

  constructor(private readonly wait: Later = later) {}

  /** How the next answers to a call go, one each. Later ones go well again. */
  next(call: Call, ...manners: Manner[]): void {
    this.coming.set(call, [...(this.coming.get(call) ?? []), ...manners]);
  }

  /** Gives an answer, never before the caller has gone on. */
  answer<Answer>(call: Call, answer: Answer, give: (answer: Answer | undefined) => void, garbled?: Answer): void {
    const manner = this.coming.get(call)?.shift() ?? 'well';
    if (manner === 'never') return;
    const told = manner === 'garbled' ? garbled : manner === 'empty' ? undefined : answer;
    this.wait(() => give(told), manner === 'late' ? LATE : 0);
    if (manner === 'twice') this.wait(() => give(told), 0);
  }
}
