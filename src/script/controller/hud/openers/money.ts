/*
 * Opens the panels that help a player short of gold or diamonds, and offers a first purchase. The
 * two panels for a shortage report it to the server first, but open without waiting for the reply.
 */
import { FW } from '../../../../framework/FW';
import { opens } from '../../../../framework/gsm/opens';
import { Task } from '../../../../framework/task/Task';
import type { Amount } from '../../../../framework/utils/BigNumberUtil';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import { watchDeparture } from '../../../stay/leaving';
import { PanelFreediamond } from '../money/PanelFreediamond';
import { PanelGetDiamond } from '../money/PanelGetDiamond';
import { PanelGetGolds } from '../money/PanelGetGolds';

/** Ways to more gold and diamonds. */
export const openers = {
  showPanelFreediamond: opens(PanelFreediamond),

  /** Closes once a purchase has brought as much as the player needs. */
  async showPanelGetGolds(needOpenSound = true, needCount?: Amount): Promise<void> {
    reportShortage(RefGame.keyGold);
    await FW.GamePanelMgr.addGamePanel(PanelGetGolds, { needOpenSound, needCount });
  },

  async showPanelGetDiamond(): Promise<void> {
    reportShortage(RefGame.keyDiamond);
    await FW.GamePanelMgr.addGamePanel(PanelGetDiamond);
  },

  /** Newcomers get their free hero first. */
  async offerFirstPurchase(): Promise<void> {
    // Taken before the wait, so that a departure during it is noticed.
    const isLeft = watchDeparture();
    // A departure ends the wait too, or it would go on for a player who never got a hero. That is
    // why isLeft is asked again afterwards.
    await Task.instance.waitUntil(() => !!Game.ModelMgr.ModelHero.getTlCmdHero().length || isLeft());
    if (!isLeft() && Game.AppSdk.isShowPayBtn()) await (await Game.CtrlMgr.getCtrlShopl())?.showPanelPayFrist(false, false, true);
  },
};

/** The server may have a pack for it. */
function reportShortage(key: string): void {
  // The report needs the id of the property, not its key. A key without a row would throw here,
  // before the panel opens.
  const { id } = Game.RefMgr.RefPlayerPropertyKey.getData(key)!;
  void Game.ModelMgr.ModelShop.sendRechargeBargainGiftUnenough(id);
}

type Money = typeof openers;

declare module '../CtrlUI' {
  interface CtrlUI extends Money {}
}
