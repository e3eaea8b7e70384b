import { only } from '../../framework/base/only';
import { opens } from '../../framework/gsm/opens';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { PanelPermit } from './PanelPermit';
import { PanelTaskToken } from './PanelTaskToken';
import { PanelTaskTokenBuy } from './PanelTaskTokenBuy';
import { PanelTaskTokenLevelBuy } from './PanelTaskTokenLevelBuy';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlPermit: CtrlPermit;
  }
}

/** Opens the season pass. */
export class CtrlPermit extends CtrlImpl {
  static override readonly __cname: string = 'CtrlPermit';

  static get instance(): CtrlPermit {
    return only(CtrlPermit);
  }

  showPanelPermit = opens(PanelTaskToken);

  showPanelTaskTokenBuy = opens(PanelTaskTokenBuy);

  showPanelTaskTokenLevelBuy = opens(PanelTaskTokenLevelBuy);

  /** The challenge permit, an older pass that has no button of its own. */
  showPanelChallengePermit = opens(PanelPermit);
}
