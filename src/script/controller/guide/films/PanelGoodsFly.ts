import { FW } from '../../../../framework/FW';
import { AppGamePanel } from '../../../base/AppGamePanel';
import { UIMainRight } from '../../hud/right/UIMainRight';
import { flyTo } from './flying';

/** Buttons of the menu, as steps name them. */
const GOALS = { yingxiong: 'btn_yingxiong', beibao: 'btn_beibao' } as const;
const SMALL = 0.5;

/** Shows where something that was won can be found from now on. */
export class PanelGoodsFly extends AppGamePanel {
  static override readonly __cname: string = 'PanelGoodsFly';
  override hasBackground = false;

  getComUrl() {
    return 'ui://guide/组件_新手引导_物品飞' as const;
  }

  init(): void {
    this.com.toFullCenterParent(this.container);
    this.com.touchable = false;
  }

  override playOpenMusic(): void {}
  override playCloseMusic(): void {}

  flyToCom(key: string, refId: number): void {
    const cell = this.com.tm('组件_通用_物品');
    cell.updateByRefId(refId);
    const goal = Object.hasOwn(GOALS, key) ? GOALS[key as keyof typeof GOALS] : undefined;
    const button = goal && FW.GameUIMgr.getGameUI(UIMainRight)?.getBtnByComFlag(goal);
    flyTo(this, cell, button, { rest: 500, ms: 400, scale: SMALL });
  }
}
