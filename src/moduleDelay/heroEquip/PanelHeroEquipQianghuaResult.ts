import type { CmdEquip } from '../../netProto/messages';
import { GainPanel } from '../../script/controller/hud/gains/GainPanel';
import { Game } from '../../script/Game';
import { lines } from './lines';
import { lists } from './lists';

/** Chances are in thousandths. */
export interface Attempt {
  readonly data: CmdEquip;
  readonly isSuc: boolean;
  readonly sucValue: number;
  /** Of the next attempt, after a failure. */
  readonly sucValueNew?: number;
}

const COLOUR = 2;

/** Tells how an attempt to enhance a piece has ended. */
export class PanelHeroEquipQianghuaResult extends GainPanel {
  static override readonly __cname: string = 'PanelHeroEquipQianghuaResult';

  getPoolUrl() {
    return 'ui://heroEquip/组件_英雄装备_强化结果' as const;
  }

  init({ data, isSuc, sucValue, sucValueNew = sucValue }: Attempt): void {
    const { com } = this;
    com.tmc('成功').isOn = isSuc;
    com.tm('组件_通用_物品').updateHeroEquip(data);
    com.tm('组件_通用_物品').notShowTips = true;
    Game.CtrlMgr.CtrlCommon.loadHeroEquipName(com.tm('组件_名字'), data);
    com.tm('按钮_确定').setClick(this, this.closePanel);
    com.tm('文本_成功率').fill({ num: sucValue / 10 });
    com.tm('文本_成功率新').fill({ num: sucValueNew / 10 });
    const { tlLevelOpen } = lines.getTlDataIntroQianghua(data.refId, data.level);
    com.tm('列表_属性').initVirtualList(lists, lists.renderLearned)(isSuc ? tlLevelOpen : []);
    if (isSuc) this.showGain(data);
  }

  private showGain({ level, refId }: CmdEquip): void {
    const { com } = this;
    const { strIntroCur, tmAttNext } = lines.getTlDataIntroQianghua(refId, level - 1);
    if (!tmAttNext) return this.error('没有下级强化数据');
    com.tm('文本_强化').text = strIntroCur ?? `${tmAttNext.desc} +0`;
    com.tm('文本_强化新').text = `+${tmAttNext.number}`;
    for (const text of [com.tm('文本_强化'), com.tm('文本_强化新')]) Game.CtrlMgr.CtrlCommon.setTextColor(text, COLOUR);
  }
}
