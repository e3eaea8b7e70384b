import type { CmdMail } from '../../netProto/messages';
import { Game } from '../../script/Game';

/** What scouts have seen whom a card has sent. */
export async function showScoutReport(report: CmdMail): Promise<void> {
  await (await Game.CtrlMgr.getCtrlMail())?.showPanelInvesDetailMail(report, undefined, true);
}
