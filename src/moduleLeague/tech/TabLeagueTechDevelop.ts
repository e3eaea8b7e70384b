/*
 * Draws the development technologies on cards with fixed places in the view. `show` finds each
 * technology by its key, then sets its card, the tap that opens its details and the branch that
 * leads to it. The base class calls it first without records and again with each answer.
 */
import { CmdLeagueTechType } from '../../netProto/CmdInterface';
import type { CmdLeagueTechInfo } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { showTechnology } from './showTechnology';
import { TabLeagueTech } from './TabLeagueTech';

/** Technologies by their places in the tree, with the branches that lead to them. */
const TREE = [
  ['组件_联盟规模', 'league_scale', undefined],
  ['组件_勤俭节约', 'Industry_frugality', '科技树2'],
  ['组件_藏富于民', 'wealth_with_people', '科技树3'],
  ['组件_开疆拓土', 'expand_area', '科技树4'],
  ['组件_战争火力', 'battle_attack', '科技树5'],
  ['组件_家园防御', 'zone_defend', '科技树6'],
  ['组件_负重激活', 'zone_weight', '科技树7'],
  ['组件_快速作战', 'battle_speed', '科技树8'],
] as const;

/** What lets all members prosper. */
export class TabLeagueTechDevelop extends TabLeagueTech {
  static override readonly __cname: string = 'TabLeagueTechDevelop';

  protected readonly kind = CmdLeagueTechType.CmdLeagueTechType_develop;

  getPoolUrl() {
    return 'ui://league/组件_联盟_科技发展' as const;
  }

  protected show(recordOf: (id: number) => CmdLeagueTechInfo | undefined): void {
    for (const [name, key, branch] of TREE) {
      const technology = Game.RefMgr.RefLeagueTechKey.getData(key);
      // A key that the table doesn't know leaves its card and branch untouched.
      if (!technology) continue;
      const record = recordOf(technology.id);
      const card = this.com.tm(name);
      showTechnology(card, technology, record);
      card.setClick(this, this.onShowDetailTech, [technology.id]);
      // A branch shows 有 once the technology at its end is open. The first entry has no branch.
      if (branch) this.com.tmc(branch).selectedPage = record ? '有' : '无';
    }
  }
}
