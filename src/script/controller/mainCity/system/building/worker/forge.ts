import { TimeUtil } from '../../../../../../framework/utils/TimeUtil';
import type { ProgressBar, ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import { later } from '../../../../../later';
import type { TopHandle } from './TopHandle';

type Forge = ViewAt<'ui://mainCity/组件_建筑顶部操作_英雄装备'>;

const MAKE = 1;
/** The next quality of a piece. */
const EVOLVE = 2;

export function bindForge(com: Forge): void {
  const { heroEquip } = later;
  // Lies above the signs of its neighbours
  com.sortingOrder = 1;
  com.tm('按钮_制作').setClick(heroEquip, heroEquip.showPanelHeroEquipZhizuo);
  com.tm('按钮_突破').setClick(heroEquip, heroEquip.showPanelHeroEquipTupo);
  com.tm('按钮_洗练').setClick(heroEquip, heroEquip.showPanelHeroEquipXilian);
  com.tm('按钮_强化').setClick(heroEquip, heroEquip.showPanelHeroEquipQianghua);
  com.tm('按钮_加速').setClick(heroEquip, heroEquip.showPanelSpeed);
  com.tm('组件_图标表现').setClick(heroEquip, heroEquip.sendTimeEndOK);
  com.tm('按钮_装备').setClick(heroEquip, () => {
    const job = Game.ModelMgr.ModelItem.getHeroEquipIng();
    if (job?.type === MAKE) heroEquip.showPanelHeroEquipZhizuo();
    else if (job) heroEquip.showPanelHeroEquipTupo();
  });
}

/** What it is at work on, and how long still. */
export function fillForge(com: Forge, handle: TopHandle): void {
  const { ModelItem, ModelTime } = Game.ModelMgr;
  const job = ModelItem.getHeroEquipIng();
  const left = job ? Math.max(0, job.endTime - (ModelTime.serverTime ?? 0) - 1) : 0;
  const piece = com.tm('组件_图标表现');
  com.tmc('选中').selectedPage = handle.isSelected ? 'yes' : 'no';
  com.tmc('进行中').selectedPage = job ? 'yes' : 'no';
  com.tmc('倒计时').selectedPage = left ? 'yes' : 'no';
  if (job) {
    const total = (left && ModelItem.getRefDataHeroEquipZhizuo(job.refId, job.type === EVOLVE)?.time) || 0;
    piece.tm('icon').url = Game.RefMgr.RefGoods.getRef(job.refId)?.icon ?? '';
    com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(left);
    for (const bar of [com.tm('进度条_倒计时'), piece.tm('进度条_其它生产')]) run(bar, total - left, total);
  }
  handle.pulse(piece, !!job && !left);
}

/** Full when nothing is known. */
function run(bar: ProgressBar, value: number, max: number): void {
  bar.max = max || 1;
  bar.value = max ? value : 1;
}
