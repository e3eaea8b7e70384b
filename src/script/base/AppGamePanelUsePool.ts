import { GamePanelUsePool } from '../../framework/gsm/GamePanelUsePool';
import { withPanelLife } from './panelLife';

/** Base of nearly all panels: their views come from the pool and go back there. */
export abstract class AppGamePanelUsePool extends withPanelLife(GamePanelUsePool) {
  static override readonly __cname: string = 'AppGamePanelUsePool';
}
