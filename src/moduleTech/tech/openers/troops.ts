/*
 * Opens the screens for strengthening soldiers, and adds these calls to the type of `CtrlTech`.
 * Entries made with `opens` pair a panel class with a function that packs positional arguments
 * into the one object that the panel's `init` takes apart. The argument order is thus fixed here,
 * while the panels go by field name.
 */
import { FW } from '../../../framework/FW';
import { opens } from '../../../framework/gsm/opens';
import { PanelTechBuJianHeCheng } from '../parts/PanelTechBuJianHeCheng';
import { PanelTechBuJianList } from '../parts/PanelTechBuJianList';
import { PanelTechBuJianQiangHua } from '../parts/PanelTechBuJianQiangHua';
import { PanelTechBuduiCenter } from '../troops/PanelTechBuduiCenter';
import { PanelTechKeZhiLevelUp } from '../troops/PanelTechKeZhiLevelUp';

/** What strengthens soldiers. */
export const openers = {
  /** On a tab by its name; parts come first. */
  async showPanelTechBuduiCenter(tabName?: string): Promise<void> {
    const centre = await FW.GamePanelMgr.addGamePanel(PanelTechBuduiCenter);
    // The centre turns its automatic first tab off, so this call picks one; an empty name also
    // leads to the parts.
    centre?.swithToTab(tabName || 'TabTechBuJian');
  },

  showPanelTechLevelUpKeZhi: opens(PanelTechKeZhiLevelUp, (refId: number) => ({ refId })),

  /** For a place, in place of what that carries. */
  showPanelTechBuJianList: opens(PanelTechBuJianList, (site: number, selectedId: number | undefined, type: number) => ({
    site,
    selectedId,
    type,
  })),

  showPanelTechBuJianQiangHua: opens(PanelTechBuJianQiangHua, (site: number, refId: number, type: number) => ({
    refId,
    site,
    type,
  })),

  /** What a place carries. */
  showPanelTechBuJianHeCheng: opens(PanelTechBuJianHeCheng, (id: number) => ({ id })),
};

type Troops = typeof openers;

/**
 * Merges types only and adds nothing at run time.
 */
declare module '../CtrlTech' {
  interface CtrlTech extends Troops {}
}
