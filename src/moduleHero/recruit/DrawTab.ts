import { only } from '../../framework/base/only';
import { FW } from '../../framework/FW';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { childOf, write } from '../../script/controller/common/rows/children';
import { EventCenterEventType } from '../../script/controller/EventCenter';
import { askToSpend } from '../../script/controller/tip/askToSpend';
import { Told } from '../../script/controller/tip/Told';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewPropertyItem } from '../../script/view/ViewPropertyItem';
import type { Component } from '../../uikit';

/** Base of tabs where players draw for tickets, or for diamonds in place of those that are missing. */
export abstract class DrawTab extends AppGameTabUsePool {
  static override readonly __cname: string = 'DrawTab';

  /** Diamonds that the draw takes beside the tickets. */
  private _recruitConsum = 0;

  init(): void {
    // Some draws are limited for a day
    Game.addListener(EventCenterEventType.theNextDay, this, this.askInfo);
  }

  protected abstract askInfo(): unknown;
  protected abstract question(price: number, missing: number): string;
  /** Tells whether the server has granted the draw. */
  protected abstract request(): Promise<unknown>;

  /** For tabs that remember only while they are open that the player doesn't want to be asked. */
  protected askAgain(): void {
    only(Told).delete(this.className);
  }

  /** Tells the player if the day has fewer draws left than he wants. */
  protected checkRest(times: number, left: number): boolean {
    if (times > left) Game.showTip(FW.G_W('今日剩余招募次数不足'));
    return times <= left;
  }

  /** Asks first where tickets are missing, each of which costs so many diamonds. */
  protected draw(missing: number, each: number): void {
    this._recruitConsum = 0;
    if (missing > 0) this.openTipsPanel(missing, each);
    else void this.sendRecruit();
  }

  protected openTipsPanel(missing: number, each: number): void {
    const price = each * missing;
    this._recruitConsum = price;
    askToSpend(this.className, this.question(price, missing), () => this.sendRecruit(), price);
  }

  private async sendRecruit(): Promise<void> {
    const { _recruitConsum: price } = this;
    if (this.isDestroyed()) return;
    if (price > 0 && !Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, RefGame.keyDiamond, true)) return;
    if (await this.request()) Game.AppSdk.sendAdjustEvent('Draw');
  }

  protected showTickets(button: Component, ticket: number, number: number): void {
    (childOf(button, '组件_通用_资源') as ViewPropertyItem).updateByRefId(ticket);
    write(button, '文本_需要数量', number);
  }
}
