import { clock } from '../../../engine';
import { Game } from '../../Game';
import { RedDotBase } from './RedDotBase';

/** Milliseconds: what matters more is asked first. */
const START = 3000;

/** A reward for having invited friends. */
export class RDActivityConveneTimes extends RedDotBase {
  static override readonly __cname: string = 'RDActivityConveneTimes';

  private number = 0;

  override onEnterGame(): void {
    this.number = 0;
    if (Game.ModelMgr.ModelActivity.isOpenConvene()) clock.once(START, this, this.ask);
  }

  override onExitGame(): void {
    clock.clearAll(this);
  }

  protected count(): number {
    return this.number;
  }

  private ask(): void {
    void Game.AppNetwork.send('CmdActivityShareInfoReqMsg', {}, this, ({ cmdActivityShare }) =>
      this.checkNumber(Game.ModelMgr.ModelActivity.getConveneCD(cmdActivityShare)),
    );
  }

  /** Seconds until the next reward, as `getConveneCD` counts them. */
  checkNumber(seconds: number): void {
    clock.clearAll(this);
    this.number = Number(seconds === 0);
    if (seconds > 0) clock.once(seconds * 1000, this, this.checkNumber, [0]);
  }
}
