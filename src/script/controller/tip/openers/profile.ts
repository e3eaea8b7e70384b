import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import type { CmdGoods } from '../../../../netProto/messages';
import { PanelPrivilegeAsk } from '../PanelPrivilegeAsk';
import { PanelSignTip } from '../PanelSignTip';
import { PanelUseOrnamentTips } from '../PanelUseOrnamentTips';

/** What has to do with the player himself: his picture, his looks, and that he has come. */
export const openers = {
  async showPanelSignTip(goods: readonly CmdGoods[] | undefined, loginDay: number): Promise<void> {
    if (goods?.length) await FW.GamePanelMgr.addGamePanel(PanelSignTip, { tlCmdGoods: goods, loginDay });
  },

  showPanelPrivilegeAsk: opens(PanelPrivilegeAsk),

  showPanelUseOrnamentTips: opens(PanelUseOrnamentTips),
};

type Profile = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Profile {}
}
