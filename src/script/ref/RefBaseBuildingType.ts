import { RefJson } from '../../framework/ref/RefJson';
import { Game } from '../Game';
import type { BaseBuildingType } from './rows/town';

export class RefBaseBuildingType extends RefJson<BaseBuildingType> {
  static override readonly __cname: string = 'RefBaseBuildingType';

  private is(...keys: string[]): boolean {
    return keys.includes(this.data.key);
  }

  // ---- Kinds ----

  /** A dwelling. */
  isMinju(): boolean {
    return this.is('minju');
  }

  isSoldierBuild(): boolean {
    return this.is('bingying', 'jixiegongchang', 'kongjunjidi');
  }

  /** Collects gold by itself. */
  isZidongshougeji(): boolean {
    return this.is('zidongshougeji');
  }

  /** A relic. */
  isBaozang(): boolean {
    return this.data.key.includes('baozang_');
  }

  /** Finance. */
  isJinrongzhongxin(): boolean {
    return this.is('jinrongzhongxin');
  }

  /** The wounded dragon. */
  isShoushangdejulong(): boolean {
    return this.is('shoushangdejulong');
  }

  // ---- What may be done with it ----

  isBuildDecorate(): boolean {
    return Game.RefMgr.RefGoods.isBuildDecorate(this.data.id);
  }

  isCanDelete(): boolean {
    return this.data.delete === 1;
  }

  isCanCompose(): boolean {
    return !this.isBuildDecorate();
  }
}
