import type { Component, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
import type { ViewPropertyItem } from '../../../view/ViewPropertyItem';
import { childOf, write } from '../rows/children';
import type { OpenWay } from './getWays';
import { WaysPanel } from './WaysPanel';

/** Tells where to get some goods. */
export class PanelGetWay extends WaysPanel {
  static override readonly __cname: string = 'PanelGetWay';

  getPoolUrl() {
    return 'ui://common/组件_获取途径' as const;
  }

  /** The key is the number of goods, or a name for several. */
  init({ key }: { readonly key: string | number }): void {
    void this.showWays(key, Number(key) || undefined);
  }

  protected override renderListItem(_index: number, item: ViewAt<'ui://common/组件_获取途径_行'>, way: OpenWay): void {
    const { btnText = '', btnType, icon, iconScale, name = '', offer } = way;
    item.tm('title').text = name;
    if (!btnType) return this.warn('btnType配置空的', way);
    const page = btnType.color ? `${btnType.key}_${btnType.color}` : btnType.key;
    const button = childOf(item as Component, `btn_${page}`);
    if (!button) return this.warn('没有找到按钮', page);
    item.tmc('btnType').select(page);
    if (offer) {
      write(button, '文本_需要数量', offer.priceValue);
      (button.tm('组件_通用_资源') as ViewPropertyItem).updateByRefId(offer.priceType);
    } else button.text = btnText;
    button.setClick(this, this.go, [way]);
    const picture = item.tm('icon');
    // What is for sale shows itself
    picture.url = icon ? RefGame.resPath + icon : offer ? (Game.RefMgr.RefGoods.getRef(way.param!.refId!)?.icon ?? '') : '';
    picture.setScale(iconScale ?? 1);
  }
}
