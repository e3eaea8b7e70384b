/*
 * Feeds the shared beast card with the data of a ghost. The range of levels hangs on the refId in
 * the ghost's extension, the price on its world type, and the goods on the key that setLevel
 * returns.
 */
import type { CmdWorldHalloweenGhostExtend } from '../../../netProto/messages';
import { bigTypeOf } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import type { Goods, GoodsList } from '../../../script/ref/rows/goods';
import { PanelWorldFightInfoType } from '../monsters/PanelWorldFightInfo';
import { BeastCard } from './BeastCard';

/** Tells of a ghost, who leaves most to whoever leads the rally. */
export class PanelWorldHalloweenGhostInfo extends BeastCard<CmdWorldHalloweenGhostExtend> {
  static override readonly __cname: string = 'PanelWorldHalloweenGhostInfo';

  protected readonly panelType = PanelWorldFightInfoType.HALLOWEEN_GHOST;

  protected override getCmdWorldExtend(): CmdWorldHalloweenGhostExtend | undefined {
    return this.worldItem.getCmdWorldHalloweenGhostExtend();
  }

  protected get levels(): readonly [number, number] {
    return Game.RefMgr.RefHalloweenGhost.getData(this.cmdWorldExtend?.refId ?? 0)?.level ?? [1, 1];
  }

  protected override get price(): Goods | undefined {
    return bigTypeOf(this._worldType)?.consumeItem?.[0];
  }

  protected override setList(): GoodsList | undefined {
    // The list shows the goods of the leader, not a dropGoods column as the other beast cards do.
    return Game.RefMgr.RefHalloweenGhostFormation.getData(this.setLevel())?.leaderDropGoods;
  }
}
