import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import type { CmdBasePlayer, CmdCapitalOfficerSetRspMsg } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { Game } from '../../script/Game';
import { PanelCapitalAffair } from './affairs/PanelCapitalAffair';
import { PanelCapitalBuff } from './affairs/PanelCapitalBuff';
import { PanelCapitalChangeNotice } from './affairs/PanelCapitalChangeNotice';
import { PanelCapitalChangeServerName } from './affairs/PanelCapitalChangeServerName';
import { PanelCapitalGift } from './gifts/PanelCapitalGift';
import { PanelCapitalGiftBagSend } from './gifts/PanelCapitalGiftBagSend';
import { PanelCapitalGiftRecord } from './gifts/PanelCapitalGiftRecord';
import { PanelCapitalOfficer } from './officers/PanelCapitalOfficer';
import { PanelCapitalOfficerEff } from './officers/PanelCapitalOfficerEff';
import { PanelCapitalOfficerSet } from './officers/PanelCapitalOfficerSet';
import { PanelCapitalHistory } from './PanelCapitalHistory';
import { PanelCapitalRank } from './PanelCapitalRank';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlActivityCapital: CtrlActivityCapital;
  }
}

/** The capital: who has won it, who rules, and what he and his officers do for others. */
export class CtrlActivityCapital extends CtrlImpl {
  static override readonly __cname: string = 'CtrlActivityCapital';

  static get instance(): CtrlActivityCapital {
    return only(CtrlActivityCapital);
  }

  showPanelCapitalRank = opens(PanelCapitalRank);
  /** Who has ruled before. */
  showPanelCapitalHistory = opens(PanelCapitalHistory);

  showPanelCapitalOfficer = opens(PanelCapitalOfficer);
  showPanelCapitalOfficerEff = opens(PanelCapitalOfficerEff);
  /** Gives offices to a player. */
  showPanelCapitalOfficerSet = opens(PanelCapitalOfficerSet);

  showPanelCapitalGift = opens(PanelCapitalGift);
  showPanelCapitalGiftBagSend = opens(PanelCapitalGiftBagSend);
  showPanelCapitalGiftRecord = opens(PanelCapitalGiftRecord);

  showPanelCapitalAffair = opens(PanelCapitalAffair);
  /** What strengthens all for now. */
  showPanelCapitalBuff = opens(PanelCapitalBuff);
  showPanelCapitalChangeServerName = opens(PanelCapitalChangeServerName);
  showPanelCapitalChangeNotice = opens(PanelCapitalChangeNotice);

  /** Gives an office to a player, or with 0 takes it from its holder, once the player is sure, and tells when that is done. */
  async onCapitalOfficerChange(
    office: number,
    playerId: bigint,
    holder: CmdBasePlayer | undefined,
    done: (answer: CmdCapitalOfficerSetRspMsg) => unknown,
  ): Promise<void> {
    const change = async (): Promise<void> => {
      const answer = await Game.ModelMgr.ModelCapital.sendCmdCapitalOfficerSetReqMsg(office, playerId);
      if (answer) done(answer);
    };
    if (playerId || !holder) return change();
    await Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('您正在执行撤销官职的操作，是否确认继续撤销？'),
      isDouble: true,
      btn2Text: FW.G_W('撤销'),
      rightCallback: change,
    });
  }
}
