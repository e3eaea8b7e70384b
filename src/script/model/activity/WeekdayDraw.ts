import { EventCenterEventType } from '../../controller/EventCenter';
import { Game } from '../../Game';
import type { DaysRun } from '../ModelActivity';
import { ModelImpl } from '../ModelImpl';

/** A draw that is open on some days of the week. */
export abstract class WeekdayDraw extends ModelImpl {
  static override readonly __cname: string = 'WeekdayDraw';

  private isOpen = false;

  /** Days, from 1, Monday, to 7. */
  abstract getTime(): readonly number[] | undefined;

  onEnterGame(): void {
    this.updateOpenFlag();
    Game.addListener(EventCenterEventType.theNextDay, this, this.updateOpenFlag);
  }

  onExitGame(): void {
    Game.removeCallerListener(this);
  }

  updateOpenFlag(): void {
    this.isOpen = this.checkIsOpen1();
  }

  /** As it was when the server's day began: it stays open until the next one does. */
  checkIsOpen(): boolean {
    return this.isOpen;
  }

  checkIsOpen1(): boolean {
    return Game.ModelMgr.ModelActivity.checkIsOpen(this.getTime());
  }

  getTimeStartEnd(): DaysRun {
    return Game.ModelMgr.ModelActivity.getTimeStartEnd(this.getTime());
  }
}
