import { clock } from '../../../engine';
import { Game } from '../../Game';
import { serverNow } from '../../utils/serverCalendar';
import { EventCenterEventType } from '../EventCenter';
import { RedDotBase } from './RedDotBase';

/** Milliseconds: what matters more is asked first. */
const START = 3000;

/** A reward for having invited friends. */
export class RDActivityConveneTimes extends RedDotBase {
  static override readonly __cname: string = 'RDActivityConveneTimes';

  /** When the next one can be had, in seconds of the server. */
  private next = Infinity;

  override onEnterGame(): void {
    this.next = Infinity;
    Game.addListener(EventCenterEventType.theNextDay, this, this.askSoon);
    this.askSoon();
  }

  override onReconnectEnd(): void {
    this.askSoon();
  }

  override onExitGame(): void {
    clock.clear(this, this.ask);
    Game.removeCallerListener(this);
  }

  protected count(): number {
    return Number(this.next <= serverNow());
  }

  private askSoon(): void {
    if (Game.ModelMgr.ModelActivity.isOpenConvene()) clock.once(START, this, this.ask);
  }

  private async ask(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdActivityShareInfoReqMsg', {}, this);
    if (answer) this.checkNumber(Game.ModelMgr.ModelActivity.getConveneCD(answer.cmdActivityShare));
  }

  /** Seconds until the next reward, as `getConveneCD` counts them. */
  checkNumber(seconds: number): void {
    this.next = seconds < 0 ? Infinity : serverNow() + seconds;
  }
}
