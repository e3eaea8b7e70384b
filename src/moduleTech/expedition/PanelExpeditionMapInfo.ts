import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { mapName } from './names';
import { pageOf, stateOf } from './unlocking';

/** Tells of a map, and leads to the one where the player is. */
export class PanelExpeditionMapInfo extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelExpeditionMapInfo';

  getPoolUrl() {
    return 'ui://expedition/组件_远征行动_地图信息' as const;
  }

  init({ index }: { readonly index: number }): void {
    const { com } = this;
    const area = Game.RefMgr.RefExpeditionArea.getData(index, false);
    if (!area) return this.error(`地图出错:${index}`);
    com.tm('组件_文本').text = area.desc;
    com.tm('文本_标题').text = mapName(area);
    com.tmc('状态').select(pageOf(stateOf(index, Game.ModelMgr.ModelExpedition.getCurMapIndex() ?? 1)));
    com.tm('按钮_确定').setClick(this, this.goOn);
  }

  private async goOn(): Promise<void> {
    const { CtrlExpedition } = Game.CtrlMgr;
    await CtrlExpedition!.hidePanelExpeditionMap();
    await this.closePanel();
    await CtrlExpedition!.showPanelExpeditionChapter();
  }
}
