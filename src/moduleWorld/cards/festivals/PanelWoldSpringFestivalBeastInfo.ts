/*
 * Feeds the shared beast card with the data of another kind of beast, which also has a price for
 * attacking it. Range and goods come from two tables, the first keyed by the beast's refId, the
 * second by what setLevel returns.
 */
import type { CmdWorldMythBenevolentExtend } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import type { Goods, GoodsList } from '../../../script/ref/rows/goods';
import { PanelWorldFightInfoType } from '../monsters/PanelWorldFightInfo';
import { BeastCard } from './BeastCard';

/** Tells of the beast that comes with the new year. */
export class PanelWoldSpringFestivalBeastInfo extends BeastCard<CmdWorldMythBenevolentExtend> {
  static override readonly __cname: string = 'PanelWoldSpringFestivalBeastInfo';

  protected readonly panelType = PanelWorldFightInfoType.XINNIANRUISHOU;

  protected override getCmdWorldExtend(): CmdWorldMythBenevolentExtend | undefined {
    return this.worldItem.getCmdWorldMythBenevolentExtend();
  }

  protected get levels(): readonly [number, number] {
    return Game.RefMgr.RefMythBenevolent.getData(this.cmdWorldExtend?.refId ?? 0)?.level ?? [1, 1];
  }

  protected override get price(): Goods | undefined {
    // Only the first entry counts; a missing or empty setting means no price.
    return Game.RefMgr.RefMythBenevolentConfig.setting('attackConsume')?.[0];
  }

  protected override setList(): GoodsList | undefined {
    return Game.RefMgr.RefMythBenevolentFormation.getData(this.setLevel())?.dropGoods;
  }
}
