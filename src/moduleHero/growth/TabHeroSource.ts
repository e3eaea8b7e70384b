import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { HeroShown } from '../info/PanelHero';

export class TabHeroSource extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroSource';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_来源分页' as const;
  }

  init(_shown: HeroShown): void {}
}
