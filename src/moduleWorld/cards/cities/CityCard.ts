import { clock } from '../../../engine';
import { FW } from '../../../framework/FW';
import type { CmdMail, CmdWorldPlayerExtend, CmdWorldPlayerInfoRspMsg, CmdWorldPoint } from '../../../netProto/messages';
import { PanelWorldFloatWindow } from '../../../script/controller/common/floating/PanelWorldFloatWindow';
import { PanelMainInvestigation } from '../../../script/controller/ui/gains/PanelMainInvestigation';
import { bigTypeOf } from '../../../script/controller/worldCommon/WorldItem';
import type { WorldItem } from '../../../script/controller/worldCommon/WorldItem';
import { Game } from '../../../script/Game';
import { RefGame } from '../../../script/ref/RefGame';
import { showScoutReport } from '../scoutReport';
import type { Tapped } from '../tapped';

/** Levels that an owner must be above the player for scouts not to dare. */
const MUCH_STRONGER = 10;
// Spies, who see through a shield
const SPIES_LEVEL = 15;
export const SPIES_PRICE = 100;
/** Milliseconds for which they look around. */
const SPYING = 3000;

/** A player's city, and what scouts can find out about it. */
export abstract class CityCard extends PanelWorldFloatWindow {
  static override readonly __cname: string = 'CityCard';

  protected worldItem!: WorldItem;
  protected point!: CmdWorldPoint;
  /** What only the server knows. */
  protected owner!: CmdWorldPlayerInfoRspMsg;
  private isScouting = false;

  getPoolUrl() {
    return 'ui://world/组件_世界_玩家信息' as const;
  }

  override init(tapped: Tapped): void {
    super.init(tapped);
    this.worldItem = tapped.worldItem;
    this.point = tapped.worldItem.getCmdWorldPoint();
  }

  override release(): void {
    if (this.isScouting) void Game.CtrlMgr.CtrlUI.closePanelMainInvestigation();
    super.release();
  }

  /** As it is now: its server may have told more since the card has opened. */
  protected get city(): CmdWorldPlayerExtend | undefined {
    return this.worldItem.getCmdWorldPlayerExtend();
  }

  protected get cell(): { readonly toX: number; readonly toY: number } {
    return { toX: this.point.minX, toY: this.point.minY };
  }

  /** Stamina that it takes to march there. */
  protected get cost(): number {
    return bigTypeOf(this.point.worldType)?.consumeStamina ?? 0;
  }

  protected get myLevel(): number {
    return Game.ModelMgr.ModelPlayer.getCmdPlayer()?.level ?? 0;
  }

  protected investigation(): void {
    const cost = Game.RefMgr.RefMarchConfig.setting('spyToPlayerConsumeStamina')!;
    if (this.owner.cmdBasePlayer.level - this.myLevel >= MUCH_STRONGER) Game.showTip(FW.G_W('等级差距大于等于10级，无法侦查'));
    else if (Game.ModelMgr.ModelPlayer.checkStaminaToCost(cost, true))
      void this.scout('CmdMarchInvestigationReqMsg', PanelMainInvestigation.aniTime);
  }

  protected onClickSuperInvestigation(): void {
    if (this.myLevel < SPIES_LEVEL) Game.showTip(FW.G_W('玩家达到15级才可以高级侦查!'));
    else
      void Game.CtrlMgr.CtrlTip.showPanelTip({
        title: FW.G_W('高级侦查'),
        tip: FW.G_W('确定花费100钻石侦查对方的护盾信息吗?'),
        rightCallback: this.superInvestigation,
        rightCallbackCaller: this,
      });
  }

  protected superInvestigation(): void {
    if (this.destroying) return;
    if (Game.CtrlMgr.CtrlCommon.checkPropertyOKByKey(SPIES_PRICE, RefGame.keyDiamond))
      void this.scout('CmdMarchAdvancedInvestigationReqMsg', SPYING);
    else void this.closePanel();
  }

  private async scout(
    request: 'CmdMarchInvestigationReqMsg' | 'CmdMarchAdvancedInvestigationReqMsg',
    milliseconds: number,
  ): Promise<void> {
    // The card must still be there when they come back
    this.removePopItem();
    const report = ({ cmdMail }: { readonly cmdMail: CmdMail | null }): void => this.awaitScouts(cmdMail, milliseconds);
    await Game.AppNetwork.send(request, this.cell, this, report, this.addPopItem);
  }

  private awaitScouts(report: CmdMail | null, milliseconds: number): void {
    this.isScouting = true;
    void Game.CtrlMgr.CtrlUI.showPanelMainInvestigation();
    clock.once(milliseconds, this, () => {
      if (report) void showScoutReport(report);
      void this.closePanel();
    });
  }
}
