/*
 * Fills a panel with what one completed line has brought: the name of the row in its own colour,
 * the animals that make up the line and the goods it pays. Both transitions start as soon as the
 * content is set, and the confirm button closes the panel.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { SacredAnimal } from '../../script/ref/rows/activities';
import { showPattern } from './animals';

/** What a line of the board has brought. */
export class PanelSacredAnimalDrawReward extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelSacredAnimalDrawReward';

  getPoolUrl() {
    return 'ui://activitySacredAnimalDraw/组件_活动_神兽拼图_获得奖励' as const;
  }

  init({ bonusFlag, colour, name, reward }: SacredAnimal): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    com.tm('文本_标题').text = name;
    com.tm('文本_标题').color = colour;
    showPattern(com.tm('list'), bonusFlag);
    // `initVirtualList` hands back a function that takes the rows. `CtrlCommon` goes along as the
    // owner of its renderer.
    com.tm('list1').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(reward);
    com.tm('按钮_确定').setClick(this, this.closePanel);
    com.getTransition('t0').play();
    com.getTransition('turn').play();
  }

  /** It moves by itself. */
  override isNeedPanelOpenTween(): boolean {
    return false;
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('huodejiangli');
  }
}
