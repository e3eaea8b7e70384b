/*
 * Wires and refreshes the control above the forge. Each button loads the forge's controller on
 * demand and then opens a panel or sends a request; fillForge shows the running job, its remaining
 * time and whether the piece is ready.
 */
import { TimeUtil } from '../../../../../../framework/utils/TimeUtil';
import type { ProgressBar, ViewAt } from '../../../../../../uikit';
import { Game } from '../../../../../Game';
import type { TopHandle } from './TopHandle';

type Forge = ViewAt<'ui://mainCity/组件_建筑顶部操作_英雄装备'>;

const MAKE = 1;
/** The next quality of a piece. */
const EVOLVE = 2;

type Steps = NonNullable<Awaited<ReturnType<typeof Game.CtrlMgr.getCtrlHeroEquip>>>;

/** Loads the forge's own code first. */
const open = (step: (forge: Steps) => unknown) => async (): Promise<void> => {
  // Nothing happens on a tap if no controller comes back.
  const forge = await Game.CtrlMgr.getCtrlHeroEquip();
  if (forge) await step(forge);
};

export function bindForge(com: Forge): void {
  // Lies above the signs of its neighbours
  com.sortingOrder = 1;
  const bind = (name: Parameters<Forge['tm']>[0], step: (forge: Steps) => unknown): void =>
    com.tm(name).setClick(com, open(step));
  bind('按钮_制作', (forge) => forge.showPanelHeroEquipZhizuo());
  bind('按钮_突破', (forge) => forge.showPanelHeroEquipTupo());
  bind('按钮_洗练', (forge) => forge.showPanelHeroEquipXilian());
  bind('按钮_强化', (forge) => forge.showPanelHeroEquipQianghua());
  bind('按钮_加速', (forge) => forge.job.showPanelSpeed());
  bind('组件_图标表现', (forge) => forge.job.sendTimeEndOK());
  bind('按钮_装备', (forge) => {
    const type = Game.ModelMgr.ModelItem.getHeroEquipIng()?.type;
    // Leads to the panel of the running job; without a job the type is undefined and the tap does
    // nothing.
    return type === MAKE ? forge.showPanelHeroEquipZhizuo() : type && forge.showPanelHeroEquipTupo();
  });
}

/** What it is at work on, and how long still. */
export function fillForge(com: Forge, handle: TopHandle): void {
  const { ModelItem, ModelTime } = Game.ModelMgr;
  const job = ModelItem.getHeroEquipIng();
  // One second less than the difference, and never below 0: an end at 1000 with the server at 900
  // leaves 99.
  const left = job ? Math.max(0, job.endTime - (ModelTime.serverTime ?? 0) - 1) : 0;
  const piece = com.tm('组件_图标表现');
  com.tmc('选中').isOn = handle.isSelected;
  com.tmc('进行中').isOn = !!job;
  com.tmc('倒计时').isOn = !!left;
  if (job) {
    // With 99 left of 120 the bars stand at 21 of 120. Once nothing is left the total becomes 0,
    // which run shows as full.
    const total = (left && ModelItem.getRefDataHeroEquipZhizuo(job.refId, job.type === EVOLVE)?.time) || 0;
    piece.tm('icon').url = Game.RefMgr.RefGoods.getRef(job.refId)?.icon ?? '';
    com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(left);
    for (const bar of [com.tm('进度条_倒计时'), piece.tm('进度条_其它生产')]) run(bar, total - left, total);
  }
  // The piece moves only when the job is done and waits to be collected.
  handle.pulse(piece, !!job && !left);
}

/** Full when nothing is known. */
function run(bar: ProgressBar, value: number, max: number): void {
  bar.max = max || 1;
  bar.value = max ? value : 1;
}
