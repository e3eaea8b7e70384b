import { FW } from '../../../../framework/FW';
import type { CmdGoods } from '../../../../netProto/messages';
import { PanelPrivilegeAsk } from '../PanelPrivilegeAsk';
import type { PrivilegeQuestion } from '../PanelPrivilegeAsk';
import { PanelSignTip } from '../PanelSignTip';
import { PanelUseOrnamentTips } from '../PanelUseOrnamentTips';
import type { FirstUse } from '../PanelUseOrnamentTips';

/** What has to do with the player himself: his picture, his looks, and that he has come. */
export const openers = {
  async showPanelSignTip(goods: readonly CmdGoods[] | undefined, loginDay: number): Promise<void> {
    if (goods?.length) await FW.GamePanelMgr.addGamePanel(PanelSignTip, { tlCmdGoods: goods, loginDay });
  },

  async showPanelPrivilegeAsk(question: PrivilegeQuestion): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelPrivilegeAsk, question);
  },

  async showPanelUseOrnamentTips(ornament: FirstUse): Promise<void> {
    await FW.GamePanelMgr.addGamePanel(PanelUseOrnamentTips, ornament);
  },
};

type Profile = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Profile {}
}
