import { FW } from '../../src/framework/FW';
import type { GamePanel } from '../../src/framework/gsm/GamePanel';
import type { TabActivityBase } from '../../src/script/controller/ActivityCommon/TabActivityBase';
import { PanelActivityBase } from '../../src/script/controller/ActivityCommon/PanelActivityBase';
import { Game } from '../../src/script/Game';
import { settled } from './game';
import { until } from '.';

/** Opens a page of the screens that list activities by the name of its class, and answers it once it is filled. */
export async function visit<T extends TabActivityBase>(name: string): Promise<T> {
  await (await Game.CtrlMgr.getCtrlActivity())!.showActivityPanel(name);
  const page = () => {
    const panel: GamePanel | undefined = FW.GamePanelMgr.getRunningGamePanel();
    const tab = panel instanceof PanelActivityBase ? panel.getRunningGameTab() : undefined;
    return tab?.className === name ? tab : undefined;
  };
  await until(() => !!page());
  await settled();
  return page() as unknown as T;
}
