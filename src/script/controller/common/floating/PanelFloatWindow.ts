import { PanelWorldFloatWindow } from './PanelWorldFloatWindow';
import { placeOver } from './placing';
import type { Screen } from './placing';

/** The same in windows, where it may cover what it points at. */
export abstract class PanelFloatWindow extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'PanelFloatWindow';

  /** Pixels below the notch that it leaves free. */
  protected readonly top: number = 0;

  protected override get screen(): Screen {
    const screen = super.screen;
    return { ...screen, top: screen.top + this.top };
  }

  override updateFloatWindow(): void {
    this.place(placeOver(this.target, this.area, this.screen, this.pointer.height));
  }
}
