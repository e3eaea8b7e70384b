import type { Look } from '../../../view/goods/ViewGoodsItem';
import { GoodsNote } from './GoodsNote';

export interface TappedThing extends Look {
  /** Where its cell begins on the stage. */
  readonly x: number;
  readonly y: number;
  readonly name: string;
  readonly desc: string;
}

/** Tells about what looks like goods but has no number among them, such as a talent. */
export class PanelNotItemInfo extends GoodsNote {
  static override readonly __cname: string = 'PanelNotItemInfo';

  init(thing: TappedThing): void {
    this.com.tm('组件_提示', '组件_通用_物品').draw({ ...thing, level: thing.level || undefined });
    this.tell(thing.name, thing.desc, thing.y);
  }
}
