import { stage } from '../../src/engine';
import type { Root, UIObject } from '../../src/uikit';

/** As the game does it: whole screens fill the stage, all else stands in its middle. */
export function putOnScreen(view: UIObject, root: Root): void {
  if (view.width === stage.designWidth && view.height === stage.designHeight) view.toFull();
  view.toCenterParent(root);
}
