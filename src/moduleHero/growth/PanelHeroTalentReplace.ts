/*
 * Shows the talents of two heroes side by side and has them swapped for a price. `init` fills both
 * lists and, if a price is set, binds the button with the heroes and that price. `exchange` then
 * checks both again, asks the server and closes the panel; the talents aren't moved here.
 */
import { FW } from '../../framework/FW';
import type { CmdHero } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { Goods } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import { loadTalentItem } from './talentRows';

export interface TwoHeroes {
  readonly cmdHero1: CmdHero;
  readonly cmdHero: CmdHero;
}

/** Has two heroes exchange all their talents. */
export class PanelHeroTalentReplace extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroTalentReplace';

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋交换' as const;
  }

  init(heroes: TwoHeroes): void {
    const { com } = this;
    const { RefHeroConfig } = Game.RefMgr;
    const places = RefHeroConfig.setting('telentOpen') ?? [];
    for (const [hero, head, list] of [
      [heroes.cmdHero1, '组件_英雄_头像1', 'list1'],
      [heroes.cmdHero, '组件_英雄_头像2', 'list2'],
    ] as const) {
      com.tm(head).updateByCmdX(hero);
      com.tm(head).notShowTips = true;
      // One row for each slot and not for each talent, so both lists have the same length. With 5
      // slots and 3 talents, the last two rows are drawn with `undefined`.
      com.tm(list).initVirtualList(this, this.renderTalent)(places.map((_, i) => [hero, i] as const));
    }
    com.tm('按钮_取消').setClick(this, this.closePanel);
    const price = RefHeroConfig.setting('telentReplace')?.[0];
    // Without a price there is nothing to pay with, so the exchange button gets neither a number
    // nor a click.
    if (!price) return;
    com.tm('按钮_交换', '文本_需要数量').text = price.number;
    com.tm('按钮_交换', '组件_通用_资源').updateByRefId(price.refId);
    // The click is bound even when the button is grey, and `exchange` tests the same condition and
    // tells the player the reason.
    com.tm('按钮_交换').greyed = !hasTalents(heroes);
    com.tm('按钮_交换').setClick(this, this.exchange, [heroes, price]);
  }

  private renderTalent(
    _index: number,
    item: ViewAt<'ui://heroTalent/组件_英雄_天赋交换_行'>,
    [{ refId, tlCmdHeroTalent }, place]: readonly [CmdHero, number],
  ): void {
    loadTalentItem(item, tlCmdHeroTalent[place], refId);
  }

  private async exchange(heroes: TwoHeroes, { number, refId }: Goods): Promise<void> {
    const { cmdHero, cmdHero1 } = heroes;
    if (!hasTalents(heroes)) return Game.showTip(FW.G_W('两位英雄都还没有天赋'));
    if (this.isDestroyed() || !Game.CtrlMgr.CtrlCommon.checkPropertyOKById(number, refId, true)) return;
    // The order is that of the lists: `cmdHero1` stands in the first and `cmdHero` in the second.
    const request = { heroRefId1: cmdHero1.refId, heroRefId2: cmdHero.refId };
    if (!(await Game.AppNetwork.send('CmdHeroTalentReplaceReqMsg', request, this))) return;
    Game.showTip(FW.G_W('交换成功'));
    await this.closePanel();
  }
}

/**
 * Talents on one side are enough, since an exchange can also be made with a hero who has none: 3 +
 * 0 passes, 0 + 0 doesn't. It stands below the class but is called from its methods, which run
 * after the module has been loaded.
 */
const hasTalents = ({ cmdHero, cmdHero1 }: TwoHeroes): boolean =>
  cmdHero.tlCmdHeroTalent.length + cmdHero1.tlCmdHeroTalent.length > 0;
