/*
 * Shows the outcome of a round of tries: the talent as it is now, the gain of each try, and the
 * total running up from 0. The total is the difference between the talents before and after and
 * not a sum over the list, so it rests on the stored values.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { countUp } from '../../script/controller/hud/gains/runUp';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { gainOf, offerAgain } from './talentGrowth';
import type { Continued, TalentGrowth } from './talentGrowth';
import { loadTalentItem } from './talentRows';

/** Shows what each of ten tries has brought. */
export class PanelHeroTalentNew2 extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroTalentNew2';

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋领悟_结果2' as const;
  }

  init(growth: Continued<TalentGrowth>): void {
    const { com } = this;
    const { cmdHeroTalent0, cmdHeroTalent1, heroId, tlAddValue } = growth.param;
    loadTalentItem(com.tm('组件_天赋'), cmdHeroTalent1, heroId);
    com.tm('组件_天赋', '文本_进度加').text = gainOf(growth.param);
    com.tm('list').initVirtualList(this, this.renderGain)(tlAddValue);
    // An `addValue` that went from 30 to 75 makes the number run from 0 to 45.
    const gained = cmdHeroTalent1.addValue - cmdHeroTalent0.addValue;
    // Uses the same formatter as the rows, so total and single gains read alike.
    countUp(this, 0, gained, (now) => (com.tm('文本_进度').text = Game.ModelMgr.ModelHero.getStrTalentValue(now)));
    offerAgain(this, growth);
    com.getTransition('t0').play();
  }

  private renderGain(index: number, item: ViewAt<'ui://heroTalent/组件_英雄_天赋领悟_结果2_行'>, gain: number): void {
    // The list counts from 0, the tries on display from 1.
    item.tm('文本_序号').text = index + 1;
    item.tm('文本_进度').text = Game.ModelMgr.ModelHero.getStrTalentValue(gain);
  }
}
