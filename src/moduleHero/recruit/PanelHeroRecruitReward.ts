import { stage } from '../../engine';
import { FW } from '../../framework/FW';
import { Task } from '../../framework/task/Task';
import { AppGamePanel } from '../../script/base/AppGamePanel';
import { Game } from '../../script/Game';
import { GoodsType } from '../../script/ref/goodsTypes';
import type { Goods, GoodsList } from '../../script/ref/rows/goods';
import type { ViewAt } from '../../uikit';
import { PanelHeroGet } from './PanelHeroGet';
import type { Newcomer } from './PanelHeroGet';
import { RecruitType } from './RecruitType';

/** Milliseconds within which a second press skips. */
const DOUBLE = 500;
/** Milliseconds from the card of a hero until he presents himself. */
const PAUSE = 100;
/** As many goods can be skipped. */
const MANY = 10;
/** From this quality on goods shine. */
const RARE = 5;

/** Has a tab draw the same again. */
type Again = (key: number) => unknown;
export type DrawResult = readonly [key: number, goods: GoodsList, again: Again, owner: object, ticket?: number];

/** What the panel says of a draw. */
export interface Summary {
  /** In place of the designed one. */
  readonly title?: string;
  readonly again: string;
  readonly ticket: number;
  /** Tickets for another one. */
  readonly number: number;
}

/** Size of the card of a single one. */
const LARGE = 1.7;

type Cell = ViewAt<'ui://herozhaomu/组件_英雄_招募奖励_格'>;

/** Reveals what has been drawn, one after the other; each hero is presented himself. */
export class PanelHeroRecruitReward extends AppGamePanel {
  static override readonly __cname: string = 'PanelHeroRecruitReward';

  /** Heroes by the places of their cards. */
  private readonly heroes = new Map<number, Newcomer>();
  /** When the screen was pressed last, by the device's clock. */
  private pressed = -Infinity;
  private isSkipped = false;
  /** Ends the card that comes right now. */
  private hurry: (() => void) | undefined;

  getComUrl() {
    return 'ui://herozhaomu/组件_英雄_招募奖励' as const;
  }

  override playOpenMusic(): void {
    Game.CtrlMgr.CtrlMusic.playSound('huodejiangli');
  }

  init(result: DrawResult): void {
    const { com } = this;
    const [, goods] = result;
    const { again, number, ticket, title } = this.summary(result);
    const entries = this.checkListGetHero(goods);
    const { icon = '' } = Game.RefMgr.RefGoods.getRef(ticket) ?? {};
    const button = com.tm('按钮_招募一次');
    if (title) com.tm('title').text = title;
    com.tm('图标').url = icon;
    com.tm('数量').text = Game.ModelMgr.ModelItem.getItemCountById(ticket);
    button.text = again;
    button.tm('组件_通用_资源').updateByRefId(ticket);
    button.tm('文本_需要数量').text = number;
    button.setClick(this, this.againRecruit, [result]);
    com.tm('按钮_确定').setClick(this, this.closePanel);
    com.tm('list').initVirtualList(this, this.renderGoods)(entries);
    if (entries.length === 1) this.enlarge(entries[0]!);
    void this.startPlay();
  }

  override release(): void {
    stage.offAll(this);
  }

  protected summary([id]: DrawResult): Summary {
    const { itemConsume, times = 1 } = Game.RefMgr.RefDrawcard.getData(id) ?? {};
    const { number = 0, refId: ticket = 0 } = itemConsume?.[0] ?? {};
    const again = id >= RecruitType.HeroSkillOnce ? FW.G_W('研究{0}次', times) : FW.G_W('招募{0}次', times);
    return { title: titleOf(id), again, ticket, number };
  }

  // ---- Goods ----

  /** Notes the heroes among them. Those whom the player had before, or has drawn twice, come as their fragments. */
  private checkListGetHero(goods: GoodsList): GoodsList {
    const newcomers = new Set<number>();
    return goods.map((each, place) => {
      const { refId: heroId } = each;
      const { RefGoods, RefHeroQuality } = Game.RefMgr;
      if (RefGoods.getGoodsType(heroId) !== GoodsType.hero) return each;
      const isNew = !newcomers.has(heroId) && !Game.ModelMgr.ModelHero.isHaveHero(heroId);
      const { fragmentRefId = 0, quality = 0 } = RefGoods.getRef(heroId) ?? {};
      const num = isNew ? 0 : (RefHeroQuality.getData(quality)?.resolveFragment ?? 0);
      if (isNew) newcomers.add(heroId);
      this.heroes.set(place, { heroId, isNew, num });
      return isNew ? each : { refId: fragmentRefId, number: num };
    });
  }

  private enlarge({ refId }: Goods): void {
    const { com } = this;
    com.tm('list').setScale(LARGE);
    com.tm('文本_名字').text = Game.RefMgr.RefGoods.getRef(refId)?.name ?? '';
  }

  private renderGoods(_index: number, cell: Cell, { number, refId }: Goods): void {
    cell.tm('组件_通用_物品').updateByRefId(refId, number);
    cell.tmc('稀有').isOn = (Game.RefMgr.RefGoods.getRef(refId)?.quality ?? 0) >= RARE;
    cell.visible = false;
  }

  // ---- One after the other ----

  private async startPlay(): Promise<void> {
    const { com } = this;
    const cells = com.tm('list').children as readonly Cell[];
    const canSkip = cells.length === MANY;
    com.tmc('表现中').selectedPage = '是';
    com.tmc('可跳过').isOn = canSkip;
    if (canSkip) stage.on('press', this, this.press);
    for (const [place, cell] of cells.entries()) {
      cell.visible = true;
      if (!this.isSkipped) await this.turn(cell);
      const hero = this.heroes.get(place);
      if (hero) await this.present(hero);
      if (this.isDestroyed()) return;
    }
    this.endSkipping();
    com.tmc('表现中').selectedPage = '否';
    com.tmc('单个').isOn = cells.length === 1;
  }

  private async turn(cell: Cell): Promise<void> {
    await new Promise<void>((resolve) => {
      this.hurry = resolve;
      cell.getTransition('t0').play(resolve);
    });
    this.hurry = undefined;
    if (!this.isSkipped) return;
    cell.getTransition('t0').stop();
    cell.getTransition('t1').play();
  }

  /** Until the player has closed it, however he does that. */
  private async present(hero: Newcomer): Promise<void> {
    await Task.instance.delay(PAUSE, this);
    await new Promise<void>((resolve) => {
      const opening = FW.GamePanelMgr.addGamePanel(PanelHeroGet, { ...hero, callback: resolve });
      void opening.then((panel) => panel ?? resolve());
    });
  }

  private press(): void {
    const now = Date.now();
    const isSecond = now - this.pressed < DOUBLE;
    this.pressed = now;
    if (!isSecond) return;
    this.isSkipped = true;
    this.endSkipping();
    for (const cell of this.com.tm('list').children) cell.visible = true;
    this.hurry?.();
  }

  private endSkipping(): void {
    stage.offAll(this);
    this.com.tmc('可跳过').selectedPage = '否';
  }

  // ---- Once more ----

  private againRecruit([key, , again, owner]: DrawResult): void {
    again.call(owner, key);
    void this.closePanel();
  }
}

function titleOf(id: RecruitType): string {
  if (id <= RecruitType.CommonTen) return FW.G_W('成功购买白色经验书,获得下列奖励');
  if (id <= RecruitType.HightTen) return FW.G_W('成功购买蓝色经验书,获得下列奖励');
  if (id <= RecruitType.EssenceForKongTen) return FW.G_W('成功购买紫色经验书,获得下列奖励');
  return FW.G_W('成功购买技能残页,获得下列奖励');
}
