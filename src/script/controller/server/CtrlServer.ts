import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { PanelAwaitQueue } from './PanelAwaitQueue';
import { PanelPlayerDeletTips } from './PanelPlayerDeletTips';
import { PanelPlayerServerList } from './PanelPlayerServerList';
import { PanelServerList } from './PanelServerList';
import { only } from '../../../framework/base/only';
import { opens } from '../../../framework/gsm/opens';

/** Opens and closes the panels around servers and roles. */
export class CtrlServer extends CtrlImpl {
  static override readonly __cname: string = 'CtrlServer';

  static get instance(): CtrlServer {
    return only(CtrlServer);
  }

  showPanelServerList = opens(PanelServerList);

  /** For a player whom a full server has put into its queue. */
  showPanelAwaitQueue = opens(PanelAwaitQueue);

  /** The account's roles, for a player who is in the game. */
  showPanelPlayerServerList = opens(PanelPlayerServerList);

  showPanelPlayerDeletTips = opens(PanelPlayerDeletTips);

  closePanelServerList(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelServerList);
  }

  hidePanelPlayerDeletTips(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByClass(PanelPlayerDeletTips);
  }
}
