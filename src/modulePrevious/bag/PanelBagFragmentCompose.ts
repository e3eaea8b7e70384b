/*
 * Shows one recipe for a wild fragment: what it makes, its chance and each ingredient beside what
 * the player holds. Composing checks the stock, sends the recipe's id, closes the panel and hands
 * the answer to the panel that tells the result. `isEnough` serves both the mark on a row and the
 * check of the whole recipe, so the two agree.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { FragmentRecipe, Goods } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';

const HELP = 'wannengsuipianhecheng';

const isEnough = ({ number, refId }: Goods): boolean => Game.ModelMgr.ModelItem.getItemCountById(refId) >= number;

/** Tries to make a better wild fragment of several. */
export class PanelBagFragmentCompose extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBagFragmentCompose';

  private recipe!: FragmentRecipe;

  getPoolUrl() {
    return 'ui://bagCompose/组件_万能碎片_合成' as const;
  }

  init(recipe: FragmentRecipe): void {
    const { com } = this;
    const { CtrlTip } = Game.CtrlMgr;
    // Only the first of the goods made is shown.
    const [made] = recipe.composeBaseGoods;
    this.recipe = recipe;
    // `pro` counts tenths of the number shown: 655 becomes 65.5.
    com.tm('文本_成功率').fill({ num: recipe.pro / 10 });
    com.tm('物品_合成').updateByRefId(made!.refId, made!.number);
    com.tm('list').initVirtualList(this, this.renderItem)(recipe.consumeBaseGoods);
    com.tm('按钮_合成').setClick(this, this.onCompose);
    com.tm('按钮_通用_问号').setClick(CtrlTip, CtrlTip.showPanelShowHelpByKey, [HELP]);
  }

  private renderItem(_index: number, row: ViewAt<'ui://bagCompose/组件_万能碎片_材料'>, goods: Goods): void {
    row.tm('组件_通用_物品').updateByRefId(goods.refId);
    row.tm('文本_兑换数量').text = `/${goods.number}`;
    row.tm('文本_拥有数量').text = Game.ModelMgr.ModelItem.getItemCountById(goods.refId);
    row.tmc('消耗').selectedPage = isEnough(goods) ? '足够' : '不足';
  }

  /**
   * Composes nothing, only tells whether the stock covers every ingredient. A recipe without
   * ingredients passes.
   */
  private tryCompose(): boolean {
    return this.recipe.consumeBaseGoods.every(isEnough);
  }

  private async onCompose(): Promise<void> {
    const { recipe } = this;
    // Counted at the click, not taken from the rows, whose numbers may be older.
    if (!this.tryCompose()) return Game.showTip(FW.G_W('道具不足无法合成！'));
    const rsp = await Game.AppNetwork.send('CmdItemFragmentComposeReqMsg', { refId: recipe.id });
    if (!rsp) return;
    await this.closePanel();
    // Counted anew after the answer, so it tells whether the stock covers the recipe once more.
    // Where 3 are needed and 5 were held, using up 3 leaves 2, and this is false although the
    // first check passed.
    const compose = this.tryCompose();
    await Game.CtrlMgr.CtrlTip.showPanelShowBagFragmentCompose({ compose, rsp, refItemFragmentCompose: recipe });
  }
}
