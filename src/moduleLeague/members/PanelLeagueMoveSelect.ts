/*
 * Lists the forts it is given and keeps the refId of the chosen one, at first that of the first
 * fort. A click on a row changes the choice, and the confirm button hands it with the member's id
 * to the open PanelLeagueMember, which does the sending.
 */
import { FW } from '../../framework/FW';
import type { CmdLeagueZone } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import type { ViewAt } from '../../uikit';
import { PanelLeagueMember } from './PanelLeagueMember';

interface Choice {
  readonly tlLeagueZoneId: readonly CmdLeagueZone[];
  /** 0 for all. */
  readonly leagueMemberId: bigint;
}

/** To which fort of the league somebody is asked to move. */
export class PanelLeagueMoveSelect extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLeagueMoveSelect';

  private chosen = 0;

  getPoolUrl() {
    return 'ui://league/组件_联盟_成员_邀请迁城' as const;
  }

  init({ leagueMemberId, tlLeagueZoneId: forts }: Choice): void {
    const list = this.com.tm('列表');
    this.chosen = forts[0]?.refId ?? 0;
    list.initVirtualList(this, this.renderFort, (_row, _index, { refId }) => {
      this.chosen = refId;
      // Ticks are set only in renderFort, so the old row loses its tick and the new one gets it by
      // this redraw.
      list.refreshVirtualList();
    })(forts);
    this.com.tm('按钮_确定').setClick(this, () => {
      // If the list of members has been closed meanwhile, nothing is sent and this panel just
      // closes.
      void FW.GamePanelMgr.getGamePanelByClass(PanelLeagueMember)?.sendMove(leagueMemberId, this.chosen);
      void this.closePanel();
    });
  }

  private renderFort(_index: number, row: ViewAt<'ui://league/组件_联盟_领地_行'>, { refId, x, y }: CmdLeagueZone): void {
    row.tm('文本_名字').text = FW.G_W('联盟领地{0}', refId);
    row.tm('文本_坐标').fill({ x, y });
    row.tmc('选中').isOn = refId === this.chosen;
  }
}
