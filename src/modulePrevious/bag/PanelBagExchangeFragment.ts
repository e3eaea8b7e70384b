import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/goodsTypes';
import { conversionOf } from './offers';

interface Exchange {
  /** Fragments of an ornament, of which there is a way to others. */
  readonly refId: number;
  readonly count: number;
  readonly callback: () => unknown;
}

/** Asks before fragments become those of another ornament. */
export class PanelBagExchangeFragment extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBagExchangeFragment';

  getPoolUrl() {
    return 'ui://bag/组件_背包_转换' as const;
  }

  init({ callback, count, refId }: Exchange): void {
    const { com } = this;
    const { consume, convert } = conversionOf(refId)!;
    const gain = Math.floor(count / consume.number) * convert.number;
    // The words say themselves that these are fragments
    const nameOf = (id: number): string => Game.RefMgr.RefGoods.getRef(id - FRAGMENT)?.name ?? '';
    com.tm('文本_提示').fill({
      n: count,
      name: nameOf(consume.refId),
      c: gain,
      tname: nameOf(convert.refId),
    });
    com.tm('组件_通用_物品_消耗').updateByRefId(consume.refId, count);
    com.tm('组件_通用_物品_获得').updateByRefId(convert.refId, gain);
    com.tm('按钮_确定').setClick(this, async () => {
      await this.closePanel();
      await callback();
    });
  }
}
