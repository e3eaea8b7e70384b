/*
 * Runs the talents of one hero: diamonds open slots, fragments raise a talent, books change it for
 * another. `selected` is the slot that the two raising buttons act on, while a change goes by the
 * index of the tapped row. Talents are read from the model when needed and not stored here. A new
 * talent that awaits a decision comes before other actions, so taps, raising and `askChange` turn
 * to `showPending` first. `change`, `refresh` and `showResult` form a loop with the result panel,
 * which hands back a `Keep` to settle one draw before the next.
 */
import type { StageEvent } from '../../engine';
import { EventType } from '../../framework/cache/GameCache';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdHero, CmdHeroTalent } from '../../netProto/messages';
import { setExplain } from '../../script/base/panelView';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { TALENT_TRY } from '../../script/ref/heroGrowth';
import type { Goods } from '../../script/ref/rows/goods';
import { FRAGMENT } from '../../script/ref/showGoods';
import type { ViewAt } from '../../uikit';
import { fragmentsOf } from './heroView';
import { loadTalentItem } from './talentRows';

/** Key of the ways to books that change talents. */
const WAYS = 'heroTalentBook';
/** What a change takes unless the settings say so. */
const BOOK = 'item_tianfugenghuanshu';
/** Where changes have no limit. */
const MOST_CHANGES = 1000;

/** Ends the wait of a talent for another one. Tells whether that has worked. */
export type Keep = () => Promise<boolean>;

/** Opens places for talents, and has talents grow and change. */
export class PanelHeroTalent extends PanelFullBase {
  static override readonly __cname: string = 'PanelHeroTalent';

  private heroId = 0;
  /**
   * An index into the hero's talents and into `prices` alike.
   */
  private selected = 0;
  /**
   * Diamonds for each slot. The length of this list is also the number of rows.
   */
  private prices: readonly number[] = [];
  /** For one change. */
  private book: Goods | undefined;

  getPoolUrl() {
    return 'ui://heroTalent/组件_英雄_天赋领悟' as const;
  }

  init(heroId: number): void {
    const { com } = this;
    const { CtrlCommon } = Game.CtrlMgr;
    const { RefGoods, RefHero, RefHeroConfig, RefItemDaoJuKey } = Game.RefMgr;
    setExplain(com, 'tianfulingwu');
    this.heroId = heroId;
    this.prices = RefHeroConfig.setting('telentOpen') ?? [];
    // The first entry of the setting wins. Without one, a single book is looked up by its key, and
    // an unknown key gives id 0.
    this.book = RefHeroConfig.setting('telentRefresh')?.[0] ?? { refId: RefItemDaoJuKey.getData(BOOK)?.id ?? 0, number: 1 };
    com.tm('组件_背景').updateByRefId(heroId);
    com.tm('文本_名字').fill({ name: RefHero.getData(heroId)?.name ?? '' });
    com.tm('组件_碎片').updateByRefId(heroId + FRAGMENT);
    com.tm('书').url = RefGoods.getRef(this.book.refId)?.icon ?? '';
    // The buttons show `times * TALENT_TRY`, the same product that `realize` checks as its cost,
    // so the two must change together.
    for (const [name, times] of [
      ['按钮_领悟1', 1],
      ['按钮_领悟2', 10],
    ] as const) {
      CtrlCommon.loadBtnFragment(com.tm(name), heroId + FRAGMENT, times * TALENT_TRY);
      com.tm(name).setClick(this, this.realize, [times]);
    }
    // Redraws the number of books alone when the items change, without building the list again.
    GameCacheMgr.instance.getCache('CmdItem').eventProxy.addListener(EventType.onChange, this, this.showBooks);
    // The view is filled first, so a talent that waits opens its panel over a complete one.
    this.updateView();
    this.showPending();
  }

  /**
   * A panel that lay on top may have changed the fragments, as the conversion opened by `realize`
   * does.
   */
  override becomeTop(): void {
    this.updateView();
  }

  // ---- What there is ----

  private get hero(): CmdHero {
    // The panel serves a hero that the model knows, since `talentAt` reads his talents without a
    // check.
    return Game.ModelMgr.ModelHero.getCmdHero(this.heroId)!;
  }

  /**
   * Gives `undefined` for a slot that isn't open yet, which is how the other methods tell it from
   * a filled one.
   */
  private talentAt(index: number): CmdHeroTalent | undefined {
    return this.hero.tlCmdHeroTalent[index];
  }

  private get booksHeld(): number {
    return Game.ModelMgr.ModelItem.getItemCountById(this.book?.refId ?? 0);
  }

  /** On a day, with all heroes. */
  private get mostChanges(): number {
    return Game.RefMgr.RefHeroConfig.setting('talentRefreshTimes') ?? MOST_CHANGES;
  }

  private updateView(): void {
    const { com, mostChanges: max } = this;
    com.tm('文本_拥有').text = fragmentsOf(this.heroId);
    this.showBooks();
    com.tm('文本_次数').fill({ num: Game.ModelMgr.ModelHero.getTalentRefreshTimes(), max });
    // The prices are the data of the list, so open and closed slots both get a row, and
    // `renderSlot` finds the talent by its index.
    com.tm('list').initVirtualList(this, this.renderSlot)(this.prices);
  }

  private showBooks(): void {
    this.com.tm('文本_数量').text = this.booksHeld;
  }

  private renderSlot(index: number, item: ViewAt<'ui://heroTalent/组件_英雄_天赋领悟_天赋'>, price: number): void {
    const talent = this.talentAt(index);
    loadTalentItem(item, talent, this.heroId, price);
    item.tmc('选中').isOn = index === this.selected;
    // This state belongs to the whole panel, so just the selected row may set it. Otherwise the
    // row drawn last would decide.
    if (index === this.selected) this.com.tmc('领悟').isOn = !!talent;
    item.setClick(this, this.tapSlot, [index]);
    if (talent) {
      const left = this.changesUntilChoice(talent);
      item.tmc('次数').isOn = !!left;
      if (left) item.tm('文本_提示').fill({ num: left });
      const { number = 0, refId = 0 } = this.book ?? {};
      Game.CtrlMgr.CtrlCommon.loadBtnGoods(item.tm('按钮_更换'), refId, number);
      item.tm('按钮_更换').setClick(this, this.askChange, [index]);
    } else {
      const isShort = !Game.ModelMgr.ModelPlayer.isPropertyOKByKey(price, 'diamond');
      item.tmc('不足').isOn = isShort;
      item.tm('按钮_添加').setClick(this, this.getDiamonds);
    }
  }

  /** 0 if the player chooses the next one himself. */
  private changesUntilChoice({ refreshTimes }: CmdHeroTalent): number {
    // With a setting of 10 and 7 changes made, 10 - 7 - 1 gives 2 more draws before the choice.
    // After 9 changes it gives 0, and the next talent is the player's to pick.
    return (Game.RefMgr.RefHeroConfig.setting('telentChooseTimes') ?? 0) - refreshTimes - 1;
  }

  private getDiamonds(event: StageEvent): void {
    // The button lies in a row that listens for taps itself. Without the stop the tap could reach
    // `tapSlot` too, and select the slot or ask to open it.
    event.stop();
    void Game.CtrlMgr.CtrlCondition.onClickGotoKey('diamondShop');
  }

  // ---- What the player does ----

  /** A new talent that he hasn't taken or refused yet comes first. */
  private showPending(): boolean {
    const index = Game.ModelMgr.ModelHero.getIndexHaveTalentRefreshIng(this.hero.tlCmdHeroTalent);
    // Compared with `null` because slot 0 is a valid index and would fail a plain truth test.
    if (index === null) return false;
    this.selected = index;
    this.updateView();
    void this.showResult(index);
    return true;
  }

  /**
   * Any slot can be selected, but the offer to open one comes just for the first that is closed:
   * with 2 talents that is index 2, while index 3 is merely selected.
   */
  private tapSlot(index: number): void {
    if (this.showPending()) return;
    this.selected = index;
    this.updateView();
    const price = this.prices[index]!;
    // One place opens after the other
    if (index !== this.hero.tlCmdHeroTalent.length) return;
    const tip = FW.G_W('确认花费{0}钻石解锁吗？', price);
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: () => this.unlock(index, price) });
  }

  /**
   * The diamonds are checked after the player has agreed, so the question with the price appears
   * even if he is short of them.
   */
  private async unlock(index: number, price: number): Promise<void> {
    if (!Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(price, 'diamond', true)) return;
    if (await Game.AppNetwork.send('CmdHeroTalentOpenReqMsg', { heroRefId: this.heroId, index }, this))
      await this.showResult(index);
  }

  private async realize(times: 1 | 10): Promise<void> {
    const { heroId, selected: index } = this;
    const { CtrlHero, CtrlMusic } = Game.CtrlMgr;
    // Taken before the request, and its counterpart after the answer, because the result panels
    // show the difference. This relies on the model putting a new object in place of the old one.
    const cmdHeroTalent0 = this.talentAt(index);
    // Also reached from a result panel through `again`, when this panel may be closed. That test
    // comes first, since `showPending` would redraw the view.
    if (this.isDestroyed() || this.showPending() || !cmdHeroTalent0) return;
    const span = Game.ModelMgr.ModelHero.getRefHeroTalentQualityByHero(cmdHeroTalent0.refId, heroId);
    const cost = times * TALENT_TRY;
    if (!span) return;
    // Start plus growth is compared with the maximum: 50 + 30 against 80 is full, so nothing is
    // spent.
    if (span.realizeInit + cmdHeroTalent0.addValue >= span.realizeMax) return Game.showTip(FW.G_W('领悟已满'));
    if (fragmentsOf(heroId) < cost) {
      // -1 is the value for which the conversion panel leaves out its star shortcuts, as no star
      // is in question here.
      void CtrlHero!.showPanelHeroFragmentConvert(heroId, -1);
      return Game.showTip(FW.G_W('碎片不足'));
    }
    const answer = await Game.AppNetwork.send('CmdHeroTalentRealizeReqMsg', { heroRefId: heroId, index, times }, this);
    const cmdHeroTalent1 = this.talentAt(index);
    if (!answer || !cmdHeroTalent1) return;
    CtrlMusic.playSound('yingxiongshengji');
    const param = { cmdHeroTalent0, cmdHeroTalent1, times, tlAddValue: answer.addValue, cost, refId: heroId + FRAGMENT, heroId };
    // Keeps the number of tries, so another round from the result panel runs through all the
    // checks above again.
    const again = { param, callbackCaller: this, callback: () => this.realize(times) };
    await (times === 1 ? CtrlHero!.showPanelHeroTalentNew1(again) : CtrlHero!.showPanelHeroTalentNew2(again));
    this.updateView();
  }

  // ---- Another talent ----

  private askChange(index: number, event: StageEvent): void {
    // Keeps the tap from selecting the row as well.
    event.stop();
    if (this.showPending()) return;
    // Without enough books there is nothing to confirm. `change` is called directly, as it names
    // what is missing and opens the ways to get it.
    if (!this.canPayChange()) return this.change(index);
    const tip = FW.G_W('是否确认更换该天赋？');
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, isDouble: true, rightCallback: () => this.change(index) });
  }

  private canPayChange(): boolean {
    return !!this.book && this.booksHeld >= this.book.number;
  }

  /** `keep` comes first where another new talent waits. */
  private change(index: number, keep?: Keep): void {
    const talent = this.talentAt(index);
    const { CtrlCommon, CtrlHero } = Game.CtrlMgr;
    // A talent that waits would be given up for nothing
    if (Game.ModelMgr.ModelHero.getTalentRefreshTimes() >= this.mostChanges) return Game.showTip(FW.G_W('今日更换次数已用完'));
    if (!this.canPayChange()) {
      void CtrlCommon.showPanelGetWay({ key: WAYS });
      return Game.showTip(FW.G_W('{0}不足', Game.RefMgr.RefGoods.getRef(this.book?.refId ?? 0)?.name ?? ''));
    }
    if (!talent) return;
    // A number other than 0 leaves the draw to the server. At 0 the player picks, and the ids of
    // the hero's present talents go along to the picker.
    if (this.changesUntilChoice(talent)) return void this.refresh(index, keep);
    const ids = this.hero.tlCmdHeroTalent.map(({ refId }) => refId);
    // `keep` waits in this closure until a talent is picked. Leaving the picker without a choice
    // thus leaves the waiting talent undecided.
    const callback = (_param: unknown, chosen: number): unknown => this.refresh(index, keep, chosen);
    void CtrlHero!.showPanelHeroTalentSel({ param: { index, ids }, callbackCaller: this, callback });
  }

  private async refresh(index: number, keep?: Keep, talentRefId?: number): Promise<void> {
    // The server would refuse it while the other one waits
    if (keep && !(await keep())) return;
    // The field is added just for a picked talent, since spreading `undefined` or 0 adds nothing.
    const request = { heroRefId: this.heroId, index, ...(talentRefId && { talentRefId }) };
    if (await Game.AppNetwork.send('CmdHeroTalentRefreshReqMsg', request, this)) await this.showResult(index);
  }

  private async showResult(index: number): Promise<void> {
    const { book, heroId } = this;
    const CtrlHero = Game.CtrlMgr.CtrlHero!;
    const cmdHeroTalent = this.talentAt(index);
    if (!cmdHeroTalent) return this.warn('没有找到天赋');
    // A `refreshRefId` means that a new talent waits beside the old one and needs a decision. With
    // 0 the slot simply holds its talent, as after opening it, and the plain panel will do.
    if (cmdHeroTalent.refreshRefId) {
      const param = { index, heroId, cmdHeroTalent, refreshCfg: book, itemNumber: this.booksHeld };
      // Another draw from the result panel comes back to `change`, so limit and books are tested
      // anew before `keep` gives up the waiting talent.
      const callback = (keep: Keep): unknown => this.change(index, keep);
      await CtrlHero.showPanelHeroTalentNew3({ param, callbackCaller: this, callback });
    } else await CtrlHero.showPanelHeroTalentNew({ cmdHeroTalent, heroId });
    if (!this.isDestroyed()) this.updateView();
  }
}
