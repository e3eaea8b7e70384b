import { only } from '../../../framework/base/only';
import { EventType } from '../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { Task } from '../../../framework/task/Task';
import type { CmdShareFriendHelp } from '../../../netProto/messages';
import { Game } from '../../Game';
import { CtrlImpl } from '../CtrlImpl';
import { PanelAddFriendList } from './PanelAddFriendList';
import { PanelFriend } from './PanelFriend';
import { PanelFriendAddFriend } from './PanelFriendAddFriend';
import { PanelFriendAskList } from './PanelFriendAskList';
import { PanelFriendHelp } from './PanelFriendHelp';

/** `status` of the help while friends are asked for it. */
const ASKED = 1;

/** The player's friends. */
export class CtrlFriend extends CtrlImpl {
  static override readonly __cname: string = 'CtrlFriend';

  static get instance(): CtrlFriend {
    return only(CtrlFriend);
  }

  showPanel = opens(PanelFriend);
  /** Those who ask for the player's friendship. */
  showPanelAsk = opens(PanelFriendAskList);
  /** The player asks for somebody's. */
  showPanelAddFriend = opens(PanelFriendAddFriend, (playerId: bigint) => ({ playerId }));
  showPanelAddFriendList = opens(PanelAddFriendList);

  /** As soon as the screen is free. */
  showPanelFriendHelp(): void {
    FW.GamePanelMgr.addGamePanelAwaitList(PanelFriendHelp);
  }

  // ---- The day's help begins ----

  onEnterInApp(): void {
    if (Game.AppSdk.isOpenInvite) this.helps.addListener(EventType.onUpdate, this, this.updateByCmdShareFriendHelp);
  }

  onExitInApp(): void {
    this.helps.removeListener(EventType.onUpdate, this, this.updateByCmdShareFriendHelp);
  }

  private updateByCmdShareFriendHelp(
    _row: unknown,
    values: Partial<CmdShareFriendHelp>,
    former: Partial<CmdShareFriendHelp>,
  ): void {
    if (values.status === ASKED && former.status === 0) void this.showPanelFriendHelp_();
  }

  private async showPanelFriendHelp_(): Promise<void> {
    await Task.instance.waitUntil(() => !FW.GamePanelMgr.getRunningGamePanel(), this);
    if (GameCacheMgr.instance.get('CmdShareFriendHelp')?.status === ASKED) this.showPanelFriendHelp();
  }

  private get helps() {
    return GameCacheMgr.instance.getCache('CmdShareFriendHelp').eventProxy;
  }
}
