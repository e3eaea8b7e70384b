/*
 * Names the college's screens and opens each through its controller, with fixed talents that stand
 * for the different states of a lesson.
 */
import { Game } from '../../script/Game';
import type { Screens } from '../../script/screens';
import type { CtrlCommandCollege } from './CtrlCommandCollege';

const college = async (): Promise<CtrlCommandCollege> => (await Game.CtrlMgr.getCtrlCommandCollege())!;
/**
 * Looks talents up by key instead of id. A key without a row would pass undefined on to the panel.
 */
const talent = (key: string) => Game.RefMgr.RefConductTalentByKey.getData(key)!;

export const screens: Screens = {
  talents: async () => (await college()).showPanel(),
  posts: async () => (await college()).showPanelCommandCollegeSelectType(0, true),
  // The panel requires a callback; this one does nothing, so no office changes through it.
  change: async () => (await college()).showPanelCommandCollegeResetJob({ type: 1, callback: () => undefined }),
  locked: async () => (await college()).showPanelCommandCollegeTalentShowLock(talent('steward_research')),
  // Under way, while something else is, and full
  running: async () => (await college()).showPanelCommandCollegeTalentLevelUp(talent('oil_build')),
  other: async () => (await college()).showPanelCommandCollegeTalentLevelUp(talent('steward_goldLoad')),
  full: async () => (await college()).showPanelCommandCollegeTalentLevelUp(talent('steward_gold')),
};
