import { FW } from '../../../../framework/FW';
import type { Component, ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { GetWay } from '../../../ref/rows/screens';
import type { OpenWay } from './getWays';

/** `type` of the row that stands above all ways. */
const HEADER = 1;

/** Base of windows that tell where to get something. */
export abstract class WaysPanel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'WaysPanel';

  /** `refId`: the goods that it is about, if these are goods. */
  protected async showWays(key: string | number, refId: number | undefined): Promise<void> {
    const com = this.com as ViewAt<'ui://common/组件_获取途径'>;
    const { CtrlMgr, RefMgr } = Game;
    const header = RefMgr.RefGetWayKey.get(String(key), false)?.find(({ data }) => data.type === HEADER)?.data;
    const goods = refId === undefined ? undefined : RefMgr.RefGoods.getRef(refId);
    this.setTitle(header?.title ?? FW.G_W('获取途径'));
    com.tm('文本_描述').text = header?.desc ?? '';
    com.tmc('物品').isOn = !!goods;
    com.tm('文本_名字').text = goods?.name ?? '';
    if (goods) com.tm('组件_通用_物品').updateByRefId(goods.refId);
    const show = com
      .tm('list')
      .initVirtualList(this, this.renderListItem as (index: number, item: Component, way: OpenWay) => void);
    show([]);
    const ways = await CtrlMgr.CtrlCommon.getTlGetWayItems(key, refId);
    if (!this.isDestroyed()) show(ways);
  }

  protected abstract renderListItem(index: number, item: never, way: OpenWay): void;

  protected async go(way: GetWay): Promise<void> {
    if (Game.CtrlMgr.CtrlCommon.doClickGetWay(way)) await this.closePanel();
  }
}
