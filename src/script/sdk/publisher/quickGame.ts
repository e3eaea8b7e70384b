import { bootValue } from '../../../framework/boot';
import type { QuickHostApi } from '../../../framework/hostApi';

/** What quick games offer beyond the API of mini games. */
export interface QuickGameApi extends QuickHostApi {
  /** Tells 1 when a new version has arrived, 2 when it couldn't be loaded. */
  onUpdateReady?: (listener: (result: number) => void) => void;
  applyUpdate?: () => void;
  showToast?: (toast: { readonly message: string }) => void;
  exitApplication?: () => void;
}

export const quickGame = (): QuickGameApi | undefined => bootValue('qg');

/** What old platforms have under the name of a function may be something else. Answers what is wrong with it. */
export const whyNoFunction = (name: 'getUpdateManager' | 'onUpdateReady'): string | undefined => {
  const found = quickGame()?.[name];
  if (!found) return `${name} null, 无法检查更新`;
  return typeof found === 'function' ? undefined : `${name} !== function, 无法检查更新`;
};
