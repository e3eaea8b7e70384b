import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { HeroShown } from '../info/PanelHero';

export class TabHeroTalent extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroTalent';

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋分页' as const;
  }

  init(_shown: HeroShown): void {}
}
