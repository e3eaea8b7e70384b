import { clock } from '../../../engine';
import { NetSocket } from '../../../framework/net/NetSocket';
import type { CmdLuckyTreasureInfoRspMsg } from '../../../netProto/messages';
import { stopListening } from '../../../framework/event/listening';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { EventCenterEventType } from '../EventCenter';
import { RedDotBase } from './RedDotBase';

/** Milliseconds until the model knows whether the draw is open on this day. */
const START = 1000;

/** A free draw of the lucky treasure. */
export class RDLuckyTreasure extends RedDotBase {
  static override readonly __cname: string = 'RDLuckyTreasure';

  /** When the next one can be had, in seconds of the server. */
  private next = Infinity;

  override onEnterGame(): void {
    this.next = Infinity;
    // Also when the page of the draw has asked
    NetSocket.msgEventProxy.addListener('CmdLuckyTreasureInfoRspMsg', this, this.take);
    NetSocket.msgEventProxy.addListener('CmdLuckyTreasureDrawRspMsg', this, this.take);
    Game.addListener(EventCenterEventType.theNextDay, this, this.askSoon);
    this.askSoon();
  }

  override onReconnectEnd(): void {
    this.askSoon();
  }

  override onExitGame(): void {
    clock.clear(this, this.ask);
    stopListening(this);
  }

  protected count(): number {
    return Number(this.next <= serverNow() && Game.ModelMgr.ModelLuckyTreasure.checkIsOpen());
  }

  private askSoon(): void {
    clock.once(START, this, this.ask);
  }

  private ask(): void {
    if (Game.ModelMgr.ModelLuckyTreasure.checkIsOpen()) void Game.AppNetwork.sendQuiet('CmdLuckyTreasureInfoReqMsg');
  }

  private take({ drawTimes, nextFreeTime }: Pick<CmdLuckyTreasureInfoRspMsg, 'drawTimes' | 'nextFreeTime'>): void {
    const limit = Game.RefMgr.RefLuckyTreasureConfig.setting('drawLimitTimes') ?? 0;
    // Until that second is over the server may refuse
    this.next = drawTimes < limit && nextFreeTime ? nextFreeTime + 1 : Infinity;
  }
}
