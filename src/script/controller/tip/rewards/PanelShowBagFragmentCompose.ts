/*
 * Shows whether fragments were made, and what was won or given back. `init` derives the texts, the
 * pages and the list from the server's answer, then has `PresentPanel` unwrap the goods. One
 * button closes the window, the other leads back to the making with the same recipe.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import type { Answer } from '../../../net/messages';
import type { FragmentRecipe } from '../../../ref/rows/goods';
import { PresentPanel } from './PresentPanel';
import type { Received } from './Received';

export interface ComposedFragments {
  readonly rsp: Answer<'CmdItemFragmentComposeReqMsg'>;
  /** The player has enough for once more. */
  readonly compose: boolean;
  readonly refItemFragmentCompose: FragmentRecipe;
}

/** Tells how the making of wild fragments has ended. */
export class PanelShowBagFragmentCompose extends PresentPanel {
  static override readonly __cname: string = 'PanelShowBagFragmentCompose';

  /**
   * Set by `init` and read by `playOpenMusic`, so the sound fits only if `init` has run before it.
   */
  private isMade = false;

  getPoolUrl() {
    return 'ui://bagCompose/组件_万能碎片_合成_提示' as const;
  }

  init({ rsp, compose, refItemFragmentCompose }: ComposedFragments): void {
    const { com } = this;
    const { crit, result } = rsp;
    const given = rsp.cmdGoodsList?.tlCmdGoods ?? [];
    const goods = crit ? oneByOne(given) : given;
    this.isMade = result;
    // `crit` is asked first and outweighs `result` in the text.
    com.tm('文本_提示').text = FW.G_W(crit ? '暴击获得' : result ? '恭喜获得' : '材料返还');
    com.tmc('合成状态').selectedPage = result ? '成功' : '失败';
    // Off only if the making failed and nothing came back; the window then says that no material
    // was returned.
    com.tmc('tip').isOn = !!(result || goods.length);
    com.tmc('合成').selectedPage = compose ? '继续' : '关闭';
    com.tm('按钮_继续合成').setClick(this, this.goOn, [refItemFragmentCompose]);
    com.tm('按钮_返回').setClick(this, this.closePanel);
    this.unwrap(goods);
  }

  override playOpenMusic(): void {
    if (this.isMade) super.playOpenMusic();
    else Game.CtrlMgr.CtrlMusic.playSound('zhandoushibai');
  }

  private async goOn(recipe: FragmentRecipe): Promise<void> {
    // Waits until this window has closed, so that the next doesn't open beneath or beside it.
    await this.closePanel();
    await (await Game.CtrlMgr.getCtrlBag())?.showPanelBagFragmentCompose(recipe);
  }
}

/** Shows each piece of the first goods by itself, the others of them last. */
function oneByOne([first, ...rest]: readonly Received[]): readonly Received[] {
  if (!first) return [];
  const one = { refId: first.refId, number: 1 };
  // Amounts of 3 and 2 become 1, 2, 1, 1: one of the first, then the others, then the 3 - 1 that
  // are left. The same object stands in several places, so a cell mustn't change it.
  return [one, ...rest, ...Array.from({ length: first.number - 1 }, () => one)];
}
