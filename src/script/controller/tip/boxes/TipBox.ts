import type { Text } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';

/** Base of boxes that ask something. */
export abstract class TipBox extends AppGamePanelUsePool {
  static override readonly __cname: string = 'TipBox';
  override isIgnoreCloseToBecomeTopOther = true;

  /**
   * Closes the box, and then does what the player has chosen. Only his first answer counts: the box may stay on the screen for
   * a while.
   */
  protected async answer<P>(callback: ((param: P) => unknown) | undefined, caller: object | undefined, param?: P): Promise<void> {
    if (this.destroying) return;
    await this.closePanel();
    await callback?.call(caller, param as P);
  }
}

/** Writes words on a button, or those of its design: it may come from the pool with the words of its last use. */
export function label(text: Text, words: string | undefined): void {
  text.flushVars();
  if (words) text.text = words;
}
