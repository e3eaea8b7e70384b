import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { opens } from '../../framework/gsm/opens';
import { CmdMailTable, CmdMailType } from '../../netProto/CmdInterface';
import type { CmdBasePlayer, CmdMail, CmdMailRead } from '../../netProto/messages';
import { CtrlImpl } from '../../script/controller/CtrlImpl';
import { MAIL_TYPE } from '../../script/controller/CtrlUtil';
import { bigTypeKey } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import { toCome } from '../../script/later';
import { PanelBattleMail } from './PanelBattleMail';
import { PanelInvesDetailMail } from './PanelInvesDetailMail';
import { PanelInvestigateMail } from './PanelInvestigateMail';
import type { Investigation } from './payloads';

declare module '../../script/controller/bundles' {
  interface Built {
    CtrlMail: CtrlMail;
  }
}

const { CmdMailTable_system, CmdMailTable_battle, CmdMailTable_alliance, CmdMailTable_collection } = CmdMailTable;

type Key = Pick<CmdMailRead, 'id'> & Partial<CmdMailRead>;

/** Reads mails and opens each in the panel of its kind. */
export class CtrlMail extends CtrlImpl {
  static override readonly __cname: string = 'CtrlMail';

  static get instance(): CtrlMail {
    return only(CtrlMail);
  }

  showPanelInvestigateMail = opens(PanelInvestigateMail);

  // ---- Panels. A mail of somebody else comes with his id ----

  async showPanelBattleMail(info: CmdMail, sharePlayerId = 0n): Promise<void> {
    const panel = await FW.GamePanelMgr.addGamePanel(PanelBattleMail, { info, sharePlayerId });
    panel?.update(info, sharePlayerId);
  }

  /** Without arrows where there is no list to go back to. */
  async showPanelInvesDetailMail(info: CmdMail, sharePlayerId = 0n, notShowArrow = false): Promise<void> {
    const shown = { info, sharePlayerId, notShowArrow };
    (await FW.GamePanelMgr.addGamePanel(PanelInvesDetailMail, shown))?.update(shown);
  }

  /** Opens a whole mail that was read for a tab. */
  async showMailByCmdInfo(tab: MAIL_TYPE, mail: CmdMail, sharePlayerId = 0n): Promise<void> {
    if (tab === MAIL_TYPE.MAIL_SYSTEM || tab === MAIL_TYPE.MAIL_FAMILY) return toCome();
    switch (mail.cmdMailType) {
      case CmdMailType.CmdMailType_battle:
        return this.showPanelBattleMail(mail, sharePlayerId);
      case CmdMailType.CmdMailType_spy:
      case CmdMailType.CmdMailType_spy_major_city:
      case CmdMailType.CmdMailType_bySpy:
      case CmdMailType.CmdMailType_advanced_spy:
        return this.showPanelInvesDetailMail(mail, sharePlayerId);
      default:
        return toCome();
    }
  }

  // ---- Reading ----

  async requestRead(tab: MAIL_TYPE, cmdMailRead: Key): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdMailReadReqMsg', { cmdMailRead, cmdMailTable: tab + 1 });
    if (!answer?.cmdMail) return;
    Game.ModelMgr.ModelMail.setTlAllCmdMail(answer.cmdMail);
    await this.showMailByCmdInfo(tab, answer.cmdMail);
  }

  /** One that another player has shared. */
  async showMailReadElse(targetPlayerId: bigint, tab: MAIL_TYPE, cmdMailRead: Key): Promise<void> {
    const request = { targetPlayerId, cmdMailRead, cmdMailTable: tab + 1 };
    const answer = await Game.AppNetwork.send('CmdMailReadElseReqMsg', request);
    if (answer?.cmdMail) await this.showMailByCmdInfo(tab, answer.cmdMail, targetPlayerId);
  }

  /** All that scouts have reported, or what the player has kept of it. */
  async requestSpy(collection: boolean): Promise<void> {
    const cmdMailTable = collection ? CmdMailTable_collection : CmdMailTable_battle;
    const answer = await Game.AppNetwork.send('CmdMailInnerSpyReqMsg', { cmdMailTable });
    if (!answer) return;
    await FW.GamePanelMgr.removeGamePanelByClass(PanelInvestigateMail);
    await this.showPanelInvestigateMail(answer.tlCmdMail);
  }

  // ---- From one mail to the next ----

  async showNextMail(tab: MAIL_TYPE, index: number): Promise<void> {
    await this.showMailAt(tab, index + 1);
  }

  async showPreviousMail(tab: MAIL_TYPE, index: number): Promise<void> {
    await this.showMailAt(tab, index - 1);
  }

  private async showMailAt(tab: MAIL_TYPE, index: number): Promise<void> {
    const { ModelMail } = Game.ModelMgr;
    const row = ModelMail.getTlCmdMailView(tab)[index];
    if (!row) return this.log(index < 0 ? '已经是第一封邮件' : '已经是最后一封邮件');
    const { id, type, cmdMailType, collection } = row;
    const known = ModelMail.getTlCmdMail(tab).find((mail) => mail.id === id && mail.type === type);
    if (known) return this.showMailByCmdInfo(tab, known);
    if (id) return this.requestRead(tab, { id, type });
    // One row stands for all reports of their kind
    if (cmdMailType === CmdMailType.CmdMailType_collect) toCome();
    else await this.requestSpy(collection);
  }

  // ---- What mails are ----

  /** Where the server keeps mails of a kind. */
  getMailTable(cmdMailType: CmdMailType): CmdMailTable {
    switch (cmdMailType) {
      case CmdMailType.CmdMailType_system:
      case CmdMailType.CmdMailType_reward:
        return CmdMailTable_system;
      case CmdMailType.CmdMailType_alliance:
        return CmdMailTable_alliance;
      default:
        return CmdMailTable_battle;
    }
  }

  /**
   * Whom scouts have looked at. A field belongs to whoever is listed without an army; he leaves the list, which has those who
   * defend the place then.
   */
  getDataSpy({ tlCmdMailBattlePlayer: players, worldType }: Investigation): CmdBasePlayer | undefined {
    const isField = players.length > 1 && bigTypeKey(worldType) === 'resfield';
    const owner = isField ? players.findIndex((each) => !each.tlCmdMailBattlePlayerFormation.length) : -1;
    const target = (owner < 0 ? players[0] : players.splice(owner, 1)[0])?.cmdBasePlayer;
    Game.ModelMgr.ModelMultiLanguage.parseLanguageContentPlayerName(target);
    return target;
  }
}
