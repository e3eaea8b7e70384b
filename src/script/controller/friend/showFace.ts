import type { CmdBasePlayer } from '../../../netProto/messages';
import { Game } from '../../Game';
import type { ViewPlayerHead } from '../../view/ViewPlayerHead';

/** Shows a player's head in his frame. A tap may open his card, and then does nothing else to the row around it. */
export function showFace(head: ViewPlayerHead, player: CmdBasePlayer, opensCard = false): void {
  const { gender, headFrameRefId, id, img } = player;
  head.updateHead(img, gender, !!headFrameRefId, headFrameRefId);
  head.removeClick();
  if (!opensCard) return;
  head.setClick(null, (event) => {
    event.stop();
    void Game.CtrlMgr.CtrlPlayerInfo.showPanel(id);
  });
}
