import { logSink } from '../base/log';
import { isFailure, settled } from '../base/result';
import type { StepResult } from '../base/result';
import { Task } from '../task/Task';

type Step = StepResult | Promise<StepResult>;
type OnFailure<T> = (this: T, attempts: number, failure: string | false) => void;
type OnProgress = (done: number, total: number) => void;

/** Runs steps again, or many of them. None of these throws: a step that does so fails with the text of its error. */
export class AsyncUtil {
  static readonly runUntil_errMsg = 'fail runUntil';
  static readonly runTlPromise_errMsg = 'fail runTlPromise';
  static readonly runTlPromiseFunc_errMsg = 'fail runTlPromiseFunc';

  /**
   * Repeats an attempt until it succeeds, with a pause of so many milliseconds after each failure but the last. Zero tries mean
   * no end. Answers the last failure. An attempt without a caller is given its number, from 1.
   */
  static runUntil(
    attempt: (number: number) => Step,
    tries: number,
    pause?: number,
    onFailure?: OnFailure<undefined>,
  ): Promise<string | undefined>;
  static runUntil<T extends object>(
    attempt: (this: T) => Step,
    tries: number,
    pause: number,
    onFailure: OnFailure<T> | undefined,
    caller: T,
  ): Promise<string | undefined>;
  static async runUntil(
    attempt: (...number: number[]) => Step,
    tries: number,
    pause = 1,
    onFailure?: OnFailure<unknown>,
    caller?: object,
  ): Promise<string | undefined> {
    let result: StepResult;
    for (let count = 1; ; count++) {
      result = await settled(() => (caller ? attempt.call(caller) : attempt(count)), result);
      if (!isFailure(result)) return nothing(result, 'runUntil');
      onFailure?.call(caller, count, result);
      if (tries > 0 && count >= tries) return result || AsyncUtil.runUntil_errMsg;
      if (pause > 0) await Task.instance.delay(pause);
    }
  }

  /**
   * Awaits what runs already, in the order of the list. Answers the first failure, or all of them when it isn't to stop there.
   * Missing entries count as done.
   */
  static runTlPromise(
    running: readonly (Promise<unknown> | null | undefined)[],
    stopAtFailure = true,
    onProgress?: OnProgress,
  ): Promise<string | undefined> {
    // All are watched from the start, since any may fail while another is awaited
    const results = running.map((each) => settled(() => each));
    return collect(results, running.length, AsyncUtil.runTlPromise_errMsg, stopAtFailure, onProgress);
  }

  /** The same with steps that it starts one after another, with a pause of so many milliseconds between them. */
  static runTlPromiseFunc(
    steps: readonly ((() => Step) | null | undefined)[],
    stopAtFailure = true,
    onProgress?: OnProgress,
    pause = 0,
  ): Promise<string | undefined> {
    return collect(oneByOne(steps, pause), steps.length, AsyncUtil.runTlPromiseFunc_errMsg, stopAtFailure, onProgress);
  }
}

async function* oneByOne(steps: readonly ((() => Step) | null | undefined)[], pause: number): AsyncGenerator {
  let first = true;
  for (const step of steps) {
    if (step && !first && pause > 0) await Task.instance.delay(pause);
    if (step) first = false;
    const result = step && (await settled(step));
    yield isFailure(result) ? result : nothing(result, 'runTlPromiseFunc');
  }
}

async function collect(
  results: AsyncIterable<unknown> | Iterable<Promise<unknown>>,
  total: number,
  general: string,
  stopAtFailure: boolean,
  onProgress: OnProgress | undefined,
): Promise<string | undefined> {
  const texts: string[] = [];
  let anyFalse = false;
  let done = 0;
  for await (const result of results) {
    if (isFailure(result)) {
      const failure = result || general;
      logSink.write('warn', 'AsyncUtil', failure);
      if (stopAtFailure) return failure;
      if (result) texts.push(result);
      else anyFalse = true;
    }
    onProgress?.(++done, total);
  }
  if (anyFalse) texts.unshift(general);
  return texts.length ? texts.join(' ') : undefined;
}

/** Steps that succeed answer nothing or true; something else is most likely a mistake. */
function nothing(result: unknown, name: string): undefined {
  if (result != null && result !== true) logSink.write('warn', 'AsyncUtil', `${name} errMsg other type`);
}
