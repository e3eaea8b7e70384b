/*
 * Gives the shared enemy card what is particular to a behemoth. The base stores the result of
 * `getCmdWorldExtend` before it asks for level and rewards, and both depend on the level range of
 * that stored row.
 */
import type { CmdWorldPrimitiveMonsterExtend } from '../../../netProto/messages';
import { Game } from '../../../script/Game';
import { ModelJungleAttackLevel } from '../../../script/model/ModelJungleAttackLevel';
import type { GoodsList } from '../../../script/ref/rows/goods';
import { PanelWorldFightInfo, PanelWorldFightInfoType } from './PanelWorldFightInfo';

/** Tells of a behemoth. */
export class PanelWorldFight24Info extends PanelWorldFightInfo<CmdWorldPrimitiveMonsterExtend> {
  static override readonly __cname: string = 'PanelWorldFight24Info';

  protected readonly panelType = PanelWorldFightInfoType.HONGHUANGJUSHOU;

  protected override getCmdWorldExtend(): CmdWorldPrimitiveMonsterExtend | undefined {
    return this.worldItem.getCmdWorldPrimitiveMonsterExtend();
  }

  /**
   * Without an extension or a row the range is 1 to 1.
   */
  private get levels(): readonly [number, number] {
    return Game.RefMgr.RefPrimitiveMonster.getData(this.cmdWorldExtend?.refId ?? 0)?.level ?? [1, 1];
  }

  protected override setLevel(): number {
    return ModelJungleAttackLevel.instance.levelOfStep(this.levels);
  }

  /**
   * The row is chosen by the level this player meets, not by `refId`.
   */
  protected override setList(): GoodsList | undefined {
    return Game.RefMgr.RefPrimitiveMonsterFormation.getData(this.setLevel())?.dropGoods;
  }

  protected override getFavoritesLevel(): number {
    return this.levels[0];
  }
}
