/*
 * Feeds the shared beast card with the data of one kind of beast: its extension of the world item,
 * its range of levels and its goods. The goods are looked up under the key that setLevel returns.
 */
import type { CmdWorldOlbitheriumExtend } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { GoodsList } from '../../../script/ref/rows/goods';
import { PanelWorldFightInfoType } from '../monsters/PanelWorldFightInfo';
import { BeastCard } from './BeastCard';

/** Tells of a beast that comes with an event, and of its guards. */
export class PanelWoldActivityBeastInfo extends BeastCard<CmdWorldOlbitheriumExtend> {
  static override readonly __cname: string = 'PanelWoldActivityBeastInfo';

  protected readonly panelType = PanelWorldFightInfoType.RUISHOULINMEN;

  protected override getCmdWorldExtend(): CmdWorldOlbitheriumExtend | undefined {
    return this.worldItem.getCmdWorldOlbitheriumExtend();
  }

  protected get levels(): readonly [number, number] {
    // Without an extension or a matching row the range is 1 to 1.
    return Game.RefMgr.RefOlbitherium.getData(this.cmdWorldExtend?.refId ?? 0)?.level ?? [1, 1];
  }

  protected override setList(): GoodsList | undefined {
    return Game.RefMgr.RefOlbitheriumFormation.getData(this.setLevel())?.dropGoods;
  }
}
