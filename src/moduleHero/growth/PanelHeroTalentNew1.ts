/*
 * Sets a talent before and after a try side by side, with the gain beside the later one. The whole
 * package then goes to `offerAgain`, which thereby gets the callback for another round along with
 * the talents.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { gainOf, offerAgain } from './talentGrowth';
import type { Continued, TalentGrowth } from './talentGrowth';
import { loadTalentItem } from './talentRows';

/** Shows what a try has made of a talent. */
export class PanelHeroTalentNew1 extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroTalentNew1';

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋领悟_结果1' as const;
  }

  init(growth: Continued<TalentGrowth>): void {
    const { com } = this;
    const { cmdHeroTalent0, cmdHeroTalent1, heroId } = growth.param;
    loadTalentItem(com.tm('组件_天赋'), cmdHeroTalent0, heroId);
    // The gain belongs to the later row alone, so the former one is emptied here.
    com.tm('组件_天赋', '文本_进度加').text = '';
    loadTalentItem(com.tm('组件_天赋2'), cmdHeroTalent1, heroId);
    com.tm('组件_天赋2', '文本_进度加').text = gainOf(growth.param);
    offerAgain(this, growth);
    com.getTransition('t0').play();
  }
}
