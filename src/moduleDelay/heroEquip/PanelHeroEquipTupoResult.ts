import type { CmdEquip } from '../../netProto/messages';
import { GainPanel } from '../../script/controller/hud/gains/GainPanel';
import { Game } from '../../script/Game';
import { lines } from './lines';
import { lists } from './lists';

/** Tells whether a piece has reached its next quality. If not, some of the material comes back. */
export class PanelHeroEquipTupoResult extends GainPanel {
  static override readonly __cname: string = 'PanelHeroEquipTupoResult';

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_突破结果' as const;
  }

  init({ data, isSuc }: { readonly data: CmdEquip; readonly isSuc: boolean }): void {
    const { com } = this;
    const { CtrlCommon, CtrlMusic } = Game.CtrlMgr;
    com.tmc('成功').isOn = isSuc;
    com.tm('组件_通用_物品').updateHeroEquip(data);
    com.tm('组件_通用_物品').notShowTips = true;
    CtrlCommon.loadHeroEquipName(com.tm('组件_名字'), data);
    com.tm('列表_属性').initVirtualList(lists, lists.renderLearned)(isSuc ? lines.getTlDataIntroTupo(data) : []);
    com.tm('列表_物品').initVirtualList(CtrlCommon, CtrlCommon.renderGoodsItem)(isSuc ? [] : returned(data));
    com.tm('按钮_确定').setClick(this, this.closePanel);
    CtrlMusic.playSound(isSuc ? 'tupochenggong' : 'tuposhibai');
  }
}

/** What the server gives back. */
function returned({ refId }: CmdEquip) {
  const share = (Game.RefMgr.RefHeroEquipConfig.setting('equipQualityFail', false) ?? 0) / 1000;
  const { consume = [] } = Game.ModelMgr.ModelItem.getRefDataHeroEquipZhizuo(refId, true) ?? {};
  return consume.map((goods) => ({ ...goods, number: Math.floor(goods.number * share) })).filter(({ number }) => number > 0);
}
