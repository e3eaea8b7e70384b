import { FW } from '../framework/FW';
import type { CmdActivityChrismas2020PrayInfoRspMsg, CmdActivityChrismas2020PrayRspMsg } from '../netProto/messages';
import type { HubButton } from '../script/controller/ActivityCommon/hubButtons';
import { tellGoods } from '../script/controller/common/chances';
import { Game } from '../script/Game';
import type { ActivitySetting, RefActivityData } from '../script/model/activity/RefActivityData';
import type { Goods, GoodsList } from '../script/ref/rows/goods';
import { TabStaged } from './TabStaged';

interface Settings {
  readonly targets: readonly number[];
  /** What so many wishes cost together, in the order of the buttons. */
  readonly prices: readonly (readonly [times: number, price: Goods])[];
  readonly freeTimes: number;
  readonly mostLuck: number;
  /** Whatever a wish adds beyond it is celebrated. */
  readonly usualLuck: number;
  /** By what a wish adds, how likely that is beside the others. It needn't be told. */
  readonly luck: Readonly<Record<string, unknown>>;
  /** Of which each wish brings one. */
  readonly trifles: GoodsList;
}

const BUTTONS = ['按钮_祈福1', '按钮_祈福2'] as const;

// Milliseconds
const WISHING = 1500;
const NEXT_LUCK = 300;
const LUCK_SEEN = 1000;

/** Snow whirls in a globe as players wish for something, and with enough luck it comes true. */
export class TabActivityChristMas2020Pray extends TabStaged {
  static override readonly __cname: string = 'TabActivityChristMas2020Pray';

  override _explainKey = 'shengdanqifu';

  private settings: Settings | undefined;
  private wish: Partial<CmdActivityChrismas2020PrayInfoRspMsg> = {};

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_圣诞节2020_祈福' as const;
  }

  override init(button: HubButton): void {
    super.init(button);
    this.com.tm('按钮_选择').setClick(this, this.choose);
    this.com.tm('按钮_概率').setClick(this, this.showChances);
    this.com.tm('按钮_祈福0').setClick(this, () => this.tapWish());
    for (const [i, name] of BUTTONS.entries()) this.com.tm(name).setClick(this, () => this.tapWish(i));
  }

  protected async load(): Promise<void> {
    const { activityId } = this;
    const [tables, wish] = await Promise.all([
      this.settings ? undefined : Game.ModelMgr.ModelActivity.getActivityTables(activityId, ['chrismas2020Config']),
      Game.AppNetwork.sendQuiet('CmdActivityChrismas2020PrayInfoReqMsg', { activityId }, this),
    ]);
    if (this.isDestroyed() || this.isPlaying) return;
    if (tables) this.settings = settingsIn(tables);
    if (wish && this.settings) this.show(wish);
  }

  private show(wish: CmdActivityChrismas2020PrayInfoRspMsg): void {
    const { com } = this;
    const { freeTimes, mostLuck, prices } = this.settings!;
    this.wish = wish;
    const { luckyValue, prayItem } = wish;
    const globe = com.tm('组件_雪球', '球');
    const target = prayItem ? Game.RefMgr.RefGoods.getRef(prayItem) : undefined;
    globe.tmc('已选').isOn = !!target;
    globe.tm('目标').url = target?.icon ?? '';
    com.tm('文本_名字').text = target?.name ?? FW.G_W('许个什么愿呢？');
    com.tm('进度条').max = mostLuck;
    com.tm('进度条').value = luckyValue;
    com.tm('文本_进度').fill({ num: luckyValue, max: mostLuck });
    com.tmc('free').isOn = wish.freeTimes < freeTimes;
    for (const [i, name] of BUTTONS.entries()) {
      const button = com.tm(name);
      const [times, price] = prices[i] ?? [];
      button.visible = !!price;
      if (!times || !price) continue;
      button.text = FW.G_W('祈福{0}次', times);
      button.tm('文本_需要数量').text = price.number;
      button.tm('组件_通用_资源').updateByRefId(price.refId);
    }
    const stone = prices[0]?.[1].refId;
    if (!stone) return;
    com.tm('组件_通用_物品').updateByRefId(stone);
    com.tm('文本_数量').text = Game.ModelMgr.ModelItem.getItemCountById(stone);
  }

  // ---- What for ----

  private async choose(): Promise<void> {
    if (this.isPlaying) return Game.showTip(FW.G_W('正在祈福中，请稍后'));
    if (!this.settings && !(await this.untilLoaded())) return;
    const { settings, wish } = this;
    if (!settings) return;
    await (
      await Game.CtrlMgr.getCtrlActivityChristMas2020()
    )?.showPanelChristMas2020PraySel({
      targets: settings.targets,
      chosen: wish.prayItem ?? 0,
      hasLuck: !!wish.luckyValue,
      choose: (target) => this.wishFor(target),
    });
  }

  private async showChances(): Promise<void> {
    if (!this.settings && !(await this.untilLoaded())) return;
    if (!this.settings) return;
    const { luck, trifles } = this.settings;
    const all = Object.values(luck).reduce<number>((sum, weight) => sum + Number(weight), 0);
    const chances = [
      { goodsName: FW.G_W('幸运值'), isTitle: true },
      ...Object.entries(luck).map(([added, weight]) => ({
        goodsName: `+${added}`,
        ...(all > 0 && { proabaility: (Number(weight) / all) * 10_000 }),
      })),
      ...(trifles.length ? [{ goodsName: FW.G_W('另外随机获得一件'), isTitle: true }] : []),
      ...trifles.map(({ number, refId }) => ({
        goodsName: tellGoods(refId, number, number),
        proabaility: 10_000 / trifles.length,
      })),
    ];
    await (await Game.CtrlMgr.getCtrlHero())?.showPanelProbability(chances);
  }

  private async wishFor(prayItem: number): Promise<void> {
    if (!prayItem || prayItem === this.wish.prayItem) return;
    const { activityId } = this;
    const wish = await Game.AppNetwork.send('CmdActivityChrismas2020PraySelectReqMsg', { activityId, prayItem }, this);
    if (wish && !this.isDestroyed()) this.show(wish);
  }

  // ---- Wishes ----

  /** Without one of the prices it is the free one. */
  private async tapWish(paid?: number): Promise<void> {
    if (!this.settings && !(await this.untilLoaded())) return;
    if (!this.settings) return;
    const [times = 1, price] = (paid === undefined ? undefined : this.settings.prices[paid]) ?? [];
    if (!this.wish.prayItem) Game.showTip(FW.G_W('请先选择祈福对象'));
    else if (this.isPlaying) Game.showTip(FW.G_W('正在祈福中，请稍后'));
    else if (price && Game.ModelMgr.ModelItem.getItemCountById(price.refId) < price.number) this.offerStones();
    else await this.stage((isSeen) => this.pray(times, !price, isSeen));
  }

  private offerStones(): void {
    if (!Game.AppSdk.isShowPayBtn()) return Game.showTip(FW.G_W('当前祈福石不足'));
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('当前祈福石不足，是否前往获得更多祈福石？'),
      isDouble: true,
      btn2Text: FW.G_W('前往获得'),
      rightCallback: async () =>
        (await Game.CtrlMgr.getCtrlActivityChristMas2020())?.showActivityPanel('TabActivityChristMas2020PrayGift'),
    });
  }

  private async pray(times: number, useFreeTimes: boolean, isSeen: () => boolean): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityChrismas2020PrayReqMsg', { activityId, times, useFreeTimes });
    if (!answer) return;
    if (isSeen()) await this.whirl(answer, isSeen);
    // Also to whoever has left meanwhile
    const goods = answer.cmdGoodsList.tlCmdGoods;
    if (goods.length) await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods);
  }

  private async whirl(answer: CmdActivityChrismas2020PrayRspMsg, isSeen: () => boolean): Promise<void> {
    Game.CtrlMgr.CtrlMusic.playSound('zhuzigundong');
    this.com.tm('组件_雪球').getTransition('t0').play();
    this.com.tm('组件_雪球', '球').getTransition('t0').play();
    await FW.Task.delay(WISHING);
    if (!isSeen()) return;
    this.show(answer);
    for (const luck of answer.tlAddLuckyValue.filter((added) => added > this.settings!.usualLuck)) {
      this.celebrate(luck);
      await FW.Task.delay(NEXT_LUCK);
      if (!isSeen()) return;
    }
    await FW.Task.delay(NEXT_LUCK);
  }

  /** Luck beyond the usual rises from the globe. */
  private celebrate(luck: number): void {
    const mark = FW.PackageMgr.createCom2('ui://activityChristMas2020/组件_暴击表现');
    if (!mark) return;
    Game.CtrlMgr.CtrlMusic.playSound('dianliang');
    mark.tm('值', '组件_文本').text = `+${luck}`;
    this.com.tm('暴击位置').addChild(mark);
    mark.getTransition('t0').play();
    void FW.Task.delay(LUCK_SEEN).then(() => mark.dispose());
  }
}

function settingsIn(tables: RefActivityData): Settings {
  const rows = tables.getData<ActivitySetting>('chrismas2020Config', 'key');
  const of = <V>(key: string, otherwise: V): V => (rows?.get(key)?.value as V | undefined) ?? otherwise;
  const luck = of<Record<string, unknown>>('prayRandomMap', {});
  const gains = Object.keys(luck)
    .map(Number)
    .filter((added) => added > 0);
  return {
    targets: of<readonly { refId: number }[]>('prayItemIdList', []).map(({ refId }) => refId),
    prices: Object.entries(of<Record<string, Goods>>('prayTimesMap', {})).map(([times, price]) => [Number(times), price]),
    freeTimes: of('prayFreeTimes', 1),
    mostLuck: of('prayMaxLuckyValue', 0),
    usualLuck: gains.length ? Math.min(...gains) : 0,
    luck,
    trifles: of<GoodsList>('prayRewards', []),
  };
}
