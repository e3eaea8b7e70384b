import { opens } from '../../../../framework/gsm/opens';
import { PanelActivityTypeSupriseGifBuy } from '../PanelActivityTypeSupriseGifBuy';

export const openers = {
  /** What is in a pack, and how often it can still be bought. */
  showPanelSupriseGifBuy: opens(PanelActivityTypeSupriseGifBuy),
};

type Surprises = typeof openers;

declare module '../CtrlActivityCommon' {
  interface CtrlActivityCommon extends Surprises {}
}
