import { FW } from '../../../../framework/FW';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { Game } from '../../../Game';
import { UIMainMainCityLeft } from '../../hud/left/UIMainMainCityLeft';
import { flyTo } from './flying';

/** Shows where the player finds his era from now on. */
export class PanelAgeIconFly extends AppGamePanel {
  static override readonly __cname: string = 'PanelAgeIconFly';

  getComUrl() {
    return 'ui://guideIcon/组件_新手引导_图标飞' as const;
  }

  init(): void {
    const { com } = this;
    com.toFullCenterParent(this.container);
    const button = FW.GameUIMgr.getGameUI(UIMainMainCityLeft)?.getGuideCom('btn_age');
    flyTo(this, com.tm('组件_图标'), button, { rest: 1000, ms: 600 });
  }

  /** However it ends, the button is there. */
  override release(): void {
    Game.ModelMgr.ModelFunctionLimit.refrshFunctionState('mainCityAge', true);
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}
}
