import { PanelWorldFloatWindow } from './PanelWorldFloatWindow';
import { placeOver } from './placing';

/** The same in windows, where it may cover what it points at. */
export abstract class PanelFloatWindow extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'PanelFloatWindow';

  /** Pixels at the upper edge of the screen that it leaves free. */
  protected readonly top: number = 0;

  override updateFloatWindow(): void {
    this.place(placeOver(this.target, this.area, this.com, this.pointer.height, this.top));
  }
}
