import type { CmdMarch, CmdMarchHeroInfo, CmdMarchSoldierInfo } from '../../../netProto/messages';
import { AppGamePanelUsePool } from '../../../script/base/AppGamePanelUsePool';
import { Game } from '../../../script/Game';
import type { ViewAt } from '../../../uikit';

type Cell = ViewAt<'ui://world/组件_世界_资源田信息_士兵_单元'>;

/** Shows the heroes and soldiers of an army that gathers for the player. */
export class PanelWorldResourceSoldierDetail extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelWorldResourceSoldierDetail';

  getPoolUrl() {
    return 'ui://world/组件_世界_资源田信息_士兵' as const;
  }

  init({ id }: CmdMarch): void {
    this.com.tm('list').numItems = 0;
    void this.request(id);
  }

  private async request(marchId: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdMarchDetailReqMsg', { marchId }, this);
    if (!answer) return;
    const { tlCmdMarchHeroInfo: heroes, tlCmdMarchSoldierInfo: soldiers } = answer;
    this.com.tm('list').initVirtualList(this, this.render)([...heroes, ...soldiers]);
  }

  private render(_: number, cell: Cell, member: CmdMarchHeroInfo | CmdMarchSoldierInfo): void {
    const isHero = 'star' in member;
    cell.tmc('类型').selectedPage = isHero ? '英雄' : '士兵';
    if (isHero) cell.tm('组件_通用_英雄').updateByRefId(member.refId, member.level, member.star);
    else cell.tm('组件_通用_物品').updateByRefId(member.refId, member.num);
  }
}
