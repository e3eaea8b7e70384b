/*
 * Maps the names of screens to functions that open panels of heroes, their skills and books. Every
 * entry first awaits `heroes()`, so the hero controller is there before one of its openers is
 * called.
 */
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const heroes = async () => (await Game.CtrlMgr.getCtrlHero())!;

/** One who wears a whole suite, and one whom the veteran hasn't found yet. */
const [BRANNOC, LISBET] = [1_200_001, 1_200_027];
const SUNNA = 1_200_002;

export const screens: Screens = {
  list: async () => (await heroes()).showPanelHeroList(),
  hero: async () => (await heroes()).showPanelHero(BRANNOC),
  missing: async () => (await heroes()).showPanelHero(LISBET),
  skills: async () => (await heroes()).showPanelHero(SUNNA, 'TabHeroAttrSkill'),
  skill: async () => (await heroes()).showPanelHeroSkillItem(1_411_103, 100, 700, SUNNA, 3),
  // With `false` and a lesson the books are there to be learned by that hero at that place;
  // `library` passes `true` and no lesson.
  lesson: async () => (await heroes()).openReadSkill(false, { heroRefId: SUNNA, site: 3 }),
  library: async () => (await heroes()).openReadSkill(true),
  resolve: async () => (await heroes()).showPanelSkillResolve([1_411_102, 4]),
  pages: async () => (await heroes()).showPabelHeroSkillExchan(),
  exchange: async () => {
    await (await heroes()).showPabelHeroSkillExchan();
    // The panel must be open before its button can be pressed, hence the `await` above.
    await press('按钮_确定');
  },
  sources: async () => (await heroes()).showPanelHeroSkillSource(),
  choice: async () => {
    // The opener's promise is dropped, so this entry ends without waiting for it.
    void (await heroes()).showPanelHeroSel({ tlData: Game.ModelMgr.ModelHero.getTlCmdHero(true), callback() {} });
  },
};
