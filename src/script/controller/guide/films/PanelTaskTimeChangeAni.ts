import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import type { GoodsList } from '../../../ref/rows/goods';
import { RefGame } from '../../../ref/RefGame';

/** A new chapter of the city begins with its era. */
export class PanelTaskTimeChangeAni extends AppGamePanel {
  static override readonly __cname: string = 'PanelTaskTimeChangeAni';
  override hasBackground = false;

  private rewards: GoodsList | undefined;

  getComUrl() {
    return 'ui://timeChangeAni/组件_时代晋升_过场动画' as const;
  }

  init(rewards?: GoodsList): void {
    const { com } = this;
    this.rewards = rewards;
    com.toFullCenterParent(this.container);
    const era = Game.ModelMgr.ModelPlayer.eraAt();
    com.tm('loaderPageIcon').url = RefGame.urlOf(era?.pageIcon);
    com.tm('loaderAni').url = RefGame.urlOf(era?.timeChangeAni);
    com.tm('文本_时代').text = era?.titlePageName ?? '';
    com.tm('文本_描述').text = era?.desc ?? '';
    const film = com.getTransition('t0');
    film.onMark('playSound', () => Game.CtrlMgr.CtrlMusic.playSound('dianliang'));
    film.play(() => this.finishAni());
    com.setClick(this, this.finishAni);
  }

  private finishAni(): void {
    if (this.destroying) return;
    this.com.getTransition('t0').stop();
    if (this.rewards) void Game.CtrlMgr.CtrlTip.showPanelShowReward(this.rewards);
    Game.ModelMgr.ModelFunctionLimit.refrshFunctionState('mainCityDownFuncion', true);
    void this.closePanel();
  }
}
