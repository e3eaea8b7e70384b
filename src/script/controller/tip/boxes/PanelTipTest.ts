import { PanelTip } from './PanelTip';

/** Tells testers what happens instead of a payment. */
export class PanelTipTest extends PanelTip {
  static override readonly __cname: string = 'PanelTipTest';
  override isIgnoreCloseToBecomeTopOther = false;
}
