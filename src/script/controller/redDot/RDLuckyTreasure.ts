import { clock } from '../../../engine';
import { NetSocket } from '../../../framework/net/NetSocket';
import type { CmdLuckyTreasureInfoRspMsg } from '../../../netProto/messages';
import { stopListening } from '../../base/listening';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { EventCenterEventType } from '../EventCenter';
import { RedDotBase } from './RedDotBase';

/** Milliseconds until the model knows whether the draw is open on this day. */
const START = 1000;

/** A free draw of the lucky treasure. */
export class RDLuckyTreasure extends RedDotBase {
  static override readonly __cname: string = 'RDLuckyTreasure';

  private number = 0;

  override onEnterGame(): void {
    this.number = 0;
    // Also when the page of the draw has asked
    NetSocket.msgEventProxy.addListener('CmdLuckyTreasureInfoRspMsg', this, this.take);
    NetSocket.msgEventProxy.addListener('CmdLuckyTreasureDrawRspMsg', this, this.take);
    Game.addListener(EventCenterEventType.theNextDay, this, this.askSoon);
    this.askSoon();
  }

  override onExitGame(): void {
    clock.clearAll(this);
    stopListening(this);
  }

  protected count(): number {
    return this.number;
  }

  private askSoon(): void {
    clock.clearAll(this);
    clock.once(START, this, this.ask);
  }

  private ask(): void {
    if (Game.ModelMgr.ModelLuckyTreasure.checkIsOpen()) void Game.AppNetwork.send('CmdLuckyTreasureInfoReqMsg');
  }

  private take({ drawTimes, nextFreeTime }: Pick<CmdLuckyTreasureInfoRspMsg, 'drawTimes' | 'nextFreeTime'>): void {
    clock.clearAll(this);
    this.number = 0;
    const limit = Game.RefMgr.RefLuckyTreasureConfig.getData('drawLimitTimes')?.value ?? 0;
    if (drawTimes >= limit || !nextFreeTime) return;
    // The server's second must be over
    const wait = nextFreeTime + 1 - serverNow();
    if (wait > 0) clock.once(wait * 1000, this, this.light);
    else this.light();
  }

  private light(): void {
    this.number = 1;
  }
}
