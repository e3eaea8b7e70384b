/*
 * Fills a pooled panel with a soldier's picture, name, level, attack and life, and with how far
 * both values rise above the preceding soldier's.
 */
import { BigNumberUtil } from '../../../framework/utils/BigNumberUtil';
import { AppGamePanelUsePool } from '../../base/AppGamePanelUsePool';
import { Game } from '../../Game';
import { RefGame } from '../../ref/RefGame';

/** Presents soldiers whose level is reached for the first time. */
export class PanelGetNewSoldier extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelGetNewSoldier';

  getPoolUrl() {
    return 'ui://getNewSoldier/组件_解锁新部队' as const;
  }

  init(refId: number): void {
    const { com } = this;
    const soldier = Game.RefMgr.RefSoldier.getData(refId);
    if (!soldier) return;
    // Relies on ids being consecutive by level: the soldier before is the one whose id is lower by
    // 1.
    const former = Game.RefMgr.RefSoldier.getData(refId - 1, false);
    // Without a former soldier the whole value counts as gain: attack 120 after 100 gives +20,
    // after none +120.
    const rise = (now: number, before = 0): string => `+${BigNumberUtil.shotNumber(now - before)}`;
    com.tm('装载器_图').url = RefGame.resPath + soldier.imageDef;
    com.tm('文本_名字').text = soldier.name;
    com.tm('文本_等级').fill({ level: soldier.level });
    com.tm('文本_攻击力').text = BigNumberUtil.shotNumber(soldier.attack);
    com.tm('文本_血量').text = BigNumberUtil.shotNumber(soldier.life);
    com.tm('文本_增加攻击力').text = rise(soldier.attack, former?.attack);
    com.tm('文本_增加血量').text = rise(soldier.life, former?.life);
    com.tm('按钮_确定').setClick(this, this.closePanel);
  }
}
