import { FW } from '../../framework/FW';
import { NetSocket } from '../../framework/net/NetSocket';
import { Game } from '../Game';

/** From now on nobody hears of events, pushes, caches and badges in this one's name. */
export function stopListening(caller: object): void {
  Game.removeCallerListener(caller);
  NetSocket.msgEventProxy.removeCallerListener(caller);
  FW.GameCacheMgr.removeCallerListenerAll(caller);
  Game.CtrlMgr.CtrlRedDot.eventProxy.removeCallerListener(caller);
}
