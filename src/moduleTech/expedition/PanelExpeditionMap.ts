import { FW } from '../../framework/FW';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';
import { mapName } from './names';
import { lookAt, showState, unlock } from './unlocking';
import type { Place } from './unlocking';

type Item = ViewAt<'ui://expedition/组件_远征行动_地图项'>;
type Mist = ViewAt<'ui://expedition/组件_远征行动_地图锁'>;

/** Maps for which the world has places. */
const MOST = 10;

/** All maps of the expedition. Those that have opened since the player's last visit do so before his eyes. */
export class PanelExpeditionMap extends PanelFullBase {
  static override readonly __cname: string = 'PanelExpeditionMap';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_地图_界面' as const;
  }

  init(): void {
    const { ModelExpedition } = Game.ModelMgr;
    const current = ModelExpedition.getCurMapIndex() ?? 1;
    const last = ModelExpedition.getLstMapIndex() ?? current;
    ModelExpedition.setLstMapIndex(current);
    const world = this.com.tm('组件_地图');
    const maps = Game.RefMgr.RefExpeditionArea.getTlRef();
    world.tmc('地图数').selectedIndex = Math.min(MOST, Math.max(1, ...maps.map(({ data }) => data.id))) - 1;
    const places = maps.flatMap(({ data }): Place[] => {
      const item = this.getGuideCom({ index: data.id });
      if (!item) return [];
      item.setClick(this, () => void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionMapInfo({ index: data.id }));
      item.tm('牌', '文本_名字').text = mapName(data);
      return [{ number: data.id, item, spot: item, mist: world.getChild(`组件_地图锁${data.id}`) as Mist | undefined }];
    });
    for (const place of places) showState(place, last);
    const pane = world.scrollPane!;
    pane.bounce = false;
    const here = places.findLast(({ number }) => number <= last);
    if (here) lookAt(pane, here);
    if (last < current) void this.open(places, last, current);
  }

  /** The one of a map, for whoever points at it. */
  getGuideCom({ index }: { readonly index: number }): Item | undefined {
    return this.com.tm('组件_地图').getChild(`组件_地图项${index}`) as Item | undefined;
  }

  private async open(places: readonly Place[], from: number, to: number): Promise<void> {
    if (!(await unlock(this, this.com.tm('组件_地图').scrollPane!, places, from, to))) return;
    if (Game.ModelMgr.ModelExpedition.isAllPass()) Game.showTip(FW.G_W('已全部通过'));
    else void Game.CtrlMgr.CtrlExpedition!.showPanelExpeditionMapInfo({ index: to });
  }
}
