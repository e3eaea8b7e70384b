import { clock } from '../../engine';
import type { CmdWorldPoint } from '../../netProto/messages';
import { FW } from '../../framework/FW';
import { PanelWorldFloatWindow } from '../../script/controller/common/floating/PanelWorldFloatWindow';
import { PanelMainInvestigation } from '../../script/controller/hud/march/PanelMainInvestigation';
import type { MarchParams } from '../../script/controller/worldCommon/marching';
import { bigTypeOf } from '../../script/controller/worldCommon/WorldItem';
import type { WorldItem } from '../../script/controller/worldCommon/WorldItem';
import { Game } from '../../script/Game';
import type { Tapped } from './tapped';

/** Scouts don't dare to go near players who are so many levels above their own. */
const MUCH_STRONGER = 10;

/** Base of the cards of what stands on the map: scouts and armies set out from there. */
export abstract class MapCard extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'MapCard';

  protected worldItem!: WorldItem;
  protected point!: CmdWorldPoint;
  private isScouting = false;

  override init(tapped: Tapped): void {
    super.init(tapped);
    Game.CtrlMgr.CtrlUI.makeRoom(this, true);
    this.worldItem = tapped.worldItem;
    this.point = tapped.worldItem.getCmdWorldPoint();
  }

  override release(): void {
    if (this.isScouting) void Game.CtrlMgr.CtrlUI.closePanelMainInvestigation();
    Game.CtrlMgr.CtrlUI.makeRoom(this, false);
    super.release();
  }

  /** Of the player himself. */
  protected get level(): number {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;
  }

  // ---- Scouts ----

  /** Whether they go to somebody of this level. */
  protected isInReach(level: number): boolean {
    return level - this.level < MUCH_STRONGER;
  }

  /** The same. The player is told if not. */
  protected checkInvestigationLevel(level: number): boolean {
    const isInReach = this.isInReach(level);
    if (!isInReach) Game.showTip(FW.G_W('等级差距大于等于10级，无法侦查'));
    return isInReach;
  }

  protected checkInvestigationStamina(): boolean {
    const cost = Game.RefMgr.RefMarchConfig.setting('spyToPlayerConsumeStamina')!;
    return Game.ModelMgr.ModelPlayer.checkStaminaToCost(cost, true);
  }

  protected async doInvestigation(): Promise<void> {
    if (!Game.ModelMgr.ModelCrossService.isStateCanAttack() || !this.checkInvestigationStamina()) return;
    await this.sendScouts('CmdMarchInvestigationReqMsg', PanelMainInvestigation.aniTime);
  }

  /** They look around for some milliseconds, and the card stays until they are back. */
  protected async sendScouts(
    request: 'CmdMarchInvestigationReqMsg' | 'CmdMarchAdvancedInvestigationReqMsg',
    milliseconds: number,
  ): Promise<void> {
    const { minX: toX, minY: toY } = this.point;
    this.removePopItem();
    const answer = await Game.AppNetwork.send(request, { toX, toY }, this);
    if (this.isDestroyed()) return;
    if (!answer) return this.addPopItem();
    this.isScouting = true;
    void Game.CtrlMgr.CtrlUI.showPanelMainInvestigation();
    clock.once(milliseconds, this, async () => {
      void this.closePanel();
      const { cmdMail: report } = answer;
      if (report) await (await Game.CtrlMgr.getCtrlMail())?.showPanelInvesDetailMail(report, undefined, true);
    });
  }

  // ---- Armies ----

  /** Stamina that it takes to march there. */
  protected getAttackStamina(): number {
    return bigTypeOf(this.point.worldType)?.consumeStamina ?? 0;
  }

  /** Lets the player choose who marches there, alone or as the leader of a rally. */
  protected chooseArmy(isRally: boolean, params?: MarchParams): void {
    const { minX, minY, worldType } = this.point;
    void Game.CtrlMgr.CtrlWorld!.testCmdMarch(minX, minY, worldType, isRally, undefined, params);
    void this.closePanel();
  }
}
