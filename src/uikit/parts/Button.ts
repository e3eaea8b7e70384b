import { Label } from './Label';

/** A label that can be pressed and selected. */
// oxlint-disable-next-line typescript/no-explicit-any
export class Button<V = any> extends Label<V> {
  selected = false;

  /** What a tap does, without a pointer: press effect, selection, click. */
  fireClick(): void {
    throw new Error('not built yet');
  }
}
