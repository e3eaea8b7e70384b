import { reportFault } from '../../engine';

/**
 * How an asynchronous step ends: nothing or true for success, a text that says what failed, or false where there is none.
 */
export type StepResult = void | undefined | boolean | string;

export const isFailure = (result: unknown): result is string | false => result === false || typeof result === 'string';

/**
 * Runs a step that may throw: the error is reported, and its text is the result. One that runs again tells its former result,
 * so that the same error isn't reported each time.
 */
export async function settled<R>(step: () => R, former?: unknown): Promise<Awaited<R> | string> {
  try {
    return await step();
  } catch (error) {
    const text = String(error);
    if (text !== former) reportFault(error);
    return text;
  }
}
