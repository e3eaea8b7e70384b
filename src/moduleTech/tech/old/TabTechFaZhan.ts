import { AppGameTabUsePool } from '../../../script/base/AppGameTabUsePool';
import { showBadge } from '../../../script/controller/hud/badges';
import { Game } from '../../../script/Game';
import type { Tech } from '../../../script/ref/rows/technology';
import type { Component, ShowRows, ViewAt } from '../../../uikit';
import { DEVELOPMENT, nextOf, obstacleTo, openTech, stepOf } from '../centre/standing';

type Item = 'ui://tech/组件_科技_发展分页_项';

/** Of the first ones, none follows another. */
const FREE = 4;

/** All that can be developed, in one list, with the levels that come next. */
export class TabTechFaZhan extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabTechFaZhan';

  private showTechs!: ShowRows<Tech>;

  getPoolUrl() {
    return 'ui://tech/组件_科技_发展分页' as const;
  }

  init(): void {
    this.showTechs = this.com.tm('list').initVirtualList(this, this.renderTech);
    void Game.ModelMgr.ModelTech.onEnterGame();
  }

  override enter(): void {
    this.updateView();
  }

  override becomeTop(): void {
    this.updateView();
  }

  private updateView(): void {
    this.showTechs(Game.ModelMgr.ModelTech.getRefSortList(DEVELOPMENT));
  }

  /** For the tutorial: one of the list, counted from 1. */
  getGuideCom({ index }: { readonly index: number }): Component | undefined {
    return (this.com.tm('list').itemAt(index - 1) as ViewAt<Item> | undefined)?.tm('按钮_透明') as Component | undefined;
  }

  private renderTech(index: number, item: ViewAt<Item>, tech: Tech): void {
    const { ModelTech } = Game.ModelMgr;
    const next = nextOf(tech.id);
    const level = next?.level ?? ModelTech.levelOf(tech.id);
    const isOpen = !obstacleTo(next ?? stepOf(tech.id, level));
    item.tm('title').text = tech.name;
    item.tm('desc').text = `Lv. ${level}`;
    item.tm('icon').url = Game.RefMgr.getTechIcon(tech.id, level);
    item.tmc('可研究').isOn = isOpen;
    item.tmc('连线').selectedPage = index <= FREE ? '无' : isOpen ? '绿' : '灰';
    showBadge(item, isOpen && ModelTech.isTechCanLevelUp(tech.id));
    item.tm('按钮_透明').setClick(this, openTech, [tech]);
  }
}
