/*
 * Names the screens of the league's settings and opens them through the league's controller, which
 * is awaited first. `writing` goes one step further than the others and presses the edit button of
 * the declaration.
 */
import { Game } from '../../script/Game';
import { press } from '../../script/press.tour';
import type { Screens } from '../../script/screens';

const league = async () => (await Game.CtrlMgr.getCtrlLeague())!;

/** Of the player's own league. */
const declaration = async () => (await league()).showPanelLeagueDeclar();

async function writing(): Promise<void> {
  // Awaited, since the button can be pressed only once the panel is there.
  await declaration();
  await press('按钮_编辑');
}

export const screens: Screens = {
  menu: async () => (await league()).showPanelLeagueSet(),
  rights: async () => (await league()).showPanelLeaguePower(),
  declaration,
  writing,
  others: async () => (await league()).showPanelLeagueDeclar({ id: 2n }),
  mail: async () => (await league()).showPanelLeagueMail(),
  help: async () => (await league()).showPanelLeagueHelp(),
  move: async () => (await league()).showPanelLeagueMoveCtiyTips(),
};
