import { clock } from '../../engine';
import type { Skeleton } from '../../engine';
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { PoolCacheSkeleton } from '../../script/pool/PoolCacheSkeleton';
import type { Goods } from '../../script/ref/rows/goods';
import { RefGame } from '../../script/ref/RefGame';
import type { StoreBuilding, StoreTime } from '../../script/ref/rows/town';
import type { ShowRows, UIObject, ViewAt } from '../../uikit';
import { collectionOf, EMPTY, eraToOpen, isCollected, isComplete, progressOf, relicsOf } from './collection';

const FIGURE = `${RefGame.resPath}book.sk`;
/** Milliseconds for which the book waits for the figure that opens it. */
const PATIENCE = 2000;
/** Milliseconds after which each movement of the figure hides the page, which may change then. */
const HIDES = { open: 100, pgup: 100, pgdn: 550 };
/** From the lower edge of the view to that of the book. */
const BELOW = 115;

interface Reward {
  readonly goods: Goods;
  readonly isWaiting: boolean;
}

/** In lessons. */
const FIRST_RELIC = 3;

const NICHES = ['组件_宝藏1', '组件_宝藏2', '组件_宝藏3', '组件_宝藏4'] as const;

/** The collection of relics, a book with a page for each era. */
export class PanelBaozang extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelBaozang';

  private collection = EMPTY;
  private era = 1;
  private isOpen = false;
  /** What a lesson has framed last. */
  private shown = 0;
  /** Turns the pages, unless it has come too late. */
  private figure: Skeleton | undefined;
  private showEras!: ShowRows<StoreTime>;
  private showRewards!: ShowRows<Reward>;

  getPoolUrl() {
    return 'ui://baozang/组件_宝藏_收藏馆' as const;
  }

  init(): void {
    const { com } = this;
    com.tm('组件_书').visible = false;
    com.tm('文本_进度').text = '';
    com.tm('按钮_图鉴').setClick(this, this.openCatalogue);
    com.tm('组件_书', '按钮_领取').setClick(this, this.claim);
    this.showRewards = com.tm('组件_书', 'list_Item').initVirtualList(this, this.renderReward);
    this.showEras = com.tm('list_tab').initVirtualList(this, this.renderTab, this.onClickTab);
    this.showTabs();
    void this.open();
  }

  override release(): void {
    this.dropFigure();
  }

  // ---- The book ----

  private async open(): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdStoreInfoReqMsg', {}, this);
    if (!answer) return;
    this.collection = collectionOf(answer.cmdStore);
    this.era = eraToOpen(this.collection);
    this.showTabs();
    const figure = this.figures.getFromPool();
    this.figure = figure;
    await Promise.race([figure.loaded, FW.Task.delay(PATIENCE)]);
    if (this.isDestroyed()) return;
    this.isOpen = true;
    this.com.tm('组件_书').visible = true;
    if (figure.template) {
      figure.position.set(0, this.com.height - BELOW);
      this.com.displayObject!.addChild(figure);
    } else this.dropFigure();
    this.turn('open');
  }

  private turn(movement: keyof typeof HIDES): void {
    if (!this.figure) return this.showPage();
    this.figure.play(movement);
    clock.once(HIDES[movement], this, this.showPage);
  }

  private get figures(): PoolCacheSkeleton {
    return FW.PoolMgr.getPoolCache(PoolCacheSkeleton, { name: FIGURE });
  }

  private dropFigure(): void {
    if (this.figure) this.figures.returnToPool(this.figure);
    this.figure = undefined;
  }

  // ---- Eras ----

  private showTabs(): void {
    this.showEras(Game.RefMgr.RefStoreTime.getTlRef().map(({ data }) => data));
  }

  private renderTab(_index: number, item: ViewAt<'ui://baozang/组件_宝藏_时代'>, { icon, id }: StoreTime): void {
    item.tmc('选中').isOn = id === this.era;
    item.tm('icon').url = RefGame.urlOf(icon);
  }

  private onClickTab(_item: object, _index: number, { id }: StoreTime): void {
    const { collection, era } = this;
    // An answer that was lost is asked for again
    if (collection === EMPTY) return void this.open();
    if (!this.isOpen || id === era) return;
    this.era = id;
    this.showTabs();
    this.turn(id > era ? 'pgup' : 'pgdn');
  }

  // ---- The page of an era ----

  private showPage(): void {
    const { collection, com, era } = this;
    const page = com.tm('组件_书');
    const theme = Game.RefMgr.RefStoreTime.getData(era)!;
    const relics = relicsOf(era);
    const isWhole = isComplete(collection, era);
    const isWaiting = isWhole && !collection.tlTimeReward.includes(era);
    page.tm('文本_标题').text = Game.RefMgr.RefTimeChange.getData(era)?.name ?? '';
    for (const [i, name] of NICHES.entries()) this.showRelic(name, relics[i]);
    page.tm('文本_属性状态').text = FW.G_W(isWhole ? '已激活主题：' : '解锁主题可激活状态：');
    page.tm('文本_属性加成').text = theme.buffName;
    page.tm('按钮_属性加成').setClick(this, this.openTheme, [theme, isWhole]);
    page.tm('按钮_领取').visible = isWaiting;
    this.showRewards(theme.reward.map((goods) => ({ goods, isWaiting })));
    com.tm('文本_进度').text = progressOf(collection);
  }

  private showRelic(name: (typeof NICHES)[number], relic: StoreBuilding | undefined): void {
    const niche = this.com.tm('组件_书', name);
    niche.tmc('是否开放').isOn = !!relic;
    niche.tmc('是否获取').isOn = !!(relic && isCollected(this.collection, relic));
    niche.tm('宝藏图').url = RefGame.urlOf(relic?.icon);
    niche.tm('文本_名字').text = relic ? (Game.RefMgr.RefBaseBuildingType.getData(relic.id)?.name ?? '') : '';
    niche.setClick(this, this.openRelic, [relic]);
  }

  private renderReward(_index: number, item: ViewAt<'ui://baozang/组件_宝藏_奖励'>, { goods, isWaiting }: Reward): void {
    item.tmc('是否可领取').isOn = isWaiting;
    item.tm('组件_通用_物品').updateByRefId(goods.refId, goods.number);
  }

  // ---- For the tutorial ----

  /** What the book has for it, once it is open: the eras, a page, or the first relic there. */
  getGuideCom({ index = 0 }: { readonly index?: number }): UIObject | undefined {
    const { com } = this;
    if (index) this.shown = index;
    if (!this.isOpen) return undefined;
    if (index === FIRST_RELIC) return com.tm('组件_书', NICHES[0]);
    return com.tm(index === 1 ? 'list_tab' : '组件_书');
  }

  /** Whoever has been shown the first relic, and has it, knows the way. */
  isLessonOver(): boolean {
    const [relic] = relicsOf(this.era);
    return this.shown === FIRST_RELIC && !!relic && isCollected(this.collection, relic);
  }

  // ---- Taps ----

  private async openRelic(relic: StoreBuilding | undefined): Promise<void> {
    if (relic) await (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangInfo(relic);
    else Game.showTip(FW.G_W('暂未开放'));
  }

  private async openTheme(theme: StoreTime, isActive: boolean): Promise<void> {
    if (theme.effect.length) await (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangBuff(theme, isActive);
    else Game.showTip(FW.G_W('暂未开放，敬请期待'));
  }

  private async openCatalogue(): Promise<void> {
    await (await Game.CtrlMgr.getCtrlBaozang())?.showPanelBaozangBook();
  }

  private async claim(): Promise<void> {
    const { collection, era } = this;
    const answer = await Game.AppNetwork.send('CmdStoreTimeTakeRewardReqMsg', { refId: era }, this);
    if (!answer) return;
    Game.showTip(FW.G_W('成功领取奖励'));
    const claimed = { ...collection, tlTimeReward: [...collection.tlTimeReward, era] };
    this.collection = answer.cmdStore ? collectionOf(answer.cmdStore) : claimed;
    this.showPage();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(Game.RefMgr.RefStoreTime.getData(era)!.reward);
  }
}
