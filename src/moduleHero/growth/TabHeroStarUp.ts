import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { HeroShown } from '../info/PanelHero';

export class TabHeroStarUp extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroStarUp';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_升星分页' as const;
  }

  init(_shown: HeroShown): void {}
}
