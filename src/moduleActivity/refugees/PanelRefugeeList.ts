/*
 * Lists ruins that the caller has already found and leads to the one that is tapped. The panel
 * asks the server for nothing, so the list stays as it was when opened.
 */
import type { CmdWorldPosition } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import type { ViewAt } from '../../uikit';

/** Ruins on the map in which travellers wait for the player. */
export class PanelRefugeeList extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelRefugeeList';

  getPoolUrl() {
    return 'ui://activityRefugee/组件_活动_拯救难民列表' as const;
  }

  init(ruins: readonly CmdWorldPosition[]): void {
    this.com.tm('list').initVirtualList(this, this.renderRuin, (_row, _index, ruin) => void goTo(ruin))(ruins);
  }

  private renderRuin(
    _index: number,
    row: ViewAt<'ui://activityRefugee/组件_活动_拯救难民_行'>,
    { x, y }: CmdWorldPosition,
  ): void {
    // All rows share one entry of the table for name and picture and differ only in their
    // coordinates. The entry has to exist, or drawing a row throws.
    const { icon, icon2, name } = Game.RefMgr.RefWorldTypeKey.getData('refugee')!;
    // With || an empty icon2 falls back to icon as well, not just a missing one.
    row.tm('icon').url = RefGame.urlOf(icon2 || icon);
    row.tm('文本_名字').text = name;
    row.tm('文本_坐标').text = `X:${x}  Y:${y}`;
  }
}

/** Closes everything on the way, this list as well. */
async function goTo({ x, y }: CmdWorldPosition): Promise<void> {
  // Without a world controller the tap does nothing.
  (await Game.CtrlMgr.getCtrlWorld())?.doGoWorldScene(x, y);
}
