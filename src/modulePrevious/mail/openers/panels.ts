import { opens } from '../../../framework/gsm/opens';
import { CmdMailType } from '../../../netProto/CmdInterface';
import type { CmdMail, CmdMailBattlePlayer } from '../../../netProto/messages';
import { MAIL_TYPE } from '../../../script/controller/CtrlUtil';
import { PanelAttrCompare } from '../compare/PanelAttrCompare';
import { PanelAttrEffectSource } from '../compare/PanelAttrEffectSource';
import { PanelBattleMail } from '../PanelBattleMail';
import { PanelBuffMail } from '../PanelBuffMail';
import { PanelFamilyMail } from '../PanelFamilyMail';
import { PanelGatherMail } from '../PanelGatherMail';
import { PanelInvesDetailMail } from '../PanelInvesDetailMail';
import { PanelInvestigateMail } from '../PanelInvestigateMail';
import { PanelMail } from '../PanelMail';
import { PanelSystemMail } from '../PanelSystemMail';

/** Each mail in the panel of its kind. One of somebody else comes with his id. */
export const openers = {
  showPanelMail: opens(PanelMail, (tab: MAIL_TYPE = MAIL_TYPE.MAIL_SYSTEM) => tab),
  showPanelSystemMail: opens(PanelSystemMail),
  showPanelFamilyMail: opens(PanelFamilyMail),
  showPanelInvestigateMail: opens(PanelInvestigateMail),
  showPanelGatherMail: opens(PanelGatherMail),
  showPanelBuffMail: opens(PanelBuffMail),

  showPanelBattleMail: opens(PanelBattleMail, (info: CmdMail, sharePlayerId: bigint = 0n) => ({ info, sharePlayerId })),

  /** Without arrows where there is no list to go back to. */
  showPanelInvesDetailMail: opens(
    PanelInvesDetailMail,
    (info: CmdMail, sharePlayerId: bigint = 0n, notShowArrow: boolean = false) => ({ info, sharePlayerId, notShowArrow }),
  ),

  /** Compares the player with another one who was in the same battle. */
  showPanelAttrCompare: opens(PanelAttrCompare, (own: CmdMailBattlePlayer, other: CmdMailBattlePlayer) => [own, other] as const),
  showPanelAttrEffectSource: opens(PanelAttrEffectSource),

  /** Opens a whole mail that was read for a tab. */
  async showMailByCmdInfo(tab: MAIL_TYPE, mail: CmdMail, sharePlayerId = 0n): Promise<void> {
    if (tab === MAIL_TYPE.MAIL_SYSTEM) await openers.showPanelSystemMail(mail);
    else if (tab === MAIL_TYPE.MAIL_FAMILY) await openers.showPanelFamilyMail(mail);
    else await openers.showPanelCollectionMail(mail, sharePlayerId);
  },

  /** Opens one by its kind. */
  async showPanelCollectionMail(mail: CmdMail, sharePlayerId = 0n): Promise<void> {
    switch (mail.cmdMailType) {
      case CmdMailType.CmdMailType_system:
      case CmdMailType.CmdMailType_reward:
      case CmdMailType.CmdMailType_noshow_button:
        await openers.showPanelSystemMail(mail);
        break;
      case CmdMailType.CmdMailType_alliance:
        await openers.showPanelFamilyMail(mail);
        break;
      case CmdMailType.CmdMailType_spy:
      case CmdMailType.CmdMailType_spy_major_city:
      case CmdMailType.CmdMailType_bySpy:
      case CmdMailType.CmdMailType_advanced_spy:
        await openers.showPanelInvesDetailMail(mail, sharePlayerId);
        break;
      default:
        await openers.showPanelBattleMail(mail, sharePlayerId);
    }
  },
};

type Panels = typeof openers;

declare module '../CtrlMail' {
  interface CtrlMail extends Panels {}
}
