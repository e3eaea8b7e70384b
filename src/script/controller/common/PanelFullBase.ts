import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { withFullFrame } from './fullFrame';

/** Base of panels that fill the screen. */
export abstract class PanelFullBase extends withFullFrame(AppGamePanelUsePool) {
  static override readonly __cname: string = 'PanelFullBase';
}
