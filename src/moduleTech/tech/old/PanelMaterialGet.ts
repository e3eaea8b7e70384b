import { FW } from '../../../framework/FW';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { askUnlessTold } from '../../../script/controller/tip/askUnlessTold';
import { Game } from '../../../script/Game';
import { searchFor } from '../ways/PanelMaterialGetNew';
import { buyShortfall, priceOf } from '../ways/shortfall';
import type { Shortfall } from '../ways/shortfall';

/** Buys what research lacks, or leads to monsters that have it. */
export class PanelMaterialGet extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelMaterialGet';

  private lack!: Shortfall;

  getPoolUrl() {
    return 'ui://tech/组件_道具数量不足' as const;
  }

  init(lack: Shortfall): void {
    const { com } = this;
    const { desc = '', name = '' } = Game.RefMgr.RefGoods.getRef(lack.id) ?? {};
    this.lack = lack;
    com.tm('组件_通用_物品').updateByRefId(lack.id);
    com.tm('文本_名字').text = name;
    com.tm('文本_描述').text = desc;
    com.tm('文本_已有数量').text = lack.numHas;
    com.tm('文本_需要数量').text = `/${lack.numNeed}`;
    com.tm('按钮_购买', '组件_通用_资源').updateByKey('diamond');
    com.tm('按钮_购买', '文本_需要数量').text = priceOf(lack);
    com.tm('按钮_购买').visible = priceOf(lack) > 0;
    com.tm('按钮_购买').setClick(this, this.onClickBuy);
    com.tm('按钮_搜索').setClick(this, () => searchFor(lack.id));
  }

  private async onClickBuy(): Promise<void> {
    await askUnlessTold('researchItem', FW.G_W('是否消耗{0}钻石购买?', priceOf(this.lack)), async () => {
      if (await buyShortfall(this, this.lack)) await this.closePanel();
    });
  }
}
