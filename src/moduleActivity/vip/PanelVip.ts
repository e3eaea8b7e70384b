/*
 * Shows the player's VIP progress together with one page of privileges and the pack that belongs
 * to it. Points and privileges come from the cached player and the reference tables, so they
 * appear at once, while the state of the pack waits for the server. Changes of the cached player,
 * page turns and the return to the top feed the same few show methods. These share `page`, which
 * may differ from the player's own level.
 */
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdPlayer, CmdShopGoods } from '../../netProto/messages';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import type { ExclusiveOffer } from '../../script/ref/rows/shop';
import type { ShowRows, ViewAt } from '../../uikit';
import { ask, buy, canPay, isSoldOut, toShop } from './packs';
import { privilegesOf } from './privileges';
import type { Privilege } from './privileges';

/** How far the player is, and page by page what each VIP level brings, with its pack. */
export class PanelVip extends PanelFullBase {
  static override readonly __cname: string = 'PanelVip';

  private readonly player = GameCacheMgr.instance.getCache('CmdPlayer');
  /** The level on show. */
  private page = 0;
  /** Opens on a pack that the player can buy, once it is known which ones are left. */
  private isToChoose = false;
  private showPrivileges!: ShowRows<Privilege>;

  getPoolUrl() {
    return 'ui://activityAVip/组件_活动_Vip' as const;
  }

  init(): void {
    const { com, player } = this;
    // The first answer may move the page to another pack only if the pay button is shown;
    // otherwise the panel stays on the player's own level.
    this.isToChoose = Game.AppSdk.isShowPayBtn();
    com.tmc('显示支付').isOn = this.isToChoose;
    com.tm('按钮_商店').setClick(null, () => toShop('TabVipShop'));
    com.tm('按钮_充值').setClick(null, () => toShop('TabDiamondShop'));
    com.tm('按钮_左').setClick(this, this.turn, [-1]);
    com.tm('按钮_右').setClick(this, this.turn, [1]);
    // Has to be set before updateView runs below, because showPage calls it right away.
    this.showPrivileges = com.tm('列表_特权').initVirtualList(this, this.renderPrivilege);
    player.eventProxy.addListener(EventType.onUpdate, this, this.updateCmdPlayer);
    this.updateView();
  }

  override becomeTop(opened: boolean): void {
    // The first opening needs no request here, since init has sent one through updateView. On a
    // return, packs may have been bought elsewhere.
    if (!opened) void this.updatePack();
  }

  private get level(): number {
    return this.player.get()?.vipLevel ?? 0;
  }

  /**
   * Callers take the first and last entries as the lowest and highest level, so the table has to
   * be in ascending order.
   */
  private get levels(): readonly number[] {
    return Game.RefMgr.RefVipLevel.getTlRef().map(({ data }) => data.level);
  }

  /**
   * A new level redraws everything and turns to that level's page. New points alone leave the page
   * where the player has turned it.
   */
  private updateCmdPlayer(_player: CmdPlayer, { vipExp, vipLevel }: Readonly<Partial<CmdPlayer>>): void {
    if (vipLevel !== undefined) this.updateView();
    else if (vipExp !== undefined) this.showPoints();
  }

  private updateView(): void {
    this.showPoints();
    this.showPage(this.level);
    void this.updatePack();
  }

  private showPoints(): void {
    const { com, level } = this;
    const exp = this.player.get()?.vipExp ?? 0;
    // At the top there is no next score, so the one that led there is shown: at level 12 of 12
    // with 70000 points, level 11 gives 60000 and the text reads 70000/60000. The bar is then set
    // to 1 of 1, which keeps it full.
    const isTop = level >= (this.levels.at(-1) ?? 0);
    // The last step is the one before the top
    const target = Game.RefMgr.RefVipLevel.getData(isTop ? level - 1 : level, false)?.levelUpScore ?? 0;
    com.tmc('是否满级').isOn = isTop;
    com.tm('文本_等级').fill({ level });
    com.tm('文本_下一级').fill({ level: level + 1 });
    com.tm('文本_积分').text = `${exp}/${target}`;
    com.tm('进度条').max = isTop ? 1 : target;
    com.tm('进度条').value = isTop ? 1 : exp;
  }

  private turn(by: number): void {
    // An answer still under way must not pull the player off the page just turned to.
    this.isToChoose = false;
    this.showPage(this.page + by);
    this.com.getTransition(by > 0 ? 'on' : 'back').play();
    void this.updatePack();
  }

  private showPage(level: number): void {
    const { com, levels } = this;
    const [first = 0, last = 0] = [levels[0], levels.at(-1)];
    // Stepping past either end stays on the end page: with levels 0 to 12, 12 + 1 gives 12 and 0 -
    // 1 gives 0.
    this.page = Math.min(Math.max(level, first), last);
    // The option names the arrow that remains: right on the first page, left on the last, both in
    // between.
    com.tmc('翻页按钮').selectedPage = this.page === first ? '右' : this.page === last ? '左' : '全部';
    com.tm('文本_特权').text = `VIP ${this.page} ${FW.G_W('专属特权')}`;
    this.showPrivileges(privilegesOf(this.page));
  }

  private renderPrivilege(_index: number, row: ViewAt<'ui://activityAVip/组件_特权'>, { isNew, value, words }: Privilege): void {
    row.tm('文本_描述').text = words;
    row.tm('文本_数值').text = value;
    row.tmc('是否新增').isOn = isNew;
  }

  private async updatePack(): Promise<void> {
    const answer = await Game.AppNetwork.sendQuiet('CmdShopVipExclusiveInfoReqMsg', {}, this);
    if (!answer) return;
    const { tlCmdShopGoods: bought } = answer;
    // Read after the wait, so a page turn in the meantime counts. It is cleared on first use, and
    // later answers refresh the pack without moving the page.
    if (this.isToChoose) {
      this.isToChoose = false;
      this.showPage(this.choose(bought));
    }
    this.showPack(bought);
  }

  /** The player's own level, or the lowest one below it whose pack is left. */
  private choose(bought: readonly CmdShopGoods[]): number {
    const isLeft = (level: number): boolean => {
      const pack = packOf(level);
      return !!pack && !isSoldOut(pack, bought);
    };
    // With level 3 and packs 1 and 3 bought, the own level fails and the search from the bottom
    // finds 2. With level 2 and both packs bought nothing is found, and the page stays at 2.
    return isLeft(this.level) ? this.level : (this.levels.find((level) => level <= this.level && isLeft(level)) ?? this.level);
  }

  private showPack(bought: readonly CmdShopGoods[]): void {
    const { com, page } = this;
    const pack = packOf(page);
    com.tmc('礼包').isOn = !!pack;
    // A level without a pack, such as 0, hides the whole section, and its fields keep their old
    // content.
    if (!pack) return;
    com.tm('文本_礼包标题').text = FW.G_W('VIP{0}专属礼包', page);
    com.tm('文本_礼包名').text = pack.name;
    com.tm('文本_原价').text = pack.priceValue;
    com.tm('按钮_购买', '文本_需要数量').text = pack.pricePreferential;
    com.tm('按钮_购买').setClick(this, this.onBuy, [pack]);
    // The level is checked first, so a pack above the player's level reads as locked whatever has
    // been bought.
    com.tmc('购买').selectedPage = this.level < page ? '不能购买' : isSoldOut(pack, bought) ? '已领取' : '购买';
    com.tm('列表_礼包').initVirtualList(Game.CtrlMgr.CtrlCommon, Game.CtrlMgr.CtrlCommon.renderGoodsItem)(pack.goods);
  }

  private onBuy(pack: ExclusiveOffer): void {
    if (this.level < pack.vipLevel) Game.showTip(FW.G_W('达到VIP{0}可购买', pack.vipLevel));
    else void ask(pack, () => this.buy(pack));
  }

  private async buy(pack: ExclusiveOffer): Promise<void> {
    // Whether the player can pay is checked after the confirmation; if not, no request goes out
    // and the pack stays as it is.
    const bought = canPay(pack) && (await buy(pack, this));
    if (bought) this.showPack([bought]);
  }
}

const packOf = (level: number): ExclusiveOffer | undefined => Game.RefMgr.RefShopVipExclusive.getData(level, false);
