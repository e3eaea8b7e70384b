/*
 * Shows one talent that a hero has just got and closes when the player confirms.
 */
import type { CmdHeroTalent } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { loadTalentItem } from './talentRows';

/** Shows a talent that a hero has just got. */
export class PanelHeroTalentNew extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroTalentNew';

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋领悟_结果' as const;
  }

  init({ cmdHeroTalent, heroId }: { readonly cmdHeroTalent: CmdHeroTalent; readonly heroId: number }): void {
    const { com } = this;
    loadTalentItem(com.tm('组件_天赋'), cmdHeroTalent, heroId);
    // Emptied after `loadTalentItem` has filled the row, so nothing it may have written there
    // remains. A talent just got has no gain to show.
    com.tm('组件_天赋', '文本_进度加').text = '';
    com.tm('按钮_确定').setClick(this, this.closePanel);
    com.getTransition('t0').play();
  }
}
