import { opens } from '../../framework/gsm/opens';
import { PanelTreasureFeverGetReward } from '../treasureFever/PanelTreasureFeverGetReward';
import { PanelTreasureFeverHelp } from '../treasureFever/PanelTreasureFeverHelp';
import { PanelTreasureFeverRecord } from '../treasureFever/PanelTreasureFeverRecord';
import { PanelTreasureFeverRewardShow } from '../treasureFever/PanelTreasureFeverRewardShow';

export const openers = {
  /** Big wins in an activity. */
  showPanelTreasureFeverRecord: opens(PanelTreasureFeverRecord),
  showPanelTreasureFeverReward: opens(PanelTreasureFeverRewardShow),
  showPanelTreasureFeverHelp: opens(PanelTreasureFeverHelp),
  showPanelTreasureFeverGetReward: opens(PanelTreasureFeverGetReward),
};

type Treasures = typeof openers;

declare module '../CtrlActivity' {
  interface CtrlActivity extends Treasures {}
}
