import { clock } from '../../engine';

/** What a work ends with, or something else after so many milliseconds. While the app is hidden they don't count. */
export function within<T, Other = undefined>(patience: number, work: Promise<T>, instead?: Other): Promise<T | Other> {
  return new Promise((resolve, reject) => {
    const giveUp = (): void => resolve(instead as Other);
    clock.unscaledOnce(patience, null, giveUp);
    work.then(resolve, reject).finally(() => clock.clear(null, giveUp));
  });
}
