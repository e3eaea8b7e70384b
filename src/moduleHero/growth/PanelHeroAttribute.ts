import type { CmdHeroInfo } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { fill, write } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';
import { bonusOf } from '../../script/ref/heroBonus';
import { showStars, showValues } from './heroView';

/** Of soldiers, by the keys of their columns in the table of qualities. */
const SOLDIER_VALUES = ['atk', 'life'] as const;

/** Tells what each attribute of a hero does for his army. */
export class PanelHeroAttribute extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroAttribute';

  getPoolUrl() {
    return 'ui://hero2/组件_英雄_加成属性' as const;
  }

  /** Of one of the player's heroes, or of one as he is. */
  init({ cmdHeroInfo, heroId }: { readonly heroId: number; readonly cmdHeroInfo?: CmdHeroInfo | undefined }): void {
    const { com } = this;
    const { RefHero, RefHeroAttribute } = Game.RefMgr;
    const { ModelHero } = Game.ModelMgr;
    const hero = cmdHeroInfo ?? ModelHero.getCmdHero(heroId);
    com.tm('按钮_确定').setClick(this, this.closePanel);
    if (!hero) return;
    const { name = '', quality = 0 } = RefHero.getData(hero.refId) ?? {};
    com.tm('name').text = name;
    com.tm('文本_等级').text = hero.level;
    showStars(com, ModelHero.getRefHeroStarConsumeByCmdHero(hero));
    showValues(com, hero.tlCmdHeroAttribute);
    for (const { attributeRefId, value } of hero.tlCmdHeroAttribute) {
      const row = RefHeroAttribute.getData(attributeRefId);
      if (!row) continue;
      write(com, `${row.key}_add`, bonusOf(row, value)?.amount ?? '');
      write(com, `${row.key}_desc`, row.desc);
    }
    for (const key of SOLDIER_VALUES) fill(com, `${key}_add_s`, { ...ModelHero.getAttrSByLevel(key, hero.level, quality) });
  }
}
