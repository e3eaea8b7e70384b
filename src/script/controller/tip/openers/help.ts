/*
 * Picks the help panel for a row of `RefHelp` by its text first and its type second.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { PanelShowHelp } from '../help/PanelShowHelp';
import { PanelShowHelp1 } from '../help/PanelShowHelp1';
import { PanelShowHelp2, SECTION } from '../help/PanelShowHelp2';

export const openers = {
  /** Explains something, by its key in `RefHelp`. */
  async showPanelShowHelpByKey(key: string): Promise<void> {
    const row = Game.RefMgr.RefHelp.getData(key);
    // An unknown key is only logged: no panel opens and nothing is thrown.
    if (!row) return Game.CtrlMgr.CtrlTip.log('帮助表没有此字段');
    const explanation = { help: row.text, title: row.name };
    // Sections outweigh the type: a row of type 1 whose text contains `SECTION` still gets
    // `PanelShowHelp2`.
    if (row.text.includes(SECTION)) await FW.GamePanelMgr.addGamePanel(PanelShowHelp2, explanation);
    else await FW.GamePanelMgr.addGamePanel(row.type === 1 ? PanelShowHelp1 : PanelShowHelp, explanation);
  },
};

type Help = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Help {}
}
