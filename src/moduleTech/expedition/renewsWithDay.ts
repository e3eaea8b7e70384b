import type { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { renews } from '../../script/utils/renews';

/** Shows a panel of the expedition anew on each new day: other heroes may be worth more then. */
export const renewsWithDay = <T extends AppGamePanelUsePool>(panel: T, show: (this: T) => unknown): void =>
  renews(panel, async () => {
    const answer = await Game.AppNetwork.sendQuiet('CmdExpeditionInfoReqMsg', {}, panel);
    if (!answer) return;
    Game.ModelMgr.ModelExpedition.setData(answer);
    show.call(panel);
  });
