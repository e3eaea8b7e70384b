/*
 * Exchanges wild fragments that the player holds for fragments of one hero. `init` finds the wild
 * goods that match the hero's quality and keeps their id and count for the later checks. The
 * chosen amount lives in the number chooser alone: the shortcuts write into it, and `convert`
 * reads it back when it builds the request. The panel closes after the server has agreed, so a
 * refused exchange leaves it open.
 */
import { FW } from '../../framework/FW';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { FRAGMENT } from '../../script/ref/showGoods';

const WILD_FRAGMENT = 'yingxiongwannengsuipian';
/** Held fragments where nobody asks for the next star. */
const NO_STARS = -1;

const BOXES = ['按钮_通用_勾选1', '按钮_通用_勾选2'] as const;

/** Turns wild fragments into those of a hero. */
export class PanelHeroFragmentConvert extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelHeroFragmentConvert';

  private heroId = 0;
  /** The goods of wild fragments of his quality, and how many the player has. */
  private wild = 0;
  /**
   * Counted once in `init`. Both `choose` and `convert` compare with this number and not with a
   * fresh count.
   */
  private held = 0;

  getPoolUrl() {
    return 'ui://heroStar/组件_英雄_碎片兑换' as const;
  }

  init({ haveNumber, heroId }: { readonly heroId: number; readonly haveNumber: number }): void {
    const { com } = this;
    const { ModelItem } = Game.ModelMgr;
    const { name = '', quality } = Game.RefMgr.RefHero.getData(heroId) ?? {};
    // Wild goods fit a hero if the number in their first `effect` equals his quality. Without a
    // match the id becomes 0, which makes `showFragments` reset the icon instead of loading one.
    const wild = Game.RefMgr.RefItemDaoJu.getTlRef()
      .map(({ data }) => data)
      .find(({ effect, type }) => type === WILD_FRAGMENT && effect?.[0]?.number === quality);
    this.heroId = heroId;
    this.wild = wild?.id ?? 0;
    this.held = ModelItem.getItemCountById(this.wild);
    this.showFragments('组件_万能碎片图标', this.wild, wild?.name);
    this.showFragments('组件_英雄碎片图标', heroId + FRAGMENT, name);
    com.tm('文本_拥有数').fill({ name: wild?.name ?? '', count: this.held });
    const chooser = com.tm('组件_数量选择');
    chooser.setCallback({ changeCount: (count) => this.changeCount(count) });
    chooser.initData(0, this.held, 0);
    // `NO_STARS` switches the star page off and leaves out the shortcuts, as there is no price to
    // work them out from.
    com.tmc('升星').isOn = !(haveNumber === NO_STARS);
    if (haveNumber !== NO_STARS) this.offerShortcuts(haveNumber);
    com.tm('按钮_确定').setClick(this, this.convert);
  }

  private showFragments(name: '组件_万能碎片图标' | '组件_英雄碎片图标', refId: number, words = ''): void {
    const sign = this.com.tm(name);
    if (refId) sign.tm('组件_通用_物品').updateByRefId(refId);
    else sign.tm('组件_通用_物品').resetItem();
    sign.tm('组件_名字').text = words;
  }

  /**
   * A count of 0 greys the button. Any change clears both ticks, since the new number needn't be
   * that of a shortcut. For this reason `choose` ticks its box after it has set the count and not
   * before.
   */
  private changeCount(count: number): void {
    this.com.tm('按钮_确定').greyed = !count;
    this.tick();
  }

  /** Ticks one of the boxes, or none. */
  private tick(ticked?: (typeof BOXES)[number]): void {
    // Without an argument `ticked` is undefined and equals neither box, so both go off.
    for (const box of BOXES) this.com.tm(box).tmc('勾选').isOn = box === ticked;
  }

  /** To the next step, and to the next whole star. */
  private offerShortcuts(haveNumber: number): void {
    const { com, heroId } = this;
    const { ModelHero } = Game.ModelMgr;
    const ratio = Game.RefMgr.RefGameConfig.setting('heroFragmentConvert') ?? 1;
    const steps = [
      ModelHero.getRefHeroStarConsumeNextByHeroId(heroId)?.consumeFragment,
      ModelHero.getStarUpConsumeByHeroId(heroId),
    ];
    // What is still needed for each step, with 0 as the floor: a price of 30 at a ratio of 2 with
    // 25 in hand leaves 35, and with 70 in hand leaves 0. A step without a price counts as 0 too.
    const [stage, star] = steps.map((price = 0) => Math.max(0, price * ratio - haveNumber)) as [number, number];
    com.tm('title1').fill({ num: stage });
    com.tm('title2').fill({ num: star });
    com.tm(BOXES[0]).setClick(this, this.choose, [BOXES[0], stage]);
    com.tm(BOXES[1]).setClick(this, this.choose, [BOXES[1], star]);
  }

  private choose(box: (typeof BOXES)[number], count: number): void {
    // A shortcut that needs more than the player holds changes neither the count nor the ticks.
    if (count > this.held) return Game.showTip(FW.G_W('数量不足'));
    this.com.tm('组件_数量选择').setCount(count);
    this.tick(box);
  }

  private async convert(): Promise<void> {
    const { heroId, wild: itemRefId } = this;
    const number = this.com.tm('组件_数量选择').getSelectCount();
    if (this.isDestroyed()) return;
    if (!number) return Game.showTip(FW.G_W('请设置数量'));
    if (number > this.held) return Game.showTip(FW.G_W('数量不足'));
    const request = { itemRefId, heroFragmentRefId: heroId + FRAGMENT, number };
    if (!(await Game.AppNetwork.send('CmdHeroFragmentConvertReqMsg', request, this))) return;
    Game.showTip(FW.G_W('成功兑换{0}个{1}碎片', number, Game.RefMgr.RefHero.getData(heroId)?.name ?? ''));
    await this.closePanel();
  }
}
