import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { HeroShown } from '../info/PanelHero';

export class TabHeroAttribute extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroAttribute';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_属性分页' as const;
  }

  init(_shown: HeroShown): void {}
}
