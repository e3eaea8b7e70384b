import { Game } from '../../script/Game';
import type { HeroBookAttr } from '../../script/ref/rows/heroes';
import type { ViewGoodsItem } from '../../script/view/goods/ViewGoodsItem';
import type { Component, Text } from '../../uikit';

export interface SkillPlace {
  readonly cell: ViewGoodsItem;
  readonly name: Text;
  readonly row: HeroBookAttr;
}

export function placeAt(view: Component, site: number): SkillPlace {
  const place = view.tm(`技能${site}`) as Component;
  const row = Game.RefMgr.RefHeroBookAttr.getData(site)!;
  return { cell: place.tm('组件_通用_物品') as ViewGoodsItem, name: place.tm('组件_名字') as Text, row };
}

/** A book that is there tells about itself. */
export function showBook({ cell, name }: SkillPlace, book: number): void {
  const goods = Game.RefMgr.RefGoods.getRef(book);
  cell.updateByRefId(book);
  cell.setLevel(goods?.level);
  cell.notShowTips = false;
  cell.setTipClick();
  name.text = goods?.name ?? '';
}

export function showLocked(place: SkillPlace): void {
  showSign(place, place.row.lockIcon, 1, place.row.lockText);
}

export function showFree(place: SkillPlace): void {
  showSign(place, place.row.unLockIcon, 3, place.row.name);
}

function showSign({ cell, name }: SkillPlace, icon: string | undefined, quality: number, words = ''): void {
  cell.draw({ icon, quality });
  cell.notShowTips = true;
  cell.setTipClick();
  name.text = words;
}
