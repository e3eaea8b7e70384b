/*
 * Picks the rewards of a camp by the player's part in it: leader, member of the leader's rally, or
 * neither. With no rewards the base class switches the card to its page for those who take no
 * part.
 */
import { GameCacheMgr } from '../../../framework/cache/GameCacheMgr';
import type { CmdWorldRefugeeExtend } from '../../../netProto/messages';
import { isSelf } from '../../../script/controller/common/rows/players';
import { Game } from '../../../script/Game';
import type { GoodsList } from '../../../script/ref/rows/goods';
import { PanelWorldFightInfo, PanelWorldFightInfoType } from './PanelWorldFightInfo';

/** Tells of a camp of travellers, which a player has found for himself and those who join his rally. */
export class PanelWorldRefugee extends PanelWorldFightInfo<CmdWorldRefugeeExtend> {
  static override readonly __cname: string = 'PanelWorldRefugee';

  protected readonly panelType = PanelWorldFightInfoType.NANMIN;

  protected override getCmdWorldExtend(): CmdWorldRefugeeExtend | undefined {
    return this.worldItem.getCmdWorldRefugeeExtend();
  }

  protected override getFavoritesLevel(): number {
    return this.setLevel();
  }

  /** Nothing for those who take no part. */
  protected override setList(): GoodsList | undefined {
    // Without an extension the finder is 0.
    const { playerId = 0n } = this.cmdWorldExtend ?? {};
    const rewards = Game.RefMgr.RefRefugeeFormation.getData(this.setLevel());
    if (isSelf(playerId)) return rewards?.teamLeaderReward;
    return isInRallyOf(playerId) ? rewards?.teamMateReward : undefined;
  }
}

/**
 * A march that has joined a rally names the leader's march in `massMarchId`. That march must be in
 * the cache to learn whose it is; if it is absent, the comparison fails and no rewards are
 * promised.
 */
const isInRallyOf = (leader: bigint): boolean =>
  !!Game.ModelMgr.ModelMarch.getMyCmdMarch()?.values.some(
    ({ massMarchId }) => massMarchId > 0 && GameCacheMgr.instance.get('CmdMarch', massMarchId)?.playerId === leader,
  );
