/*
 * Closes the panel, then removes a chat that may be open, and only then opens the private one;
 * each step waits for the one before.
 */
import { FW } from '../../framework/FW';
import type { GamePanel } from '../../framework/gsm/GamePanel';
import type { CmdBasePlayer } from '../../netProto/messages';
import { PanelChat } from '../../script/controller/chat/PanelChat';
import { Game } from '../../script/Game';

/** Goes from a panel to a talk with somebody. */
export async function talkTo(panel: GamePanel, player: CmdBasePlayer): Promise<void> {
  await panel.closePanel();
  await FW.GamePanelMgr.removeGamePanelByClass(PanelChat);
  await Game.CtrlMgr.CtrlChat.showPanelChatPrivate(player);
}
