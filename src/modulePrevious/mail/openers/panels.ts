import { opens } from '../../../framework/gsm/opens';
import { CmdMailType } from '../../../netProto/CmdInterface';
import type { CmdMail } from '../../../netProto/messages';
import { MAIL_TYPE } from '../../../script/controller/CtrlUtil';
import { toCome } from '../../../script/later';
import { PanelBattleMail } from '../PanelBattleMail';
import { PanelInvesDetailMail } from '../PanelInvesDetailMail';
import { PanelInvestigateMail } from '../PanelInvestigateMail';

/** Each mail in the panel of its kind. One of somebody else comes with his id. */
export const openers = {
  showPanelInvestigateMail: opens(PanelInvestigateMail),

  showPanelBattleMail: opens(PanelBattleMail, (info: CmdMail, sharePlayerId: bigint = 0n) => ({ info, sharePlayerId })),

  /** Without arrows where there is no list to go back to. */
  showPanelInvesDetailMail: opens(
    PanelInvesDetailMail,
    (info: CmdMail, sharePlayerId: bigint = 0n, notShowArrow: boolean = false) => ({ info, sharePlayerId, notShowArrow }),
  ),

  /** Opens a whole mail that was read for a tab. */
  async showMailByCmdInfo(tab: MAIL_TYPE, mail: CmdMail, sharePlayerId = 0n): Promise<void> {
    if (tab === MAIL_TYPE.MAIL_SYSTEM || tab === MAIL_TYPE.MAIL_FAMILY) return toCome();
    switch (mail.cmdMailType) {
      case CmdMailType.CmdMailType_battle:
        await openers.showPanelBattleMail(mail, sharePlayerId);
        return undefined;
      case CmdMailType.CmdMailType_spy:
      case CmdMailType.CmdMailType_spy_major_city:
      case CmdMailType.CmdMailType_bySpy:
      case CmdMailType.CmdMailType_advanced_spy:
        await openers.showPanelInvesDetailMail(mail, sharePlayerId);
        return undefined;
      default:
        return toCome();
    }
  },
};

type Panels = typeof openers;

declare module '../CtrlMail' {
  interface CtrlMail extends Panels {}
}
