import { EventCenterEventType } from '../../EventCenter';
import { Game } from '../../../Game';
import { GoodsType, typeOf } from '../../../ref/goodsTypes';
import type { Goods } from '../../../ref/rows/goods';
import { PresentPanel } from './PresentPanel';
import { sortReceived } from './Received';
import type { Received } from './Received';
import { openBox } from './openBox';

export interface RewardExtras {
  /** Lines above and below the goods. */
  readonly tip1?: string;
  readonly tip2?: string;
  /** Runs once all is closed, also what was in a box that the player has opened from here. */
  readonly callback?: () => unknown;
}

export interface Reward {
  readonly tlCmdGoods: readonly Received[];
  readonly data?: RewardExtras;
}

/** Shows what the player has got. A single box can be opened at once, and heroes and ornaments are presented themselves. */
export class PanelShowReward extends PresentPanel {
  static override readonly __cname: string = 'PanelShowReward';

  private reward!: Reward;
  /** What was in the box comes next, and takes the callback over. */
  private goesOn = false;
  private isOpening = false;

  getPoolUrl() {
    return 'ui://reward/组件_获得奖励' as const;
  }

  init(reward: Reward): void {
    const { com } = this;
    const { data = {}, tlCmdGoods } = reward;
    this.reward = reward;
    sortReceived(tlCmdGoods);
    for (const tip of ['tip1', 'tip2'] as const) {
      com.tmc(tip).isOn = !!data[tip];
      com.tm(tip).text = data[tip] ?? '';
    }
    const boxes = tlCmdGoods.filter(isBox);
    com.tmc('宝箱').isOn = boxes.length === 1;
    com.tm('按钮_确定').setClick(this, this.closePanel);
    com.tm('按钮_立刻打开').setClick(this, this.open, [boxes[0]!]);
    this.unwrap(tlCmdGoods.map(welcomeHero));
  }

  override async closePanel(): Promise<void> {
    if (this.destroying) return;
    presentOrnament(this.reward.tlCmdGoods);
    await super.closePanel();
    if (!this.goesOn) await this.reward.data?.callback?.();
  }

  private async open(box: Goods): Promise<void> {
    if (this.isOpening) return;
    this.isOpening = true;
    const opened = await openBox(box);
    this.isOpening = false;
    if (!opened) return;
    // The player may have closed it meanwhile, which was the end of this reward
    const isOpen = !this.destroying;
    const goods = opened.goods ?? [];
    this.goesOn = goods.length > 0;
    await this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelShowReward(goods, isOpen ? this.reward.data : undefined);
  }
}

/** Some boxes can only be opened in the bag. */
const BAG_ONLY = 1;

function isBox({ refId }: Goods): boolean {
  const box = Game.RefMgr.RefItemTreasure.getData(refId, false);
  return !!box && box.openNowLimit !== BAG_ONLY;
}

const present = async (hero: { readonly heroId: number; readonly isNew: boolean; readonly num: number }): Promise<unknown> =>
  (await Game.CtrlMgr.getCtrlHero())?.showPanelHeroGet(hero);

/** Presents a hero. One whom the player has already comes as fragments. */
function welcomeHero(goods: Received): Received {
  if (typeOf(goods.refId) !== GoodsType.hero) return goods;
  const hero = Game.RefMgr.RefGoods.getRef(goods.refId);
  const isNew = !Game.ModelMgr.ModelHero.isHaveHero(goods.refId);
  const number = isNew ? 1 : (Game.RefMgr.RefHeroQuality.getData(hero?.quality ?? 0)?.resolveFragment ?? 0);
  void present({ heroId: goods.refId, isNew, num: number });
  return isNew || !hero?.fragmentRefId ? goods : { refId: hero.fragmentRefId, number };
}

/** Tells of the first ornament that is worth it, with how many of it there are. */
function presentOrnament(goods: readonly Goods[]): void {
  const { RefOrnament } = Game.RefMgr;
  const found = goods.find(({ refId }) => {
    const ornament = typeOf(refId) === GoodsType.ornament ? RefOrnament.getData(refId) : undefined;
    return !!ornament?.isShow && !!ornament.repeatReward?.length;
  });
  if (!found) return;
  const count = goods.reduce((sum, { refId, number }) => (refId === found.refId ? sum + number : sum), 0);
  Game.dispatchEvent(EventCenterEventType.getOrnament, found.refId, count);
}
