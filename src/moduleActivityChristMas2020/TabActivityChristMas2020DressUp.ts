import { tween } from '../engine';
import { FW } from '../framework/FW';
import { CmdTaskStatusEnum } from '../netProto/CmdInterface';
import { showChestStep } from '../script/controller/ActivityCommon/chestSteps';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { Game } from '../script/Game';
import type { ActivitySetting } from '../script/model/activity/RefActivityData';
import type { GoodsList } from '../script/ref/rows/goods';
import type { ViewAt } from '../uikit';
import { TabStaged } from './TabStaged';
import { Tree } from './Tree';

const { TaskStatus_complete: WAITS, TaskStatus_reward: TAKEN, TaskStatus_uncomplete: LOCKED } = CmdTaskStatusEnum;

/** Below the tree: it opens with so many points. */
interface Chest {
  readonly id: number;
  readonly progress: number;
  readonly reward: GoodsList;
}

/** Milliseconds until what the player has reaches the tree. */
const FLIGHT = 400;

/** Players hang up what they have found, and the fuller the tree is, the better are the gifts below it. */
export class TabActivityChristMas2020DressUp extends TabStaged {
  static override readonly __cname: string = 'TabActivityChristMas2020DressUp';

  override _explainKey = 'zhuangbanshengdanshu';

  private tree!: Tree;
  private chests: readonly Chest[] = [];
  private decorations: readonly number[] = [];
  private points = 0;

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_装扮' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.tree = new Tree(this.com.tm('组件_圣诞树'));
    this.tree.show(0);
    this.com.tm('按钮_一键装扮').setClick(this, this.dressUp);
  }

  protected async load(): Promise<void> {
    const { activityId } = this;
    const [tables, tree] = await Promise.all([
      Game.ModelMgr.ModelActivity.getActivityTables(activityId, ['chrismas2020Tree', 'chrismas2020Config']),
      Game.AppNetwork.sendQuiet('CmdActivityChrismas2020TreeInfoReqMsg', { activityId }, this),
    ]);
    if (!tables || !tree || this.isDestroyed() || this.isPlaying) return;
    this.chests = tables.getData<Chest>('chrismas2020Tree') ?? [];
    const worth = tables.getData<ActivitySetting<object>>('chrismas2020Config', 'key')?.get('treeItem')?.value;
    this.decorations = Object.keys(worth ?? {}).map(Number);
    this.tree.show(this.shareOf(tree.progress));
    this.showChests(tree.progress, tree.tlOpenBoxId);
    this.showDecorations();
  }

  private shareOf(points: number): number {
    return points / (this.chests.at(-1)?.progress ?? Infinity);
  }

  // ---- What the player hangs up ----

  private get owned(): readonly number[] {
    return this.decorations.filter((refId) => Game.ModelMgr.ModelItem.getItemCountById(refId) > 0);
  }

  private showDecorations(): void {
    const isReady = this.owned.length > 0;
    this.com.tmc('红点').isOn = isReady;
    this.com.tm('按钮_一键装扮').tmc('变灰').isOn = !isReady;
    this.com.tm('list_物品').initVirtualList(this, this.renderDecoration)(this.decorations);
  }

  private renderDecoration(_index: number, cell: ViewAt<'ui://activityChristMas2020/组件_装饰'>, refId: number): void {
    cell.tm('组件_通用_物品').updateByRefId(refId, Game.ModelMgr.ModelItem.getItemCountById(refId));
  }

  private async dressUp(): Promise<void> {
    if (!this.chests.length && !(await this.untilLoaded())) return;
    const { owned } = this;
    if (!owned.length) Game.showTip(FW.G_W('没有更多装饰道具了'));
    else if (this.isPlaying) Game.showTip(FW.G_W('正在装扮中，请稍后'));
    else await this.stage((isSeen) => this.hangUp(owned, isSeen));
  }

  private async hangUp(owned: readonly number[], isSeen: () => boolean): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityChrismas2020TreeDressUpReqMsg', { activityId }, this);
    if (!answer || !isSeen()) return;
    for (const refId of owned) this.fly(refId);
    await FW.Task.delay(FLIGHT);
    if (!isSeen()) return;
    Game.CtrlMgr.CtrlMusic.playSound('dianliang');
    const isNews = this.shareOf(this.points) < 1 && this.shareOf(answer.progress) >= 1;
    await this.tree.fill(this.shareOf(answer.progress), isSeen);
    if (isNews && isSeen()) Game.showTip(FW.G_W('恭喜你，圣诞树已经装扮好了！'));
  }

  /** From its cell into the tree. */
  private fly(refId: number): void {
    const { com } = this;
    const cell = com.tm('list_物品').itemAt(this.decorations.indexOf(refId));
    const flying = cell && FW.PackageMgr.createCom2('ui://activityChristMas2020/组件_装扮_飞特效');
    if (!flying) return;
    const layer = com.tm('组件_特效面板');
    const tree = com.tm('组件_圣诞树');
    const placeOf = (thing: typeof tree | typeof cell) => {
      const { x, y } = thing.localToGlobal(thing.width / 2, thing.height / 2);
      return layer.globalToLocal(x, y);
    };
    const from = placeOf(cell);
    flying.tm('icon').url = Game.RefMgr.RefGoods.getRef(refId)?.icon ?? '';
    flying.setXY(from.x, from.y);
    layer.addChild(flying);
    tween(flying, placeOf(tree), FLIGHT, { done: () => flying.dispose() });
  }

  // ---- Gifts below the tree ----

  private showChests(points: number, taken: readonly number[]): void {
    this.points = points;
    this.com.tm('文本_积分').text = points;
    const list = this.com.tm('list');
    list.initVirtualList(this, (index: number, view: ViewAt<'ui://async/组件_宝箱_阶段'>, chest: Chest) => {
      const status = points < chest.progress ? LOCKED : taken.includes(chest.id) ? TAKEN : WAITS;
      showChestStep(view, { from: this.chests[index - 1]?.progress ?? 0, to: chest.progress, count: points, status });
      view.tm('组件_宝箱').setClick(this, this.tapChest, [chest, status]);
    })(this.chests);
    const waiting = this.chests.findIndex(({ id, progress }) => points >= progress && !taken.includes(id));
    if (waiting >= 0) list.scrollToView(waiting);
  }

  private async tapChest({ id, reward }: Chest, status: CmdTaskStatusEnum): Promise<void> {
    if (status === TAKEN) return Game.showTip(FW.G_W('奖励已领取'));
    if (status === LOCKED)
      return Game.CtrlMgr.CtrlTip.showPanelShow({ title: FW.G_W('奖励预览'), tip: '', cmdGoodsList: { tlCmdGoods: reward } });
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityChrismas2020TreeRewardReqMsg', { activityId, boxRefId: id });
    if (answer) await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList.tlCmdGoods);
  }
}
