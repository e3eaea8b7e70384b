import { FW } from '../../../framework/FW';
import { CtrlImpl } from '../CtrlImpl';
import { PanelAwaitQueue } from './PanelAwaitQueue';
import type { Waiting } from './PanelAwaitQueue';
import { PanelPlayerDeletTips } from './PanelPlayerDeletTips';
import type { Deletion } from './PanelPlayerDeletTips';
import { PanelPlayerServerList } from './PanelPlayerServerList';
import { PanelServerList } from './PanelServerList';
import type { ServerChoice } from './PanelServerList';
import { only } from '../../../framework/base/only';

/** Opens and closes the panels around servers and roles. */
export class CtrlServer extends CtrlImpl {
  static override readonly __cname: string = 'CtrlServer';

  static get instance(): CtrlServer {
    return only(CtrlServer);
  }

  async showPanelServerList(param: ServerChoice): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelServerList, param);
  }

  closePanelServerList(): void {
    void FW.GamePanelMgr.removeGamePanelByClass(PanelServerList);
  }

  /** For a player whom a full server has put into its queue. */
  async showPanelAwaitQueue(param: Waiting): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelAwaitQueue, param);
  }

  /** The account's roles, for a player who is in the game. */
  async showPanelPlayerServerList(): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelPlayerServerList);
  }

  async showPanelPlayerDeletTips(param: Deletion): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelPlayerDeletTips, param);
  }

  hidePanelPlayerDeletTips(): Promise<void> {
    return FW.GamePanelMgr.removeGamePanelByClass(PanelPlayerDeletTips);
  }
}
