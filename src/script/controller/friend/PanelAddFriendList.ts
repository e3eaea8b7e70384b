import { FW } from '../../../framework/FW';
import type { CmdFriendRecommendInfo } from '../../../netProto/messages';
import type { ShowRows, ViewAt } from '../../../uikit';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { showFace } from './showFace';

type Row = ViewAt<'ui://friend/组件_好友_推荐'>;

/** `operType`: the first players that the server proposes, or others. */
const [FIRST, OTHERS] = [1, 2];

/** Players who might become friends. The player may write a word to each. */
export class PanelAddFriendList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelAddFriendList';

  private players: readonly CmdFriendRecommendInfo[] = [];
  private applied = new Set<bigint>();
  /** What he writes to them. */
  private readonly words = new WeakMap<CmdFriendRecommendInfo, string>();
  private showRows!: ShowRows<CmdFriendRecommendInfo>;

  getPoolUrl() {
    return 'ui://friend/组件_好友_好友添加' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('文本_搜索').text = '';
    com.tm('按钮_换一批').setClick(this, this.request, [OTHERS]);
    com.tm('按钮_一键添加').setClick(this, this.onAddAll);
    com.tm('按钮_搜索').setClick(this, this.onSearch);
    this.showRows = com
      .tm('list')
      .initVirtualList(this, this.renderListItem)
      .keyedBy(({ basePlayer }) => basePlayer.id);
    this.updateView([]);
    void this.request(FIRST);
  }

  private async request(operType: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdFriendRecommendReqMsg', { operType }, this);
    if (answer) this.updateView(answer.tlCmdFriendRecommendInfo);
  }

  private updateView(players: readonly CmdFriendRecommendInfo[]): void {
    this.players = players;
    this.com.tmc('搜索').selectedPage = '非空';
    this.showRows(players);
  }

  private renderListItem(_index: number, row: Row, player: CmdFriendRecommendInfo): void {
    const { basePlayer, isApply, isOnline } = player;
    const input = row.tm('文本_输入');
    showFace(row.tm('组件_通用_玩家头像'), basePlayer, true);
    row.tm('文本_名字').text = basePlayer.name;
    row.tm('文本_等级').text = `Lv. ${basePlayer.level}`;
    row.tmc('在线').isOn = isOnline;
    row.tmc('已添加').isOn = isApply || this.applied.has(basePlayer.id);
    input.text = this.wordsTo(player);
    input.setOn('input', this, () => this.words.set(player, input.text));
    row.tm('按钮_添加').setClick(this, this.onAddPlayer, [player]);
  }

  private readonly wordsTo = (player: CmdFriendRecommendInfo): string => this.words.get(player) ?? '';

  private async onAddPlayer(player: CmdFriendRecommendInfo): Promise<void> {
    const { id } = player.basePlayer;
    const request = { playerId: id, authentication: this.wordsTo(player) };
    if (!(await Game.AppNetwork.send('CmdFriendApplyReqMsg', request, this))) return;
    Game.showTip(FW.G_W('申请成功'));
    this.applied.add(id);
    this.com.tm('list').refreshVirtualList();
  }

  private async onAddAll(): Promise<void> {
    const { players } = this;
    if (!players.length) return Game.showTip(FW.G_W('没有可以添加的玩家'));
    const addToPlayerId = players.map(({ basePlayer }) => basePlayer.id);
    const request = { addToPlayerId, authentication: players.map(this.wordsTo) };
    if (!(await Game.AppNetwork.send('CmdFriendAddReqMsg', request, this))) return;
    this.applied = new Set(addToPlayerId);
    this.com.tm('list').refreshVirtualList();
  }

  private async onSearch(): Promise<void> {
    const searchCondition = this.com.tm('文本_搜索').text;
    if (!searchCondition) return Game.showTip(FW.G_W('请输入要搜索的玩家名称或ID'));
    const answer = await Game.AppNetwork.send('CmdFriendSearchReqMsg', { searchCondition }, this);
    if (!answer) return;
    const { tlCmdFriendRecommendInfo: found } = answer;
    if (found) this.updateView([found]);
    else this.com.tmc('搜索').selectedPage = '空';
  }
}
