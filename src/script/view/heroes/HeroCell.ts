import { Game } from '../../Game';
import type { GoodsRef } from '../../ref/goodsRef';
import { GoodsType } from '../../ref/goodsTypes';
import { ViewItemBase } from '../ViewItemBase';

export type HeroRef = GoodsRef<GoodsType.hero>;

export function heroRef(refId: number): HeroRef | undefined {
  const goods = Game.RefMgr.RefGoods.getRef(refId);
  return goods?.goodsType === GoodsType.hero ? goods : undefined;
}

/** A hero in a list, with his level and his stars. */
export abstract class HeroCell<V> extends ViewItemBase<V> {
  /** Without a level none is shown. */
  override updateByRefId(refId: number, level?: number, star = 0): void {
    super.updateByRefId(refId);
    this.showHero(heroRef(refId));
    this.setLevel(level);
    this.setStar(star);
  }

  updateByRefId2(refId: number, level?: number, star?: number): void {
    this.updateByRefId(refId, level, star);
  }

  setStar(count: number): void {
    this.getController('星级')!.select(String(count));
  }

  abstract setLevel(level?: number): void;
  protected abstract showHero(hero: HeroRef | undefined): void;
}
