import type { CmdHero } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';

/** Which of the two who lead soldiers of a type is chosen. */
export interface Choice {
  readonly heroType: number;
  /** 1 or 2. */
  readonly site: number;
  /** Those who lead them. The picker changes this very list. */
  readonly tlMarchHeroRefId: number[];
}

/** Nobody is to lead there any more. */
const NOBODY = 'nobody';

/** Has the player choose who leads his reserves. */
export class PanelConfigSelectHero extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelConfigSelectHero';

  private choice!: Choice;

  getPoolUrl() {
    return 'ui://warHall/组件_战争大厅_英雄选择' as const;
  }

  init(choice: Choice): void {
    const { com } = this;
    const { heroType, site, tlMarchHeroRefId: chosen } = choice;
    this.choice = choice;
    const heroes = Game.ModelMgr.ModelHero.getTlCmdHeroBy(heroType).filter(({ refId }) => !chosen.includes(refId));
    const cells = chosen[site - 1] ? [...heroes, NOBODY] : heroes;
    com.tmc('空').isOn = !cells.length;
    com.tm('list').initVirtualList(this, this.renderCell, this.onClickCell)(cells);
    com.tm('按钮_前往招募').setClick(this, this.recruit);
  }

  private renderCell(_index: number, cell: ViewAt<'ui://warHall/组件_战争大厅_英雄选择_格'>, hero: CmdHero | string): void {
    cell.tmc('类型').selectedPage = typeof hero === 'string' ? '下阵' : '英雄';
    if (typeof hero !== 'string') cell.tm('组件_英雄').updateByCmdX(hero);
  }

  /** There are no gaps: the second one moves up. */
  private onClickCell(_cell: object, _index: number, hero: CmdHero | string): void {
    const { site, tlMarchHeroRefId } = this.choice;
    tlMarchHeroRefId.splice(site - 1, 1, ...(typeof hero === 'string' ? [] : [hero.refId]));
    void this.closePanel();
  }

  private async recruit(): Promise<void> {
    await this.closePanel();
    await (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroRecruit();
  }
}
