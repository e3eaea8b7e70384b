import { opens } from '../../framework/gsm/opens';
import { PanelStarPrayGailv } from './PanelStarPrayGailv';
import { PanelStarPrayReward } from './PanelStarPrayReward';
import { PanelStarPrayShop } from './PanelStarPrayShop';
import { PanelStarPrayShow } from './PanelStarPrayShow';

export const openers = {
  showPanelStarPrayShop: opens(PanelStarPrayShop),
  showPanelStarPrayShow: opens(PanelStarPrayShow),
  showPanelStarPrayReward: opens(PanelStarPrayReward),
  showPanelStarPrayGailv: opens(PanelStarPrayGailv),
};

type Prayers = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Prayers {}
}
