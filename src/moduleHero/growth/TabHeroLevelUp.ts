import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { HeroShown } from '../info/PanelHero';

export class TabHeroLevelUp extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroLevelUp';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_升级分页' as const;
  }

  init(_shown: HeroShown): void {}
}
