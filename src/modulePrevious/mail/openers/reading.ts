import { FW } from '../../../framework/FW';
import { CmdMailTable, CmdMailType } from '../../../netProto/CmdInterface';
import type { CmdMailRead } from '../../../netProto/messages';
import type { MAIL_TYPE } from '../../../script/controller/CtrlUtil';
import { Game } from '../../../script/Game';
import type { Listed } from '../handling';
import { PanelInvestigateMail } from '../PanelInvestigateMail';
import { openers as panels } from './panels';

const { CmdMailTable_battle, CmdMailTable_collection } = CmdMailTable;
const { CmdMailType_bySpy, CmdMailType_collect, CmdMailType_spy } = CmdMailType;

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
    const former = FW.GamePanelMgr.getGamePanelByClass(PanelInvestigateMail);
    // The mail box below keeps its order, by which the new one counts its place
    if (former) former.isIgnoreCloseToBecomeTopOther = true;
    await former?.closePanel();
    await panels.showPanelInvestigateMail(answer.tlCmdMail);
  },

  /** All that armies have brought home from fields. */
  async requestCollect(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdMailInnerCollectReqMsg', { cmdMailTable: CmdMailTable_battle });
    if (answer) await panels.showPanelGatherMail(answer.tlCmdMail);
  },

  /** Opens what a row of the mail box stands for: a mail, or all reports of a kind. */
  async openRow(tab: MAIL_TYPE, { cmdMailType, collection, id, type }: Listed): Promise<void> {
    if (cmdMailType === CmdMailType_collect) await openers.requestCollect();
    else if (!id || [CmdMailType_spy, CmdMailType_bySpy].includes(cmdMailType)) await openers.requestSpy(collection);
    else await openers.requestRead(tab, { id, type });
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
  const known = ModelMail.getTlCmdMail(tab).find(({ id, type }) => id === row.id && type === row.type);
  if (known) await panels.showMailByCmdInfo(tab, known);
  else await openers.openRow(tab, row);
}

type Reading = typeof openers;

declare module '../CtrlMail' {
  interface CtrlMail extends Reading {}
}
