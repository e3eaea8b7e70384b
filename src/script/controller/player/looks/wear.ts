import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { Ornament } from '../../../ref/rows/ornaments';

/** Answer of the server when a look needs more room than the city has around it. */
const TOO_SMALL = 1;

/** Puts a look on, whatever becomes of the view that asks for it. The player is asked first where the room doesn't suffice. */
export async function wear({ id, type }: Pick<Ornament, 'id' | 'type'>): Promise<void> {
  const { CtrlPlayer, CtrlTip } = Game.CtrlMgr;
  const answer = await Game.AppNetwork.send('CmdOrnamentUseReqMsg', { type, refId: id }, CtrlPlayer);
  if (!answer) return;
  if (answer.areaNoEnough !== TOO_SMALL) Game.showTip(FW.G_W('修改成功!'));
  else if (!answer.firstUseOrnament) void CtrlTip.showPanelUseOrnamentTips({ type, id });
}
