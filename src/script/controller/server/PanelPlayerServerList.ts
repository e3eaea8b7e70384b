/*
 * Lists the account's roles and lets the player switch to one, delete one or start a new one
 * elsewhere. Opening loads the servers and then the roles, and both land in ModelServer, from
 * which the rows are built. A tap on a row goes through a check of the server and of the current
 * role before the account server is told and the game restarts. A deletion passes through two
 * confirmations in other panels and comes back as a callback on this one.
 */
import { FW } from '../../../framework/FW';
import { SdkEventType } from '../../../framework/sdk/SdkBase';
import { TimeUtil } from '../../../framework/utils/TimeUtil';
import type { CmdUserPlayer } from '../../../netProto/accounts';
import type { ShowRows, ViewAt } from '../../../uikit';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { veiled } from '../loading/veiled';
import { RefGame } from '../../ref/RefGame';

type Row = ViewAt<'ui://serverList/组件_角色管理_角色'>;

/** Of the server list that opens for a new role. */
const RECOMMENDED = 1;
const WECHAT_CHANNEL = 'tarnmoor';

/**
 * Either sign is enough: the app type begins with wx, or the role's big channel is the one above.
 * A role without a channel is judged by its app type alone.
 */
const isOfWeChat = ({ appType, cmdUserChannel }: CmdUserPlayer): boolean =>
  appType.startsWith('wx') || cmdUserChannel?.bigChannel === WECHAT_CHANNEL;

/** The account's roles on all servers, for a player who is in the game with one of them. */
export class PanelPlayerServerList extends AppGamePanel {
  static override readonly __cname: string = 'PanelPlayerServerList';
  /**
   * Shared by init and release, so that the loading screen can be taken away by the same key.
   */
  static readonly loadingKey_init = 'PanelPlayerServerList_init';

  /**
   * Read once at construction. It stays undefined when there is no current player, and then no
   * role counts as current.
   */
  private readonly playerId = Game.ModelMgr.ModelPlayer.getCmdPlayer()?.id;
  /** Who confirms a deletion often taps twice: the second tap must not choose the role below. */
  private isClickBtn = false;
  /**
   * Set in init. Each call replaces the rows on show, and undefined stands for the row that makes
   * a new role.
   */
  private showRoles!: ShowRows<CmdUserPlayer | undefined>;

  getComUrl() {
    return 'ui://serverList/组件_角色管理' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('按钮_解除删除').setClick(null, Game.addClickTestTime);
    this.showRoles = com
      .tm('列表_服务器列表')
      .initVirtualList(this, this.itemRenderer)
      .keyedBy((role) => role?.playerId);
    void veiled(PanelPlayerServerList.loadingKey_init, () => this.initUpdateView());
  }

  /**
   * The panel may close while the first load is still running, so its loading screen is removed
   * here too.
   */
  override release(): void {
    Game.AppSdk.submitData(SdkEventType.close_server_list);
    Game.CtrlMgr.CtrlLoading.removeLoadingByKey(PanelPlayerServerList.loadingKey_init, false);
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('fuwuqiliebiaoxuanze');
  }

  override playCloseMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('fuwuqiliebiaoguanbi');
  }

  // ---- The roles ----

  private async initUpdateView(): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    const servers = await ModelServer.getServerList(true);
    // Without servers the roles aren't asked for and the list stays empty. The panel can close
    // during either wait, so it is checked after both.
    if (!servers || this.isDestroyed()) return;
    const failure = await ModelServer.updateCmdUserPlayerInfo();
    if (!failure && !this.isDestroyed()) this.updateView();
  }

  /** A row for each role, and one without that makes a new one. */
  private updateView(): void {
    const { ModelServer } = Game.ModelMgr;
    // A copy, because the extra row is pushed onto it and must not end up in the model.
    const rows: (CmdUserPlayer | undefined)[] = [...ModelServer.tlCmdUserPlayer];
    if (ModelServer.checkIsCanCreatePlayer()) rows.push(undefined);
    else if (Game.isClickTestOK) {
      // Over the limit the row for a new role is left out, except in click-test mode, which says
      // so and offers it all the same.
      const text = '你的角色数已超过创建限制';
      this.error(text);
      Game.showTip(text);
      rows.push(undefined);
    }
    this.showRoles(rows);
  }

  private itemRenderer(_index: number, row: Row, role: CmdUserPlayer | undefined): void {
    row.tmc('类型').selectedPage = role ? '角色' : '添加';
    // Set before the early return, because the row without a role needs the click as well.
    row.tm('按钮_点击').setClick(this, this.clickItem, [role]);
    if (!role) return;
    const { serverId, name, level, img, frameRefId } = role;
    const server = Game.ModelMgr.ModelServer.getServerInfoById(serverId);
    row.tmc('当前服').isOn = this.isCurrent(role);
    row.tmc('微信').isOn = isOfWeChat(role);
    row.tmc('可以删除').isOn = this.canDelete(role);
    row.tm('文本_名字').fill({ name });
    // The role's server may be absent from the server list, and then the name stays blank.
    row.tm('文本_服务器').fill({ serverId: server?.name ?? '' });
    row.tm('文本_等级').fill({ level });
    row.tm('组件_头像').updateHead(RefGame.headUrlParse(img), 2, !!frameRefId, frameRefId);
    row.tm('按钮_删除').setClick(this, this.showDeletTips, [role]);
  }

  private isCurrent({ playerId }: CmdUserPlayer): boolean {
    return playerId === this.playerId;
  }

  /** Roles of another channel are left to that. One that was just made is known only once the roles have come. */
  private canDelete(role: CmdUserPlayer): boolean {
    const { cmdUserChannel } = role;
    // With no current player 0n is looked up instead. While the current role isn't found its
    // channel is undefined, and then a role that names a small channel doesn't match.
    const current = Game.ModelMgr.ModelServer.getCmdUserPlayerByServerIdPlayerId(this.playerId ?? 0n);
    // A role without a channel passes. Otherwise the small channels must be equal: a role from
    // mobile can't be deleted from a role of another small channel.
    const isOfChannel = !cmdUserChannel || cmdUserChannel.smallChannel === current?.cmdUserChannel?.smallChannel;
    return isOfChannel && !this.isCurrent(role);
  }

  // ---- Deleting one ----

  private showDeletTips(role: CmdUserPlayer): void {
    // Click-test mode skips the limit of one deletion a day.
    if (!Game.isClickTestOK && hasDeletedToday()) {
      Game.showTip(FW.G_W('今天删除角色已经达到上限，请明天再删除'));
      return;
    }
    void Game.CtrlMgr.CtrlServer.showPanelPlayerDeletTips({ cmdUserPlayer: role, callback: this.deleteServer, caller: this });
  }

  private async deleteServer({ serverId, playerId }: CmdUserPlayer): Promise<void> {
    const { AppSdk, ModelMgr } = Game;
    const { ModelServer } = ModelMgr;
    // The first question is still open beneath the tip box that has just been answered.
    void Game.CtrlMgr.CtrlServer.hidePanelPlayerDeletTips();
    // Set before the request, because the second tap may come while it is under way. The flag
    // stays until clickItem meets it and drops that one tap.
    this.isClickBtn = true;
    // A merged server is addressed by the id it was merged into, while the model goes on using the
    // role's own server id.
    const answer = await Game.AppNetwork.send('CmdPlayerDeleteReqMsg', {
      serverId: ModelServer.getPidOrServerId(serverId),
      playerId,
      sdkUserType: AppSdk.getSdkUserType(),
      sdkLinkKey: AppSdk.getSdkLinkey(),
    });
    if (!answer) return;
    Game.showTip(answer.result ? FW.G_W('角色删除成功') : FW.G_W('角色删除失败'));
    if (!answer.result) return;
    // Taken out of the model at once, so updateView below shows the list without the role and
    // needn't wait for the fresh one.
    ModelServer.deleteServerPlayer(serverId, playerId);
    void ModelServer.updateCmdUserPlayerInfo();
    Game.ModelMgr.ModelPlayer.setLevelCloudStorage(false);
    // The model is brought up to date even if the panel was closed during the request; just the
    // view is skipped.
    if (!this.isDestroyed()) this.updateView();
  }

  // ---- Going over to another one ----

  private clickItem(role: CmdUserPlayer | undefined): void {
    if (this.isClickBtn) {
      this.isClickBtn = false;
      return;
    }
    if (role) this.selectServerAndEnter(role);
    else this.addRole();
  }

  private addRole(): void {
    // One server or none leaves nothing to choose from.
    if (Game.ModelMgr.ModelServer.tlMergeServerList.length <= 1) {
      Game.showTip(FW.G_W('当前没有其它服务器可供选择'));
      return;
    }
    const choice = { callback: this.selectServer, callbackCaller: this, serverTypeIndex: RECOMMENDED };
    void Game.CtrlMgr.CtrlServer.showPanelServerList(choice);
  }

  /**
   * The server is checked first, so on a closed one even the current role gets the message about
   * the server.
   */
  private selectServerAndEnter(role: CmdUserPlayer): void {
    const { ModelServer } = Game.ModelMgr;
    if (!ModelServer.checkServerCanEnter(ModelServer.getPidOrServerId(role.serverId))) return;
    if (this.isCurrent(role)) Game.showTip(FW.G_W('这是你当前的账号'));
    else this.switchTo(role.serverId, role.playerId);
  }

  private selectServer(serverId: number, playerId?: bigint): void {
    // A role is compared by its id, a bare server by the chosen server. For a player with role 1
    // on server 1, role 2 on server 1 is a switch, but server 1 alone is where he is already.
    const isThere = playerId === undefined ? serverId === Game.ModelMgr.ModelServer.selectServerId : playerId === this.playerId;
    if (isThere) Game.showTip(FW.G_W('这是你当前所在的服务器'));
    else this.switchTo(serverId, playerId);
  }

  private switchTo(serverId: number, playerId: bigint | undefined): void {
    // Some servers need another package of the app. Those lead to a tip, and the running game is
    // left alone.
    if (Game.ModelMgr.ModelServer.isNeedSwitchPackage(serverId)) Game.CtrlMgr.CtrlTip.showSwitchPackageTips(serverId);
    else void this.exitGameAndEnterNewServer(serverId, playerId);
  }

  private async exitGameAndEnterNewServer(serverId: number, playerId: bigint | undefined): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    const userId = ModelServer.cmdUser?.id;
    if (userId === undefined) return;
    // The account server has to accept the choice before anything changes here, so a refusal
    // leaves the player in his game with the old ids.
    if (!(await Game.AppNetwork.sendHttp('CmdUserSelectServerReqMsg', { userId, lastSelectServerId: serverId }))) return;
    Game.CtrlMgr.CtrlServer.closePanelServerList();
    ModelServer.selectServerId = serverId;
    // Undefined for a new role. It must overwrite the old id, or the entry would pair the new
    // server with the former role.
    ModelServer.selectPlayerId = playerId;
    await Game.GameUtil.exitGameAndEnterNewRole();
  }
}

/** By the server's clock. */
function hasDeletedToday(): boolean {
  // Seconds, while now is in milliseconds; the flag true marks that for getNextDay12. Two times on
  // the same day lead to the same next day. A last time of 0, or a clock not yet known, counts as
  // no deletion today.
  const last = Game.ModelMgr.ModelServer.cmdUser?.lastDeleteTime ?? 0;
  const now = Game.ModelMgr.ModelTime.millisecondServerTime;
  return last > 0 && now !== undefined && TimeUtil.getNextDay12(last, true) === TimeUtil.getNextDay12(now);
}
