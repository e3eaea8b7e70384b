import type { Keyboard } from './Keyboard';
import { PageKeyboard } from './PageKeyboard';

const none: Keyboard = { drawsText: false, open: () => {}, refresh: () => {}, close: () => {} };

export const typing = {
  /** Replaced by hosts that have a keyboard of their own, and by tests. */
  keyboard: typeof document === 'undefined' ? none : (new PageKeyboard() as Keyboard),
};
