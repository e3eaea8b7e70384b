import { clock } from '../../engine';
import { BaseImpl } from '../../framework/base/BaseImpl';
import { FW } from '../../framework/FW';
import { Game } from '../Game';

const FIRST = 3000;
const EVERY = 60_000;

/** Measures how long the network takes, where the channel names an address that wants to know. */
export class DelayProbe extends BaseImpl {
  static override readonly __cname: string = 'DelayProbe';

  netDelayCheckLogic(): void {
    const record = Game.AppNetwork.getNetDelayRecordUrl();
    if (!record) return;
    this.warn(`delayRecordUrl: ${record}`);
    clock.clearAll(this);
    clock.unscaledLoop(EVERY, this, this.probe);
    clock.unscaledOnce(FIRST, this, this.probeFirst);
  }

  private probeFirst(): void {
    void this.probe();
  }

  private async probe(): Promise<void> {
    const test = Game.AppNetwork.getNetDelayTestUrl();
    if (!test) return;
    const { result, rsp } = await FW.Http.get2(test, undefined, false, false);
    if (!result) {
      this.error('delayTestUrl error');
      return;
    }
    this.log('delayTestUrl ok');
    await this.record((rsp as { time?: number } | undefined)?.time);
  }

  private async record(time: number | undefined): Promise<void> {
    if (time === undefined) {
      this.error('netDelayRecordUrlLogic delayTime null');
      return;
    }
    const address = Game.AppNetwork.getNetDelayRecordUrl();
    if (!address) return;
    this.log(`delayRecord: ${time}`);
    const player = Game.ModelMgr.ModelPlayer.getCmdPlayer();
    const url = `${address}?time=${time}${player ? `&playerId=${player.id}` : ''}`;
    const { result } = await FW.Http.get2(url, undefined, false, false);
    if (result) this.log('delayRecordUrl ok');
    else this.error('delayRecordUrl error');
  }
}
