import { opens } from '../../framework/gsm/opens';
import { PanelVip } from './PanelVip';
import { PanelVipGift } from './PanelVipGift';

export const openers = {
  /** What each VIP level brings. */
  showPanelVip: opens(PanelVip),
  /** The packs of all levels, with one of them in view. */
  showPanelVipGift: opens(PanelVipGift, (showRefId?: number) => ({ showRefId })),
};

type Vip = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Vip {}
}
