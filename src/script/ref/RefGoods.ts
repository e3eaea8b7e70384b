import { BaseImpl } from '../../framework/base/BaseImpl';
import { Game } from '../Game';
import { skillDesc } from './descriptions';
import type { GoodsRef } from './goodsRef';
import { GoodsType, GoodsType2, type2Of, typeOf } from './goodsTypes';
import { RefGame } from './RefGame';
import type { SkillBook } from './rows/heroes';
import { FRAGMENT, showGoods } from './showGoods';

const QUALITIES = [1, 2, 3, 4, 5, 6];

/** Everything that the game hands out, counts or places has a number. This tells what lies behind it. */
export class RefGoods extends BaseImpl {
  static override readonly __cname: string = 'RefGoods';

  /** What the numbers of fragments have above those of heroes and ornaments. */
  static readonly fragmentRefId = FRAGMENT;
  static readonly skillBookRefId = FRAGMENT;

  private readonly refs = new Map<number, GoodsRef>();

  override destroy(): void {
    this.refs.clear();
    super.destroy();
  }

  // ---- Kinds ----

  getGoodsType(id: number): GoodsType {
    const type = typeOf(id);
    this.assert(type !== GoodsType.none, `getGoodsType找不到物品类型: ${id}`);
    return type;
  }

  /** Tells kinds of buildings and soldiers apart, too. */
  getGoodsType2(id: number): number {
    const type = type2Of(id);
    this.assert(type !== GoodsType2.none, `getGoodsType2找不到物品类型: ${id}`);
    return type;
  }

  isBuildSoldier(id: number): boolean {
    return typeOf(id) === GoodsType.soldier;
  }

  isHero(id: number): boolean {
    return typeOf(id) === GoodsType.hero;
  }

  isCustomItem(id: number): boolean {
    return typeOf(id) === GoodsType.customItem;
  }

  isBuildDecorate(id: number): boolean {
    return type2Of(id) === GoodsType2.decoration || this.isBuildFloor(id);
  }

  isBuildFloor(id: number): boolean {
    return type2Of(id) === GoodsType2.floor;
  }

  isBuildingBaozang(id: number): boolean {
    return type2Of(id) === GoodsType2.relic;
  }

  // ---- What is shown ----

  /** Nothing for goods without a row, and for kinds that are never shown as goods. */
  getRef(id: number): GoodsRef | undefined {
    const known = this.refs.get(id);
    if (known) return known;
    const ref = showGoods(id, this.getGoodsType(id));
    if (ref) this.refs.set(id, ref);
    return ref;
  }

  getSkillDesc(book: SkillBook): string {
    return skillDesc(book);
  }

  /** The item that grants soldiers. Monsters, which nobody can give, stand for themselves. */
  getRefIdBySoldierId(soldier: number): number {
    const grants = Game.RefMgr.RefItemSoldier.getTlRef().find(({ data }) => data.effect?.[0]?.refId === soldier);
    return grants?.data.id ?? soldier;
  }

  /** The frame of goods. */
  getQualityIcon(quality = 1): string | undefined {
    return QUALITIES.includes(quality) ? `${RefGame.resPath}img_djk_0${quality}.png` : undefined;
  }

  /** The frame of fragments. */
  getSuipianQualityIcon(quality: number | undefined): string | undefined {
    return QUALITIES.includes(quality ?? 0) ? `${RefGame.resPath}img_djk_suipian_0${quality}.png` : undefined;
  }
}
