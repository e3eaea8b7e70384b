/*
 * Fills a popup about a talent that is still locked. The player's level is checked first, and the
 * needed talents are looked up only if it suffices. The list then draws them through renderNeeded,
 * which marks those that the player hasn't learned far enough.
 */
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { NeededTalent } from '../../script/model/ModelCommandCollege';
import type { ConductTalent } from '../../script/ref/rows/technology';
import type { ViewAt } from '../../uikit';
import { levelOf, showInfo, showTalent } from './talentViews';

/** Tells what a talent brings, and what the player needs before he can learn it. */
export class PanelCommandCollegeTalentShowLock extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelCommandCollegeTalentShowLock';
  override isIgnoreCloseToBecomeTopOther = true;

  getPoolUrl() {
    return 'ui://commandCollege/组件_指挥学院_天赋未解锁' as const;
  }

  init(talent: ConductTalent): void {
    const { com } = this;
    const isYoung = Game.ModelMgr.ModelPlayer.getNumPropertyByKey('level') < talent.needLevel;
    // One obstacle is shown at a time. With needLevel 10, a player of level 9 sees 等级不足 and an
    // empty list; at level 10 that switch goes off, and 前置 is on if the model names needed
    // talents.
    const needed = isYoung ? [] : (Game.ModelMgr.ModelCommandCollege.getTlRefTalentPre(talent.id) ?? []);
    com.tm('组件_通用_弹窗').text = talent.name;
    showInfo(com.tm('组件_信息'), talent);
    com.tm('文本_等级').fill({ num: talent.needLevel });
    com.tmc('等级不足').isOn = isYoung;
    com.tmc('前置').isOn = needed.length > 0;
    com.tm('list').initVirtualList(this, this.renderNeeded)(needed);
  }

  private renderNeeded(
    _index: number,
    row: ViewAt<'ui://commandCollege/组件_指挥学院_前置'>,
    { level, ref }: NeededTalent,
  ): void {
    row.tm('title').text = ref.name;
    row.tm('文本_等级').fill({ lv: level });
    row.tmc('不足').isOn = levelOf(ref.id) < level;
    showTalent(row.tm('组件_天赋'), ref);
  }
}
