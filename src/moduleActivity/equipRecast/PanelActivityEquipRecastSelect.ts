/*
 * Lists the owned components of one branch, narrowed to a kind if one is picked, and lets the
 * player mark what to recast. The branch and the choice are kept in ModelActivityEquipRecast and
 * so outlast the panel, while the kind is held here. A change of branch runs through toBranch into
 * toKind, which drops the kind and redraws. A tap toggles a single component at once; a larger
 * stack opens the number panel, and becomeTop redraws when that one is gone.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { PartKind, Stack } from '../../script/model/ModelActivityEquipRecast';
import type { ShowRows, ViewAt } from '../../uikit';
import { BRANCHES, nameOf, priceOfChosen } from './recasting';
import type { StackToChoose } from './PanelEquipRecastSelectNum';
import type { Branch, Prices } from './recasting';

type Choice = ViewAt<'ui://activityEquipRecast/组件_装备重铸_选项'>;

/** The player chooses what to recast among his components. */
export class PanelActivityEquipRecastSelect extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelActivityEquipRecastSelect';

  private prices!: Prices;
  /** Only components of this kind are shown. */
  private kind: PartKind | undefined;
  /**
   * Both are made once in init and then called by updateView with new rows, so init has to set
   * them before it calls toBranch.
   */
  private showBranches!: ShowRows<Branch>;
  private showStacks!: ShowRows<Stack>;

  getPoolUrl() {
    return 'ui://activityEquipRecast/组件_装备重铸_选择装备' as const;
  }

  init(prices: Prices): void {
    const { com } = this;
    this.prices = prices;
    this.showBranches = com.tm('list_title').initVirtualList(this, this.renderBranch, this.toBranch);
    this.showStacks = com
      .tm('list')
      .initVirtualList(this, this.renderStack, this.tapStack)
      .keyedBy(({ refId }) => refId);
    com.tm('按钮_一键勾选').setClick(this, this.toggleAll);
    com.tm('按钮_高级筛选').setClick(this, this.toggleKinds);
    com.tm('按钮_确定').setClick(this, () => this.closePanel());
    // Starts on the branch looked at last. Going through toBranch also does the first drawing; its
    // first two arguments are not used.
    this.toBranch({}, 0, this.model.branch);
  }

  private get model() {
    return Game.ModelMgr.ModelActivityEquipRecast;
  }

  private get stacks(): readonly Stack[] {
    return this.model.owned(this.model.branch, this.kind);
  }

  /** What lies above it has changed how many are chosen. */
  override becomeTop(opened: boolean): void {
    if (!opened) this.updateView();
  }

  private updateView(): void {
    const { com, stacks } = this;
    com.tmc('是否为空').isOn = !stacks.length;
    com.tm('文本_消耗').text = priceOfChosen(this.prices);
    this.showBranches(BRANCHES);
    this.showStacks(stacks);
  }

  private renderBranch(_index: number, tab: Choice, branch: Branch): void {
    tab.tm('title').text = nameOf(branch);
    tab.tmc('选中').isOn = branch === this.model.branch;
  }

  private toBranch(_tab: object, _index: number, branch: number): void {
    this.model.branch = branch;
    // The kinds offered depend on the branch, so a filter picked for the previous one is dropped.
    this.toKind({}, 0, undefined);
  }

  // ---- Components ----

  private renderStack(
    _index: number,
    cell: ViewAt<'ui://activityEquipRecast/组件_装备重铸_装备'>,
    { number, refId }: Stack,
  ): void {
    const chosen = this.model.countOf(refId);
    cell.tmc('选中').isOn = chosen > 0;
    // Once some are chosen, the item is given no number of its own, as the two texts below tell
    // both: 2 and /3 for two out of three.
    cell.tm('组件_通用_物品').updateByRefId(refId, chosen ? undefined : number);
    cell.tm('组件_通用_物品').notShowTips = true;
    cell.tm('文本_数量').text = chosen;
    cell.tm('文本_数量2').text = `/${number}`;
  }

  private tapStack(_cell: object, _index: number, stack: Stack): void {
    const isSelect = this.model.countOf(stack.refId) > 0;
    // Nothing is chosen yet at this point, so there is no redraw here; the number panel writes the
    // count to the model.
    if (stack.number > 1) return void askHowMany({ cmdSoldierCompoment: stack, isSelect });
    // A single component just changes sides: a count of 1 becomes 0, and 0 becomes 1.
    this.model.choose(stack.refId, isSelect ? 0 : 1);
    this.updateView();
  }

  private toggleAll(): void {
    // Only the stacks on show are handed over, so the button respects the branch and the picked
    // kind.
    this.model.toggleAll(this.stacks);
    this.updateView();
  }

  // ---- Kinds ----

  /** They take the place of the components until the player has chosen one. */
  private toggleKinds(): void {
    const isShown = this.com.tmc('显示高级筛选');
    isShown.isOn = !isShown.isOn;
    // The leading undefined is the row for no filter, which renderKind titles 全部.
    const kinds = [undefined, ...this.model.kindsFor(this.model.branch)];
    this.com.tm('list_senior').initVirtualList(this, this.renderKind, this.toKind)(kinds);
  }

  private renderKind(_index: number, row: Choice, kind: PartKind | undefined): void {
    row.tm('title').text = kind?.name ?? FW.G_W('全部');
    // Compared by identity, so the mark relies on the model giving the same kind objects each
    // time.
    row.tmc('选中').isOn = kind === this.kind;
  }

  private toKind(_row: object, _index: number, kind: PartKind | undefined): void {
    this.kind = kind;
    this.com.tmc('显示高级筛选').isOn = false;
    this.updateView();
  }
}

async function askHowMany(stack: StackToChoose): Promise<void> {
  await (await Game.CtrlMgr.getCtrlActivity())?.showPanelEquipRecastSelectNum(stack);
}
