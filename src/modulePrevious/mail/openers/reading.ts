import { FW } from '../../../framework/FW';
import { CmdMailTable, CmdMailType } from '../../../netProto/CmdInterface';
import type { CmdMailRead } from '../../../netProto/messages';
import type { MAIL_TYPE } from '../../../script/controller/CtrlUtil';
import { Game } from '../../../script/Game';
import { toCome } from '../../../script/later';
import { PanelInvestigateMail } from '../PanelInvestigateMail';
import { openers as panels } from './panels';

const { CmdMailTable_battle, CmdMailTable_collection } = CmdMailTable;

type Key = Pick<CmdMailRead, 'id'> & Partial<CmdMailRead>;

/** Mails are read whole only when the player wants to see them. */
export const openers = {
  async requestRead(tab: MAIL_TYPE, cmdMailRead: Key): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdMailReadReqMsg', { cmdMailRead, cmdMailTable: tab + 1 });
    if (!answer?.cmdMail) return;
    Game.ModelMgr.ModelMail.setTlAllCmdMail(answer.cmdMail);
    await panels.showMailByCmdInfo(tab, answer.cmdMail);
  },

  /** One that another player has shared. */
  async showMailReadElse(targetPlayerId: bigint, tab: MAIL_TYPE, cmdMailRead: Key): Promise<void> {
    const request = { targetPlayerId, cmdMailRead, cmdMailTable: tab + 1 };
    const answer = await Game.AppNetwork.send('CmdMailReadElseReqMsg', request);
    if (answer?.cmdMail) await panels.showMailByCmdInfo(tab, answer.cmdMail, targetPlayerId);
  },

  /** All that scouts have reported, or what the player has kept of it. */
  async requestSpy(collection: boolean): Promise<void> {
    const cmdMailTable = collection ? CmdMailTable_collection : CmdMailTable_battle;
    const answer = await Game.AppNetwork.send('CmdMailInnerSpyReqMsg', { cmdMailTable });
    if (!answer) return;
    await FW.GamePanelMgr.removeGamePanelByClass(PanelInvestigateMail);
    await panels.showPanelInvestigateMail(answer.tlCmdMail);
  },

  // ---- From one mail to the next ----

  showNextMail: (tab: MAIL_TYPE, index: number): Promise<void> => showMailAt(tab, index + 1),

  showPreviousMail: (tab: MAIL_TYPE, index: number): Promise<void> => showMailAt(tab, index - 1),
};

/** Beyond the ends of the list there is none. */
async function showMailAt(tab: MAIL_TYPE, index: number): Promise<void> {
  const { ModelMail } = Game.ModelMgr;
  const row = ModelMail.getTlCmdMailView(tab)[index];
  if (!row) return;
  const { id, type, cmdMailType, collection } = row;
  const known = ModelMail.getTlCmdMail(tab).find((mail) => mail.id === id && mail.type === type);
  if (known) await panels.showMailByCmdInfo(tab, known);
  else if (id) await openers.requestRead(tab, { id, type });
  // One row stands for all reports of their kind
  else if (cmdMailType === CmdMailType.CmdMailType_collect) toCome();
  else await openers.requestSpy(collection);
}

type Reading = typeof openers;

declare module '../CtrlMail' {
  interface CtrlMail extends Reading {}
}
