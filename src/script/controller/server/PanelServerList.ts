/*
 * Shows servers and the player's roles in groups, and reports each choice to whoever opened the
 * list. A loop fetches the servers and then the roles into ModelServer, and when both have come
 * the groups are built anew and drawn. The index of the chosen group is shared by the refresh and
 * by taps on the group list, and it decides which rows the second list shows. A choice leaves the
 * panel open, so closing it is up to the caller.
 */
import { FW } from '../../../framework/FW';
import { SdkEventType } from '../../../framework/sdk/SdkBase';
import { AsyncUtil } from '../../../framework/utils/AsyncUtil';
import type { ShowRows, ViewAt } from '../../../uikit';
import type { CmdUserPlayer } from '../../../netProto/accounts';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import type { ServerInfo } from '../../model/serverList';
import { showPortrait } from '../../view/showPortrait';
import { groupServers } from './serverGroups';
import type { ServerGroup, ServerRow } from './serverGroups';

export interface ServerChoice {
  /** Runs with each choice, and the list stays open. The player has chosen one of his roles, or a server alone. */
  readonly callback: (serverId: number, playerId?: bigint) => unknown;
  readonly callbackCaller: object;
  /** Group on show at first: 0 has the player's roles, 1 what is recommended, then come the areas. */
  readonly serverTypeIndex?: number;
}

/**
 * One row component serves both kinds of entry; a controller switches between its role half and
 * its server half.
 */
type Row = ViewAt<'ui://serverList/组件_服务器行'>;

/** Milliseconds between two looks at the servers, and before the next try after one in vain. */
const REFRESH = 10_000;
/**
 * Much shorter than the refresh, so a failed request doesn't leave the list empty for ten seconds.
 */
const RETRY_PAUSE = 1500;

/** By the numbers that the operator gives. */
const serverStateName = ['拥挤', '流畅', '爆满', '维护'] as const;
/**
 * The index is the server's commend number: 1 is recommended, 3 is new and recommended.
 */
const serverTypeName = ['普通', '推荐', '新的', '新和推荐'] as const;

/** Offers the servers and the roles that the player has there. */
export class PanelServerList extends AppGamePanel {
  static override readonly __cname: string = 'PanelServerList';

  private choice!: ServerChoice;
  private showGroups!: ShowRows<ServerGroup>;
  private showRows!: ShowRows<ServerRow>;
  /**
   * Empty until the first refresh has succeeded.
   */
  private groups: readonly ServerGroup[] = [];
  private serverTypeIndex = 0;
  /**
   * True from the start of a refresh to its end, retries included.
   */
  private _isGetingServer = false;

  getComUrl() {
    return 'ui://serverList/组件_服务器列表' as const;
  }

  init(choice: ServerChoice): void {
    const { com } = this;
    this.choice = choice;
    this.serverTypeIndex = choice.serverTypeIndex ?? 0;
    this.showGroups = com
      .tm('列表_服务器选择列表')
      .initVirtualList(this, this.showGroup, this.clickGroup)
      .keyedBy(({ name }) => name);
    this.showRows = com
      .tm('列表_服务器列表')
      .initVirtualList(this, this.showRow, this.clickItem)
      .keyedBy((row) => ('playerId' in row ? row.playerId : row.id));
    // The loop takes care of the later looks; the first is started by hand right after it.
    this.startLoop(REFRESH);
    this.updateLoop();
  }

  override release(): void {
    Game.AppSdk.submitData(SdkEventType.close_server_list);
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('fuwuqiliebiaoxuanze');
  }

  override playCloseMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('fuwuqiliebiaoguanbi');
  }

  // ---- What there is ----

  override updateLoop(): void {
    void this.updateServerList();
  }

  /** Until everything has come the lists stay as they are. */
  private async updateServerList(): Promise<void> {
    // Retries can outlast the ten seconds of the loop. Without this a second refresh would run
    // beside the first.
    if (this._isGetingServer) return;
    this._isGetingServer = true;
    // The early returns and a thrown error pass through finally as well. If the flag stayed set,
    // no later refresh would start.
    try {
      await this.fetchServers();
      // The player can close the panel during either request, and after that neither a tip nor a
      // redraw may follow.
      if (this.isDestroyed()) return;
      const failure = await Game.ModelMgr.ModelServer.updateCmdUserPlayerInfo();
      if (this.isDestroyed()) return;
      if (failure) Game.showTip(FW.G_W('获取角色信息失败'));
      else this.updateGroups();
    } finally {
      this._isGetingServer = false;
    }
  }

  private async fetchServers(): Promise<void> {
    const { ModelServer } = Game.ModelMgr;
    // The loop ends when the callback gives true. A destroyed panel counts as done, so closing it
    // stops the retries without another request.
    await AsyncUtil.runUntil(
      async () => this.isDestroyed() || !!(await ModelServer.getServerList(true)),
      0,
      RETRY_PAUSE,
      (count) => this.warn(`server list ${count}`),
    );
  }

  private updateGroups(): void {
    const { ModelServer } = Game.ModelMgr;
    const servers = ModelServer.tlMergeServerList.filter(({ id }) => ModelServer.isNewPackageServer(id));
    this.groups = groupServers(servers, ModelServer.tlCmdUserPlayer, FW.SdkConfig.getServerListCount());
    // The chosen group stays as long as it has rows. If it is empty or past the end, the first
    // group with rows is taken: with no roles, 0 becomes 1 when something is recommended. When all
    // are empty findIndex gives -1, which is raised to 0.
    if (!this.groups[this.serverTypeIndex]?.rows.length)
      this.serverTypeIndex = Math.max(
        0,
        this.groups.findIndex(({ rows }) => rows.length),
      );
    // Comes after the index is settled, because showGroup compares with it to mark the chosen
    // button.
    this.showGroups(this.groups);
    this.updateServerListInfo();
  }

  // ---- Groups ----

  private showGroup(index: number, button: ViewAt<'ui://serverList/组件_服务器分组'>, { name }: ServerGroup): void {
    button.tm('title').text = name;
    button.tmc('选择').isOn = index === this.serverTypeIndex;
  }

  private clickGroup(_button: unknown, index: number): void {
    // Without this a tap on the chosen group would play the sound and throw the rows back to the
    // top.
    if (index === this.serverTypeIndex) return;
    Game.CtrlMgr.CtrlMusic.playSound('jiemiandakai');
    this.serverTypeIndex = index;
    // Redraws the buttons with the new index, which moves the mark from the old group to this one.
    this.com.tm('列表_服务器选择列表').refreshVirtualList();
    this.updateServerListInfo();
    // The position belongs to the former group's rows and would start the new ones somewhere in
    // the middle.
    this.com.tm('列表_服务器列表').scrollPane!.scrollTop();
  }

  // ---- Servers and roles ----

  private updateServerListInfo(): void {
    // The index must point at a group that exists. updateGroups sees to that before the first
    // call, and clickGroup passes the index of a group on show.
    this.showRows(this.groups[this.serverTypeIndex]!.rows);
  }

  private showRow(_index: number, row: Row, entry: ServerRow): void {
    // The field playerId tells a role from a server, here and in clickItem.
    if ('playerId' in entry) this.showRole(row, entry);
    else this.showServer(row, entry);
  }

  private showRole(row: Row, { serverId, name, level, img }: CmdUserPlayer): void {
    row.tmc('服务器切换').selectedPage = '我的服务器';
    const role = row.tm('我的服务器');
    // A role can outlive the entry of its server in the list, and then the server's name stays
    // blank.
    const server = Game.ModelMgr.ModelServer.getServerInfoById(serverId);
    role.tm('文本_名字').fill({ name });
    role.tm('文本_服务器').fill({ serverId: server?.name ?? '' });
    role.tm('文本_等级').fill({ level });
    void showPortrait(role.tm('icon'), img);
  }

  private showServer(row: Row, { name, state, commend }: ServerInfo): void {
    row.tmc('服务器切换').selectedPage = '其他服务器';
    const server = row.tm('其他服务器');
    server.tm('文本_服务器名字').text = name;
    // A number without a name falls back to the normal state: 3 shows maintenance, 7 the same as
    // 1. The type below does likewise.
    server.tmc('状态').selectedPage = serverStateName[state] ?? '流畅';
    server.tmc('类型').selectedPage = serverTypeName[commend] ?? '普通';
  }

  private clickItem(_row: unknown, _index: number, entry: ServerRow): void {
    const { ModelServer } = Game.ModelMgr;
    // For a server the pair has just one element, so playerId is undefined and the callback learns
    // that no role was chosen.
    const [serverId, playerId] = 'playerId' in entry ? [entry.serverId, entry.playerId] : [entry.id];
    // Must come before the check for entry: a role on a server that the list doesn't know ends
    // here with a tip, and the callback doesn't run.
    if (!ModelServer.getServerInfoById(serverId)) {
      this.error(`有角色,但服务器列表没有这个服务器: ${serverId}`);
      Game.showTip(FW.G_W('服务器信息异常'));
      return;
    }
    // A merged server is as open as the one it was merged into, so that one is checked. The
    // callback still gets the id of the entry itself.
    if (!ModelServer.checkServerCanEnter(ModelServer.getPidOrServerId(serverId))) return;
    const { callback, callbackCaller } = this.choice;
    callback.call(callbackCaller, serverId, playerId);
  }
}
