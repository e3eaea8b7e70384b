import type { CmdHeroTalent } from '../../netProto/messages';
import { childOf, turn, write } from '../../script/controller/common/rows/children';
import { Game } from '../../script/Game';
import { raisedBy } from '../../script/ref/heroBonus';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { Component, ProgressBar } from '../../uikit';

const NONE: CmdHeroTalent = { refId: 0, addValue: 0, refreshTimes: 0, refreshRefId: 0 };

export const talentName = (id: number): string => {
  const row = Game.RefMgr.RefHeroTalent.getData(id, false);
  return (row && Game.RefMgr.RefSkill.getData(row.skillRefId, false)?.name) ?? '';
};

/** Name and picture of a hero's talent, or the lock of a place without one. */
export function loadTalentViewItem(view: Component, talent: CmdHeroTalent | undefined, hero: number): void {
  const sign = childOf(view, '组件_天赋')!;
  const cell = sign.tm('组件_通用_物品') as ViewGoodsItem;
  if (talent) {
    write(view, '文本_名字', talentName(talent.refId));
    write(view, '文本_效果', raisedBy(talent.refId));
  }
  cell.updateHeroTalent(talent ?? NONE, hero);
  cell.notShowTips = true;
  turn(sign, '锁', talent ? 'no' : 'yes');
}

/** The same with how far it has grown, or what the free place costs. */
export function loadTalentItem(view: Component, talent: CmdHeroTalent | undefined, hero: number, price?: number): void {
  loadTalentViewItem(view, talent, hero);
  const progress = Game.ModelMgr.ModelHero.getDataHeroTalentPrg(talent, hero);
  if (talent && !progress) return;
  if (progress) {
    write(view, '文本_进度', progress.prgDesc);
    const bar = view.tm('进度条') as ProgressBar | undefined;
    if (bar) {
      bar.max = progress.max - progress.prgcur0;
      bar.value = progress.value;
    }
  } else if (price !== undefined) write(view, '文本_数量', price);
  turn(view, '锁', talent ? 'no' : 'yes');
}
