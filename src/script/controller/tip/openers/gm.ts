/*
 * Gives `CtrlTip` the panels of testers. Typed text goes through `logicGm`, which opens the
 * console for a code word and tells the caller by its answer whether the text has been used up.
 */
import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { opensConsole } from '../../../utils/consoleCodes';
import { PanelGM } from '../gm/PanelGM';
import { PanelGMBtn } from '../gm/PanelGMBtn';
import { PanelBrowser } from '../gm/report/PanelBrowser';
import { PanelTest } from '../gm/systems/PanelTest';
import { PanelTest2 } from '../gm/systems/PanelTest2';
import { PanelTestVisible } from '../gm/systems/PanelTestVisible';

/** The tools of testers. */
export const openers = {
  /** The console opens for a word that they type; true if it has done so. */
  logicGm(typed: string): boolean {
    // Ordinary text leaves before anything has changed.
    if (!opensConsole(typed)) return false;
    FW.testMode = true;
    // Not awaited: the caller hears true before the panel is open.
    void openers.showPanelGM();
    return true;
  },

  showPanelGM: opens(PanelGM),
  showPanelGMBtn: opens(PanelGMBtn),
  showPanelBrowser: opens(PanelBrowser),
  showPanelTest: opens(PanelTest),
  showPanelTest2: opens(PanelTest2),
  showPanelTestVisible: opens(PanelTestVisible),

  // Closes the button first, then the console; `FW.testMode` stays on.
  async closeGMPanelAll(): Promise<void> {
    await FW.GamePanelMgr.removeGamePanelByClass(PanelGMBtn);
    await FW.GamePanelMgr.removeGamePanelByClass(PanelGM);
  },
};

type TestTools = typeof openers;

/**
 * Merges the types only; at run time this adds no method to the class.
 */
declare module '../CtrlTip' {
  interface CtrlTip extends TestTools {}
}
