/*
 * Collects the functions that open four panels of this activity and adds their types to
 * `CtrlActivity`.
 */
import { opens } from '../../framework/gsm/opens';
import { PanelTreasureFeverGetReward } from './PanelTreasureFeverGetReward';
import { PanelTreasureFeverHelp } from './PanelTreasureFeverHelp';
import { PanelTreasureFeverRecord } from './PanelTreasureFeverRecord';
import { PanelTreasureFeverRewardShow } from './PanelTreasureFeverRewardShow';

export const openers = {
  /** Big wins in an activity. */
  showPanelTreasureFeverRecord: opens(PanelTreasureFeverRecord),
  showPanelTreasureFeverReward: opens(PanelTreasureFeverRewardShow),
  showPanelTreasureFeverHelp: opens(PanelTreasureFeverHelp),
  showPanelTreasureFeverGetReward: opens(PanelTreasureFeverGetReward),
};

type Treasures = typeof openers;

/**
 * Merges into the interface by declaration, for the compiler only. An entry added to `openers`
 * gets its type here without another edit.
 */
declare module '../CtrlActivity' {
  interface CtrlActivity extends Treasures {}
}
