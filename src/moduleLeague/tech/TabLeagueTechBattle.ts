/*
 * Draws the battle technologies as a virtual list in the fixed order of TREE. The base class
 * fetches the records and calls `show`, which joins them with the ids, lights the branches and
 * fills the list. A tap goes back to the base class, which opens the details.
 */
import { CmdLeagueTechType } from '../../netProto/CmdInterface';
import type { CmdLeagueTechInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ShowRows, ViewAt } from '../../uikit';
import { showTechnology } from './showTechnology';
import { TabLeagueTech } from './TabLeagueTech';

/** Line by line. */
const TREE = [5, 8, 11, 6, 9, 12, 7, 10, 13, 18];
/** From the second line on branches lead there, in this order. */
const BRANCHES = ['科技树1', '科技树2', '科技树3', '科技树4', '科技树5', '科技树6', '科技树7'] as const;
/**
 * 10 technologies less 7 branches leave 3 for the first line. Branch i thus leads to entry 3 + i:
 * 科技树1 to technology 6, 科技树7 to 18.
 */
const FIRST = TREE.length - BRANCHES.length;

interface Entry {
  readonly id: number;
  readonly record: CmdLeagueTechInfo | undefined;
}

/** What makes all members stronger in fights. */
export class TabLeagueTechBattle extends TabLeagueTech {
  static override readonly __cname: string = 'TabLeagueTechBattle';

  protected readonly kind = CmdLeagueTechType.CmdLeagueTechType_battle;
  private showTree!: ShowRows<Entry>;

  getPoolUrl() {
    return 'ui://league/组件_联盟_科技战争' as const;
  }

  override init(): void {
    // Has to come before `super.init`, which calls `show` at once and so needs the list.
    this.showTree = this.com.tm('列表_科技').initVirtualList(this, this.renderItem, this.onClickItem);
    super.init();
  }

  protected show(recordOf: (id: number) => CmdLeagueTechInfo | undefined): void {
    const entries = TREE.map((id) => ({ id, record: recordOf(id) }));
    for (const [i, branch] of BRANCHES.entries()) this.com.tmc(branch).isOn = !!entries[FIRST + i]!.record;
    this.showTree(entries);
  }

  private renderItem(_index: number, card: ViewAt<'ui://league/组件_联盟_科技'>, { id, record }: Entry): void {
    const technology = Game.RefMgr.RefLeagueTech.getData(id);
    if (technology) showTechnology(card, technology, record);
  }

  private onClickItem(_card: object, _index: number, { id }: Entry): void {
    void this.onShowDetailTech(id);
  }
}
