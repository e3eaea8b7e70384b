import { opens } from '../../framework/gsm/opens';
import { PanelPrimitivePersonReward } from './PanelPrimitivePersonReward';
import { PanelPrimitiveRank } from './PanelPrimitiveRank';

export const openers = {
  showPanelPrimitiveRank: opens(PanelPrimitiveRank),
  showPanelPrimitivePersonReward: opens(PanelPrimitivePersonReward),
};

type Hunts = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Hunts {}
}
