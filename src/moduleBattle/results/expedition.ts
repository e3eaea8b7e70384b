import type { UIObject } from '../../uikit';
import type { BattleParam } from '../battle/Battle';
import type { ResultPanel } from './ResultPanel';

/** After a fight of an expedition the player goes on, or sees it once more. */
export function offerFights(
  panel: ResultPanel,
  [challenge, replay]: readonly [UIObject, UIObject],
  { callback, callbackReshow }: BattleParam,
): void {
  const closeFor = async (goOn?: () => unknown): Promise<void> => {
    if (panel.destroying) return;
    await panel.closePanel();
    await goOn?.();
  };
  challenge.setClick(panel, closeFor, [callback]);
  replay.setClick(panel, closeFor, [callbackReshow]);
}
