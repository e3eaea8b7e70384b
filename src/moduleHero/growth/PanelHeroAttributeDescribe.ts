/*
 * Writes the description of each row of `RefHeroAttribute` into the child named by the key of that
 * row, so a new attribute needs a child of the same name in the component.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { write } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';

/** Explains the attributes of heroes. */
export class PanelHeroAttributeDescribe extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroAttributeDescribe';

  getPoolUrl() {
    return 'ui://hero2/组件_英雄_加成属性描述' as const;
  }

  init(): void {
    const { com } = this;
    for (const { data } of Game.RefMgr.RefHeroAttribute.getTlRef()) write(com, data.key, data.desc);
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}
