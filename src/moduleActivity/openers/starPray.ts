import { opens } from '../../framework/gsm/opens';
import { PanelStarPrayGailv } from '../starPray/PanelStarPrayGailv';
import { PanelStarPrayReward } from '../starPray/PanelStarPrayReward';
import { PanelStarPrayShop } from '../starPray/PanelStarPrayShop';
import { PanelStarPrayShow } from '../starPray/PanelStarPrayShow';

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
