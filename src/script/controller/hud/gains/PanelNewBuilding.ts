/*
 * Names a building to be won back and offers to attack for it. The attack comes from the caller as
 * a callback, which runs only when the button is tapped, not when the panel is closed in another
 * way.
 */
import { FW } from '../../../../framework/FW';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';

export interface LostBuilding {
  readonly refId: number;
  readonly level: number;
  /** Begins the attack. */
  readonly callback: () => unknown;
}

/** Calls on the player to win a building back. */
export class PanelNewBuilding extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelNewBuilding';

  getPoolUrl() {
    return 'ui://main/组件_主UI_新建筑' as const;
  }

  init({ callback, level, refId }: LostBuilding): void {
    const { com } = this;
    // Without a row both texts are empty, but the button still works.
    const { desc = '', name = '' } = Game.RefMgr.RefBaseBuildingType.getData(refId) ?? {};
    this.setTitle(FW.G_W('夺回{0}', name));
    com.tm('组件_通用_建筑').updateByRefId(refId, level);
    com.tm('文本_内容').fill({ name });
    com.tm('文本_描述').text = desc;
    com.tm('按钮_发起进攻').setClick(this, this.attack, [callback]);
  }

  private async attack(callback: () => unknown): Promise<void> {
    // The callback waits for the closing, so it begins with this panel gone.
    await this.closePanel();
    callback();
  }
}
