import { FW } from '../../../../framework/FW';
import type { Component, Text, ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import type { Hero } from '../../../ref/rows/heroes';
import { childOf, fill, turn, write } from './children';

/** By quality; rarer things have none of their own. */
const QUALITY_COLORS = ['#CCCCCC', '#FFFFFF', '#47FD3D', '#47EAF4', '#EE90FF', '#FCC030'];

interface Star {
  readonly starNumber: number;
  readonly starLevel: number;
}

export const heroRows = {
  /** Both 0 for a hero without a star. */
  getTmHeroStar(heroId: number, starId = 0): Star {
    const { RefHero, RefHeroStarConsume } = Game.RefMgr;
    const quality = RefHero.getData(heroId)?.quality ?? 0;
    return (starId && RefHeroStarConsume.getData({ id: starId, quality }, false)) || { starNumber: 0, starLevel: 0 };
  },

  /** A star that is new has no steps yet. */
  starWords: ({ starLevel, starNumber }: Star): string =>
    starLevel ? FW.G_W('{0}星{1}阶', starNumber, starLevel) : FW.G_W('{0}星', starNumber),

  loadRankItemHero(item: Component, heroId: number, starId?: number): void {
    const hero = Game.RefMgr.RefHero.getData(heroId);
    if (!hero) return;
    turn(item, '品质', String(hero.quality));
    write(item, '文本_英雄', hero.name);
    if (!starId) return;
    const { starLevel, starNumber } = heroRows.getTmHeroStar(heroId, starId);
    fill(item, '文本_星级', { name: hero.name, star: starNumber, lv: starLevel });
  },

  /** A card in a list of all heroes: of one whom the player doesn't have it tells how many of his fragments are there. */
  loadHeroCard(card: ViewAt<'ui://common/组件_英雄列表_头像'>, { id, quality }: Pick<Hero, 'id' | 'quality'>): void {
    const { ModelHero, ModelItem } = Game.ModelMgr;
    const own = ModelHero.getCmdHero(id);
    card.notShowTips = true;
    if (own) card.updateByCmdX(own);
    else card.updateByRefId(id);
    card.tmc('升星').isOn = !!(own && ModelHero.checkHeroCanStarUp(id));
    const canCompose = !own && ModelHero.checkHeroCanCompose(id);
    card.setGray(!own && !canCompose);
    card.tmc('合成').isOn = canCompose;
    card.tmc('碎片').isOn = !(own || canCompose);
    if (own) return;
    const { fragmentRefId = 0 } = Game.RefMgr.RefGoods.getRef(id) ?? {};
    const num = ModelItem.getBookCountById(fragmentRefId, true);
    const max = Game.RefMgr.RefHeroQuality.getData(quality)?.resolveFragment ?? 0;
    card.tm('文本_碎片数量').fill({ num, max });
    card.tm('进度条_碎片').max = max;
    card.tm('进度条_碎片').value = num;
  },

  loadHeroNameAndType(heroId: number, view: Component): void {
    const hero = Game.RefMgr.RefHero.getData(heroId);
    const sign = childOf(view, '组件_英雄_名字类型');
    if (!hero || !sign) return;
    turn(sign, 'type', String(hero.zhiye));
    fill(sign, '文本_名字', { type: Game.RefMgr.RefHeroType.getData(hero.zhiye)?.name ?? '', name: hero.name });
  },

  /** A piece of equipment, or the row of one. */
  loadHeroEquipName(
    text: Text,
    { id, level = 0, refId = id }: { readonly id: number; readonly refId?: number; readonly level?: number },
    withLevel?: boolean,
  ): void {
    const { name = '', quality = 0 } = Game.RefMgr.RefGoods.getRef(refId) ?? {};
    text.text = withLevel && level ? `${name} +${level}` : name;
    heroRows.setTextColor(text, quality);
  },

  setTextColor(text: Text, quality: number): void {
    text.color = QUALITY_COLORS[quality] ?? QUALITY_COLORS.at(-1)!;
  },

  fixTextFontSize(text: Text, words: string | null | undefined): void {
    if (words != null) text.text = words;
  },
};
