/*
 * Puts a talent that waits beside the old one and has the player decide. Both answers go through
 * `decide`, which sends the id of the talent that shall remain: `take` passes the new one, `keep`
 * the old one. `askAgain` settles nothing itself but hands `keep` to the owner's callback, which
 * calls it when the next draw can go ahead. `shown` holds what `init` was given, and has to be set
 * before the books are counted.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdHeroTalent } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { carryOver } from '../../script/ref/heroGrowth';
import type { Goods } from '../../script/ref/rows/goods';
import type { Keep } from './PanelHeroTalent';
import { loadTalentItem } from './talentRows';

export interface NewTalent {
  readonly index: number;
  readonly heroId: number;
  readonly cmdHeroTalent: CmdHeroTalent;
  /** Books for one change, and how many there are. */
  readonly refreshCfg: Goods | undefined;
  readonly itemNumber: number;
}

interface Param {
  readonly param: NewTalent;
  /**
   * Becomes `this` within `callback`, as `askAgain` calls it with `call`.
   */
  readonly callbackCaller: object;
  /** Draws yet another one, after the old talent was kept. */
  readonly callback: (keep: Keep) => unknown;
}

/** Lets the player take a new talent or keep the old one. */
export class PanelHeroTalentNew3 extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroTalentNew3';

  private shown!: Param;

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋领悟_结果3' as const;
  }

  init(shown: Param): void {
    const { com } = this;
    const { cmdHeroTalent, heroId, refreshCfg } = shown.param;
    const { addValue, refId, refreshRefId } = cmdHeroTalent;
    this.shown = shown;
    // Both spans are looked up for the same hero, the old talent's first. `carryOver` needs the
    // two to bring the growth over to the new talent.
    const [from, to] = [refId, refreshRefId].map((id) => Game.ModelMgr.ModelHero.getRefHeroTalentQualityByHero(id, heroId));
    // The new talent exists just as an id in `refreshRefId`, so a whole one is put together here
    // for drawing. It isn't sent: `decide` passes on the id alone.
    const next = { refId: refreshRefId, addValue: carryOver(addValue, from, to), refreshTimes: 0, refreshRefId: 0 };
    loadTalentItem(com.tm('组件_天赋'), cmdHeroTalent, heroId);
    loadTalentItem(com.tm('组件_天赋2'), next, heroId);
    com.tm('组件_天赋', '文本_进度加').text = '';
    com.tm('组件_天赋2', '文本_进度加').text = '';
    if (refreshCfg) {
      com.tm('组件_物品').updateByRefId(refreshCfg.refId);
      Game.CtrlMgr.CtrlCommon.loadBtnGoods(com.tm('按钮_更换'), refreshCfg.refId, refreshCfg.number);
    }
    com.tm('按钮_保存').setClick(this, this.take);
    com.tm('按钮_更换').setClick(this, this.askAgain);
    this.showBooks();
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.showBooks);
    com.getTransition('t0').play();
  }

  /**
   * The books may have changed while another panel lay on top.
   */
  override becomeTop(): void {
    this.showBooks();
  }

  private get booksHeld(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.shown.param.refreshCfg?.refId ?? 0);
  }

  private showBooks(): void {
    this.com.tm('文本_拥有').text = this.booksHeld;
  }

  /** Tells whether the server has agreed. */
  private async decide(talentRefId: number): Promise<boolean> {
    const { heroId: heroRefId, index } = this.shown.param;
    if (this.isDestroyed()) return false;
    // A refusal leaves the panel open, so the player can decide again.
    if (!(await Game.AppNetwork.send('CmdHeroTalentRefreshSaveReqMsg', { heroRefId, index, talentRefId }, this))) return false;
    // Closes before `true` goes back, so that the `refresh` waiting for it sends its request and
    // shows the next result with this panel gone.
    await this.closePanel();
    return true;
  }

  /**
   * An arrow function, since it is handed out on its own and must still find this panel as `this`.
   */
  private readonly keep: Keep = () => this.decide(this.shown.param.cmdHeroTalent.refId);

  private async take(): Promise<void> {
    if (await this.decide(this.shown.param.cmdHeroTalent.refreshRefId)) Game.showTip(FW.G_W('成功保存'));
  }

  /**
   * Going back counts as keeping the old talent. It therefore needs the player's consent and the
   * server's, and doesn't just close the panel.
   */
  override async clickBack(): Promise<void> {
    const tip = FW.G_W('关闭界面则不替换新属性，是否关闭');
    await Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: this.keep });
  }

  private askAgain(): void {
    const { callback, callbackCaller, param } = this.shown;
    const number = param.refreshCfg?.number ?? 0;
    const goOn = (): unknown => callback.call(callbackCaller, this.keep);
    // With too few books there is nothing to confirm. The talent panel's callback runs at once and
    // reports the lack before it would call `keep`, so the new talent goes on waiting.
    if (this.booksHeld < number) return void goOn();
    const tip = FW.G_W('是否消耗{0}个天赋书再次更换天赋', number);
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: goOn });
  }
}
