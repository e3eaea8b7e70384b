/*
 * Lists the degrees of difficulty and starts a climb with the one chosen. A tap asks for
 * confirmation, start sends the choice to the server, and the tower it answers with is stored and
 * opened in place of this panel.
 */
import { FW } from '../../framework/FW';
import { TimeUtil } from '../../framework/utils/TimeUtil';
import { PanelFullBase } from '../../script/controller/common/PanelFullBase';
import { Game } from '../../script/Game';
import { RefGame } from '../../script/ref/RefGame';
import { countdown } from '../../script/utils/countdown';
import type { ViewAt } from '../../uikit';
import { endOfClimb } from './period';

interface Degree {
  readonly id: number;
  readonly name: string;
}

const PICTURES = ['jiandan', 'putong', 'kunnan', 'emeng'];

/** Lets the player choose how hard the climb is. */
export class PanelTowerDegree extends PanelFullBase {
  static override readonly __cname: string = 'PanelTowerDegree';

  getPoolUrl() {
    return 'ui://tower/组件_通天塔_选择难度' as const;
  }

  init(): void {
    const { com } = this;
    const { CtrlTower } = Game.CtrlMgr;
    const degrees = Game.RefMgr.RefTowerDegreeDesc.getTlRef().map(({ data }) => data);
    com.tm('list').initVirtualList(this, this.renderDegree, this.onClickDegree)(degrees);
    com.tm('按钮_商店').setClick(CtrlTower!, CtrlTower!.showPanelTowerShop);
    countdown(this, {
      until: endOfClimb,
      tick: (seconds) => (com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(seconds)),
    });
  }

  private renderDegree(_index: number, item: ViewAt<'ui://tower/组件_通天塔_难度'>, { id }: Degree): void {
    // Ids count from 1: id 1 takes PICTURES[0], jiandan, and id 4 takes PICTURES[3], emeng.
    item.tm('icon').url = `${RefGame.resPath}img_tongtianta_nanduxuanze_${PICTURES[id - 1]}.png`;
    item.tmc('难度').selectedPage = `${id}` as '1';
  }

  private onClickDegree(_item: object, _index: number, { id, name }: Degree): void {
    const tip = FW.G_W('是否选择%s难度？（待下次重置副本前无法再次选择）').replace('%s', name);
    // The question may be answered after this panel has closed, and then no climb is started.
    void Game.CtrlMgr.CtrlTip.showPanelTip({ tip, rightCallback: () => !this.isDestroyed() && this.start(id) });
  }

  private async start(degree: number): Promise<void> {
    const answer = await Game.AppNetwork.send('CmdTowerStartReqMsg', { degree }, this);
    if (!answer) return;
    // Must come before the tower is opened, as PanelTower draws from the model and closes itself
    // if it finds no blocks there.
    Game.ModelMgr.ModelTower.setCmdTower(answer.cmdTower);
    await Game.CtrlMgr.CtrlTower!.showPanelTower();
    await this.closePanel();
  }
}
