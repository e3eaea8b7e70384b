import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import type { HeroShown } from './PanelHero';

export class TabHeroAttrSkill extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabHeroAttrSkill';

  getPoolUrl() {
    return 'ui://hero/组件_英雄_技能分页' as const;
  }

  init(_shown: HeroShown): void {}
}
