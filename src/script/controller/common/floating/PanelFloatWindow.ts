import { PanelWorldFloatWindow } from './PanelWorldFloatWindow';
import { placeOver } from './placing';

/** The same in windows, where it may cover what it points at. */
export abstract class PanelFloatWindow extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'PanelFloatWindow';

  override updateFloatWindow(): void {
    this.place(placeOver(this.target, this.area, this.screen, this.pointer.height));
  }
}
