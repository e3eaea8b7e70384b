import { clock, tween } from '../../../../engine';
import type { GamePanel } from '../../../../framework/gsm/GamePanel';
import type { Component, UIObject } from '../../../../uikit';

interface Flight {
  /** Milliseconds before it sets off, and on its way. */
  readonly rest: number;
  readonly ms: number;
  /** Its size meanwhile. */
  readonly scale?: number;
}

/** Milliseconds after which a panel closes in any case. */
const MOST = 1100;

/** Lets something fly from the middle of the screen to a button, and then closes its panel; at once where there is no such button. */
export function flyTo(panel: GamePanel, what: Component, button: UIObject | undefined, { ms, rest, scale = 1 }: Flight): void {
  const close = (): void => {
    if (!panel.destroying) void panel.closePanel();
  };
  if (!button?.reallyShown) return close();
  clock.once(rest, panel, () => {
    const middle = button.localToGlobal(button.width / 2, button.height / 2);
    const goal = what.parent!.globalToLocal(middle.x, middle.y);
    what.setScale(scale);
    tween(what, { x: goal.x, y: goal.y }, ms, { ease: 'quadOut', done: close });
  });
  clock.once(rest + MOST, panel, close);
}
