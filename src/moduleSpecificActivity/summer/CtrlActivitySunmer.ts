import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { opensHub } from '../../script/controller/ActivityCommon/showHub';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelAcitivitySunmer } from './PanelAcitivitySunmer';
import { PanelSunmerMelonList } from './PanelSunmerMelonList';
import { PanelSunmerSeedTips } from './PanelSunmerSeedTips';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivitySunmer: CtrlActivitySunmer;
  }
}

export class CtrlActivitySunmer extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivitySunmer';

  static get instance(): CtrlActivitySunmer {
    return only(CtrlActivitySunmer);
  }

  readonly showActivityPanel = opensHub(PanelAcitivitySunmer);
  readonly showPanelSunmerMelonList = opens(PanelSunmerMelonList);
  readonly showPanelSunmerSeedTips = opens(PanelSunmerSeedTips);
}
