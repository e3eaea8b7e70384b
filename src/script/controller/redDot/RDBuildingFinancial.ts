import { clock } from '../../../engine';
import { NetSocket } from '../../../framework/net/NetSocket';
import { stopListening } from '../../../framework/event/listening';
import { Game } from '../../Game';
import { EventCenterEventType } from '../EventCenter';
import { RedDotBase } from './RedDotBase';
import { RedDotType } from './RedDotType';

/** The reward of the bank: the server tells of it, and so does the building when its bar is full. */
export class RDBuildingFinancial extends RedDotBase {
  static override readonly __cname: string = 'RDBuildingFinancial';

  private number = 0;

  override onEnterGame(): void {
    this.number = 0;
    clock.defer(this, this.update);
    Game.CtrlMgr.CtrlRedDot.eventProxy.addListener(RedDotType.RDActivityFunancial, this, this.update);
    Game.addListener(EventCenterEventType.buildingFinancialRD, this, () => this.set('setRD', 1));
    NetSocket.msgEventProxy.addListener('CmdFinancialRewardRspMsg', this, () => this.set('clearRD', 0));
  }

  override onExitGame(): void {
    clock.clearAll(this);
    stopListening(this);
  }

  protected count(): number {
    return this.number;
  }

  private update(): void {
    this.set('updateRDBuildingFinancial', Game.ModelMgr.ModelRedDot.getRD(RedDotType.RDActivityFunancial).getNumber());
  }

  private set(cause: string, number: number): void {
    this.log(`${cause} ${this.number} ${number}`);
    this.number = number;
  }
}
