import { GainPanel } from '../../script/controller/hud/gains/GainPanel';
import { Game } from '../../script/Game';
import { lists } from './lists';

/** Presents a piece that the forge has made. */
export class PanelHeroEquipZhizuoResult extends GainPanel {
  static override readonly __cname: string = 'PanelHeroEquipZhizuoResult';

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_制作结果' as const;
  }

  init({ refId: id }: { readonly refId: number }): void {
    const { com } = this;
    com.tm('组件_通用_物品').updateHeroEquip({ id });
    com.tm('组件_通用_物品').notShowTips = true;
    Game.CtrlMgr.CtrlCommon.loadHeroEquipName(com.tm('组件_名字'), { id });
    lists.loadAttribute(com.tm('组件_属性'), { id });
    com.tm('按钮_确定').setClick(this, this.closePanel);
    Game.CtrlMgr.CtrlMusic.playSound('zhuangbeizhizuo');
  }
}
