import { loader } from '../../../../engine';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import { RefGame } from '../../../ref/RefGame';

/** Its ground, large and never seen again. */
export const TOWN = `${RefGame.resPath}backdrops/town.webp`;

/** Those who have stayed in the city dance around their fire: the player has come. The tutorial sends them home. */
export class PanelDance extends AppGamePanel {
  static override readonly __cname: string = 'PanelDance';
  override hasBackground = false;

  getComUrl() {
    return 'ui://guideFireDance/组件_跳舞' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
    // Nobody else would close it where the tutorial has nothing to say
    this.com.setClick(this, () => Game.CtrlMgr.CtrlGuide.isGuideRunning || this.closePanel());
  }

  override destroy(): void {
    super.destroy();
    loader.drop(TOWN);
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}
}
