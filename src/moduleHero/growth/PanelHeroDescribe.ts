import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';

/** The story of a hero, and how to make the best of him. */
export class PanelHeroDescribe extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroDescribe';

  getPoolUrl() {
    return 'ui://hero2/组件_英雄_攻略描述' as const;
  }

  init({ heroId }: { readonly heroId: number }): void {
    const { com } = this;
    const { describe = '', describe2 = '' } = Game.RefMgr.RefHero.getData(heroId) ?? {};
    com.tm('text1').text = describe;
    com.tm('text2').text = describe2;
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}
