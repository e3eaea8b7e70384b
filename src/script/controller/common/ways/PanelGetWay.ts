import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';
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
    // The table may name buttons that this row doesn't have
    const [price, button] = [item.tm('btn_cost'), item.tm('btn_go')];
    item.tmc('btnType').selectedPage = offer ? 'cost' : 'go';
    if (offer) {
      price.tm('文本_需要数量').text = String(offer.priceValue);
      price.tm('组件_通用_资源').updateByRefId(offer.priceType);
    } else button.text = btnText;
    (offer ? price : button).setClick(this, this.go, [way]);
    const picture = item.tm('icon');
    // What is for sale shows itself
    picture.url = icon ? RefGame.urlOf(icon) : offer ? (Game.RefMgr.RefGoods.getRef(way.param!.refId!)?.icon ?? '') : '';
    picture.setScale(iconScale ?? 1);
  }
}
