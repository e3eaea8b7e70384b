/*
 * Fills the note for goods known by their number: first the cell and the button for the chances,
 * then name and text through tell, which also places the note and plays its opening. Goods without
 * a row still get a note, with an empty name.
 */
import { FW } from '../../../../framework/FW';
import { Game } from '../../../Game';
import { isByChance, showBoxChances } from '../../common/chances';
import { GoodsNote } from './GoodsNote';

export interface TappedGoods {
  readonly refId: number;
  /** Where their cell begins on the stage. */
  readonly x: number;
  readonly y: number;
}

/** Tells about goods. */
export class PanelItemInfo extends GoodsNote {
  static override readonly __cname: string = 'PanelItemInfo';

  init({ refId, y }: TappedGoods): void {
    this.com.tm('组件_提示', '组件_通用_物品').updateByRefId(refId);
    this.com.tm('组件_提示', '按钮_概率').setClick(null, () => void showBoxChances([{ refId, number: 1 }]));
    this.tell(Game.RefMgr.RefGoods.getRef(refId)?.name ?? '', describe(refId), y, isByChance(refId));
  }
}

/** What there is to say of goods. */
export function describe(refId: number): string {
  const { RefGoods } = Game.RefMgr;
  const { desc = '', refData } = RefGoods.getRef(refId) ?? {};
  // Goods whose data name a skill are described by that skill instead of by their own text.
  const text = refData && 'skillRefId' in refData ? RefGoods.getSkillDesc(refData) : desc;
  // An empty text falls back as well, not just a missing one, so the player sees at least the
  // number.
  return text || FW.G_W('无法描述的物品 id = ') + refId;
}
