/*
 * Opens goods notes in states worth looking at: far down the screen, on a box, and on a talent
 * that has no number among the goods.
 */
import { Game } from '../../../Game';
import { raisedBy } from '../../../ref/heroBonus';
import type { Screens } from '../../../screens';

export const screens: Screens = {
  'note at the lower edge': () => Game.CtrlMgr.CtrlTip.showPanelItemInfo(1_415_031, 0, 1100),
  'note on a box': () => Game.CtrlMgr.CtrlTip.showPanelItemInfo(504_014, 0, 500),
  'note on a talent': () => {
    // Needs these rows of skills and talents in the tables, since taking a field from a missing
    // row throws.
    const { name } = Game.RefMgr.RefSkill.getData(20_001)!;
    const { icon } = Game.RefMgr.RefHeroTalent.getData(1)!;
    return Game.CtrlMgr.CtrlTip.showPanelNotItemInfo({ x: 0, y: 400, name, desc: `${raisedBy(1)} +12.50%`, icon, quality: 1 });
  },
};
