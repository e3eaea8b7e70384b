import { FW } from '../FW';
import type { Given, Param } from './classes';
import type { GamePanel } from './GamePanel';
import type { PanelClass } from './GamePanelMgr';

/** One that takes nothing can be a listener as it is. */
type Opener<T extends GamePanel> = [Param<T>] extends [undefined]
  ? () => Promise<T | undefined>
  : (...given: Given<T>) => Promise<T | undefined>;

/**
 * Makes an opener: `showPanelTower = opens(PanelTower)`. It takes what the panel's `init` takes, or what `pack` makes that of,
 * and answers the panel once it is open, or nothing if it fails to start.
 */
export function opens<T extends GamePanel>(panelClass: PanelClass<T>): Opener<T>;
export function opens<T extends GamePanel, Args extends unknown[]>(
  panelClass: PanelClass<T>,
  pack: (...args: Args) => Param<T>,
): (...args: Args) => Promise<T | undefined>;
export function opens<T extends GamePanel>(panelClass: PanelClass<T>, pack?: (...args: unknown[]) => Param<T>) {
  return (...args: unknown[]): Promise<T | undefined> => {
    const given = (pack ? [pack(...args)] : args) as Given<T>;
    return FW.GamePanelMgr.addGamePanel(panelClass, ...given);
  };
}
