import { stage } from '../../engine';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { placeNote } from '../../script/controller/tip/goods/GoodsNote';
import { describe } from '../../script/controller/tip/goods/PanelItemInfo';
import { Game } from '../../script/Game';

export interface SkillShown {
  /** The book. */
  readonly refId: number;
  /** Where its cell begins on the stage. */
  readonly x: number;
  readonly y: number;
  readonly heroRefId: number;
  readonly site: number;
}

/** Tells of a skill that a hero has learned from a book, which can be exchanged or made better. */
export class PanelHeroSkillItem extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroSkillItem';

  private skill!: SkillShown;

  getPoolUrl() {
    return 'ui://hero/组件_英雄_技能提示' as const;
  }

  init(skill: SkillShown): void {
    const { com } = this;
    const { refId, y } = skill;
    const { level, name = '' } = Game.RefMgr.RefGoods.getRef(refId) ?? {};
    const note = com.tm('组件_提示');
    this.skill = skill;
    com.toFullCenter();
    com.setClick(this, this.closePanel);
    stage.fingers.ignoreSecondTap();
    note.tm('文本_名字').text = name;
    note.tm('文本_内容').text = describe(refId);
    note.tm('组件_通用_物品').updateByRefId(refId);
    note.tm('组件_通用_物品').setLevel(level || undefined);
    note.tm('组件_通用_物品').notShowTips = true;
    note.tm('按钮_更换').setClick(this, this.replace);
    note.tm('按钮_合成').setClick(this, this.improve);
    note.tm('按钮_合成').greyed = !!this.refusal;
    placeNote(note, y, com.height);
    com.getTransition('t0').play();
  }

  private async replace(): Promise<void> {
    const { heroRefId, site } = this.skill;
    await this.closePanel();
    await Game.CtrlMgr.CtrlHero!.openReadSkill(false, { heroRefId, site, replaceBook: true });
  }

  /** Why it can't be made better, if that is so. The book that he has learned is one of the copies. */
  private get refusal(): string {
    const { refId } = this.skill;
    const { ModelItem, ModelSkill } = Game.ModelMgr;
    if (!ModelSkill.canMerge(refId)) return FW.G_W('已经满级');
    const copies = Game.RefMgr.RefGameConfig.setting('bookNextLevelConsume') ?? Infinity;
    return ModelItem.getBookCountById(refId) + 1 < copies ? FW.G_W('数量不足') : '';
  }

  private async improve(): Promise<void> {
    const { refusal } = this;
    if (refusal) return Game.showTip(refusal);
    const { heroRefId, refId, site } = this.skill;
    if (!(await Game.AppNetwork.send('CmdBookLevelUpReqMsg', { refId, number: 1, heroRefId, site }, this))) return;
    Game.showTip(FW.G_W('技能合成成功'));
    await this.closePanel();
  }
}
