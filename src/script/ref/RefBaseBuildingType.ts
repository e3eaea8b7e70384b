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

  /** Trains soldiers of the land. */
  isBingying(): boolean {
    return this.is('bingying');
  }

  /** Builds machines. */
  isJixiegongchang(): boolean {
    return this.is('jixiegongchang');
  }

  /** Trains soldiers of the air. */
  isKongjunjidi(): boolean {
    return this.is('kongjunjidi');
  }

  isSoldierBuild(): boolean {
    return this.is('bingying', 'jixiegongchang', 'kongjunjidi');
  }

  /** Keeps soldiers. */
  isCheku(): boolean {
    return this.is('junying', 'cheku', 'jichang');
  }

  /** Collects gold by itself. */
  isZidongshougeji(): boolean {
    return this.is('zidongshougeji');
  }

  /** Research. */
  isKeyanzhongxin(): boolean {
    return this.is('keyanzhongxin');
  }

  /** Troops. */
  isBuduizhongxin(): boolean {
    return this.is('buduizhongxin');
  }

  /** Repairs soldiers. */
  isXiuligongchang(): boolean {
    return this.is('xiuligongchang');
  }

  /** Favourites. */
  isShoucangguan(): boolean {
    return this.is('shoucangguan');
  }

  /** A relic. */
  isBaozang(): boolean {
    return this.data.key.includes('baozang_');
  }

  /** Finance. */
  isJinrongzhongxin(): boolean {
    return this.is('jinrongzhongxin');
  }

  /** The money tree. */
  isYaoqianshu(): boolean {
    return this.is('yaoqianshu');
  }

  isShenibaoxiang(): boolean {
    return this.is('shenibaoxiang');
  }

  /** The hall of war. */
  isZanzhengdating(): boolean {
    return this.is('zanzhengdating');
  }

  /** A floor. */
  isBuildFloor(): boolean {
    return this.is('diban');
  }

  /** The gem mine. */
  isBaoshikuangchang(): boolean {
    return this.is('baoshikuangchang');
  }

  /** The wounded dragon. */
  isShoushangdejulong(): boolean {
    return this.is('shoushangdejulong');
  }

  /** The tower. */
  isTongtianta(): boolean {
    return this.is('tongtianta');
  }

  /** Trials. */
  isShilianchang(): boolean {
    return this.is('shilianchang');
  }

  /** The college. */
  isZhanzhengxueyuan(): boolean {
    return this.is('zhanzhengxueyuan');
  }

  isZhuangshichengbao(): boolean {
    return this.is('zhuangshichengbao');
  }

  isZipitangguo(): boolean {
    return this.is('yiduilaji');
  }

  /** The forge. */
  isDuanzaochang(): boolean {
    return this.is('duanzaochang');
  }

  /** Expeditions. */
  isYaunzhengjidi(): boolean {
    return this.is('yaunzhengjidi');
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
