import type { UIObject } from '../../../../uikit';

const heights = new WeakMap<UIObject, number>();

/** Makes a picture as large as its row says, and moves it down from where it was designed. */
export function adjust(view: UIObject, scale = 1, offset = 0): void {
  const top = heights.get(view) ?? view.y;
  heights.set(view, top);
  view.setScale(scale);
  view.y = top + offset;
}
