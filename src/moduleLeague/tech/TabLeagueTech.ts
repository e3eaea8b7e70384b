import type { CmdLeagueTechType } from '../../netProto/CmdInterface';
import type { CmdLeagueTechInfo, CmdLeagueTechListRspMsg } from '../../netProto/messages';
import { AppGameTabUsePool } from '../../script/base/AppGameTabUsePool';
import { Game } from '../../script/Game';
import { followLeague } from '../followLeague';

/** Base of the trees. Other members give, too, so each look asks anew. */
export abstract class TabLeagueTech extends AppGameTabUsePool {
  static override readonly __cname: string = 'TabLeagueTech';

  protected abstract readonly kind: CmdLeagueTechType;
  /** What the league has opened, by the ids of technologies. */
  private records: ReadonlyMap<number, CmdLeagueTechInfo> = new Map();

  /** Draws the whole tree: the view may have shown that of another league. */
  protected abstract show(recordOf: (id: number) => CmdLeagueTechInfo | undefined): void;

  init(): void {
    this.show(() => undefined);
    followLeague(this, this.renew);
  }

  override enter(): void {
    void this.request();
  }

  private async request(): Promise<void> {
    this.take(await Game.AppNetwork.send('CmdLeagueTechListReqMsg', { cmdLeagueTechType: this.kind }, this));
  }

  private async renew(): Promise<void> {
    this.take(await Game.AppNetwork.sendQuiet('CmdLeagueTechListReqMsg', { cmdLeagueTechType: this.kind }, this));
  }

  private take(answer: CmdLeagueTechListRspMsg | undefined): void {
    if (!answer) return;
    Game.ModelMgr.ModelLeague.cmdLeagueMemberTechInfo = answer.cmdLeagueMemberTechInfo;
    // What is still locked may be told with a level below 0
    const open = answer.tlCmdLeagueTechInfo.filter(({ curLevel }) => curLevel >= 0);
    this.records = new Map(open.map((record) => [record.techId, record]));
    this.show((id) => this.records.get(id));
  }

  protected async onShowDetailTech(id: number): Promise<void> {
    const panel = await Game.CtrlMgr.CtrlLeague!.showPanelLeagueDetailTech(this.records.get(id) ?? id, this.kind);
    // What the player has gained may still float above the tree when it is free again
    panel?.setCloseCallback(() => !this.isDestroyed() && this.request());
  }
}
