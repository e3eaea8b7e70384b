/**
 * How an asynchronous step ends: nothing or true for success, a text that says what failed, or false where there is none.
 */
export type StepResult = void | undefined | boolean | string;

export const isFailure = (result: unknown): result is string | false => result === false || typeof result === 'string';
