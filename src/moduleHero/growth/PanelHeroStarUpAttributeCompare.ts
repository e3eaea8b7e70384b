/*
 * Puts a hero's values before and after a star step side by side. The former values are drawn at
 * once, and the later ones run up from them to their target. Values and steps come from the
 * caller; the model is asked just for the hero's level, so both portraits carry the same one.
 */
import type { CmdHero } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { countUp } from '../../script/controller/hud/gains/runUp';
import { Game } from '../../script/Game';
import type { HeroStarConsume } from '../../script/ref/rows/heroes';
import { showValues } from './heroView';

type Values = CmdHero['tlCmdHeroAttribute'];

export interface Risen {
  readonly heroId: number;
  // Before and after
  readonly tlCmdHeroAttribute1: Values;
  /**
   * Decides which attributes run up: one that is found in the former values alone is drawn on that
   * side and has no run.
   */
  readonly tlCmdHeroAttribute2: Values;
  readonly refStar: HeroStarConsume;
  readonly nextRefStar: HeroStarConsume;
}

/** Shows what a hero has gained by his stars. */
export class PanelHeroStarUpAttributeCompare extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroStarUpAttributeCompare';

  getPoolUrl() {
    return 'ui://heroStar/组件_英雄_升星属性对比' as const;
  }

  init({ heroId, nextRefStar, refStar, tlCmdHeroAttribute1: former, tlCmdHeroAttribute2: values }: Risen): void {
    const { com } = this;
    this.showStep('组件_英雄图标1', heroId, refStar);
    this.showStep('组件_英雄图标2', heroId, nextRefStar);
    showValues(com, former, '_1');
    for (const { attributeRefId, value } of values) {
      // Matched by `attributeRefId` and not by position, so the two lists may differ in order. A
      // value of 100 that became 120 runs from 100 to 120, and one that is new starts at 0.
      const before = former.find((each) => each.attributeRefId === attributeRefId)?.value ?? 0;
      // Each attribute has a run of its own and passes just itself on for drawing.
      countUp(this, before, value, (now) => showValues(com, [{ attributeRefId, value: now }], '_2'));
    }
    com.tm('按钮_确定').setClick(this, this.closePanel);
    com.getTransition('t0').play();
  }

  private showStep(name: '组件_英雄图标1' | '组件_英雄图标2', heroId: number, step: HeroStarConsume): void {
    // `starNumber` goes to the portrait and `starLevel` to the progress bar, while the title is
    // made from the whole step.
    const { starLevel, starNumber } = step;
    const hero = this.com.tm(name);
    hero.tm('组件_英雄_头像').updateByRefId(heroId, Game.ModelMgr.ModelHero.getCmdHero(heroId)?.level, starNumber);
    hero.tm('title').text = Game.CtrlMgr.CtrlCommon.starWords(step);
    hero.tm('组件_进度条').value = starLevel;
  }
}
