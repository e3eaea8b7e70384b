import { logSink } from '../../../../framework/base/log';
import { Game } from '../../../Game';

const ID = /battle_id_/i;

/** What stands behind "battle_id_", or else a text without it, as it was typed: ids may have capitals. */
export function battleIdIn(text: string): string | undefined {
  const parts = text.split(ID);
  const id = parts[1] ?? parts[0];
  if (id) return id;
  logSink.write('error', 'battleId error');
  logSink.write('log', parts);
  return undefined;
}

/** Shows a battle that is over. */
export async function playReport(id: string): Promise<void> {
  await Game.CtrlMgr.CtrlTip.closeGMPanelAll();
  await (await Game.CtrlMgr.getCtrlBattle())?.playReportBattle(id);
}

/** Has the server make one up, as the line says. */
export async function playTest(line: string): Promise<void> {
  await Game.CtrlMgr.CtrlTip.closeGMPanelAll();
  await (await Game.CtrlMgr.getCtrlBattle())?.playTestBattle(line);
}
