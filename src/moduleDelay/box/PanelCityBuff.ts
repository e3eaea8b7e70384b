/*
 * Fills the shared list of bonuses with those of the whole city, asked from the server and turned
 * into rows by `cityBonuses`. When a row reports that its queue has ended, the rows with queues
 * are dropped locally, without asking again.
 */
import { cityBonuses, showBonus, tellQueueEnd } from '../../script/controller/common/cityEffects';
import type { Bonus } from '../../script/controller/common/cityEffects';
import { Game } from '../../script/Game';
import { BuffPanel } from './PanelBuff';
import type { BuffRow } from './PanelBuff';

/** All that the city does for the player, in battles and otherwise. */
export class PanelCityBuff extends BuffPanel<Bonus> {
  static override readonly __cname: string = 'PanelCityBuff';

  protected async request(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdBaseCityEffectReqMsg', {}, this);
    if (!answer) return;
    this.tlDataInfo = cityBonuses(answer.tlCmdBaseCityEffect);
    this.updateView();
  }

  protected renderItem(_index: number, item: BuffRow, row: Bonus): void {
    showBonus(item, row, () => this.endQueue());
  }

  private endQueue(): void {
    // Drops every row that has a `queue`, not just the one that ended. Titles and other bonuses
    // stay.
    this.tlDataInfo = this.tlDataInfo.filter((row) => !('queue' in row));
    tellQueueEnd();
    this.updateView();
  }
}
