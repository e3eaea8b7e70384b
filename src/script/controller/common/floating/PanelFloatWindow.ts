import { PanelWorldFloatWindow } from './PanelWorldFloatWindow';
import { placeOver } from './placing';

/** The same in windows, where it may cover what it points at. */
export abstract class PanelFloatWindow extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'PanelFloatWindow';

  override updateFloatWindow(): void {
    const { height, width } = this.pointer;
    const { body, pointer } = placeOver(this.target, this.area, this.com, height);
    // Its tip is there, at the lower end unless it is turned
    const corner = { x: pointer.x - width / 2, y: pointer.rotation ? pointer.y : pointer.y - height };
    this.place({ body, pointer: { ...pointer, ...corner } });
  }
}
