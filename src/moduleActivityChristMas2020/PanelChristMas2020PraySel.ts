import { FW } from '../framework/FW';
import { AppGamePanelUsePool } from '../script/base/AppGamePanelUsePool';
import { Game } from '../script/Game';
import type { ViewAt } from '../uikit';

interface Choice {
  readonly targets: readonly number[];
  /** 0 before the first wish. */
  readonly chosen: number;
  /** The player would lose it with another target. */
  readonly hasLuck: boolean;
  readonly choose: (target: number) => unknown;
}

/** Has the player choose what to wish for. */
export class PanelChristMas2020PraySel extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelChristMas2020PraySel';

  override isIgnoreCloseToBecomeTopOther = true;

  private choice!: Choice;
  private chosen = 0;

  getPoolUrl() {
    return 'ui://activityChristMas2020/组件_祈福_选择' as const;
  }

  init(choice: Choice): void {
    this.choice = choice;
    this.chosen = choice.chosen;
    this.com.tm('list').initVirtualList(this, this.renderTarget, this.tapTarget)(choice.targets);
    this.com.tm('按钮_确定').setClick(this, this.confirm);
  }

  private renderTarget(_index: number, row: ViewAt<'ui://activityChristMas2020/组件_祈福_心愿'>, target: number): void {
    const { desc = '', name = '' } = Game.RefMgr.RefGoods.getRef(target) ?? {};
    row.tm('组件_通用_物品').updateByRefId(target);
    row.tm('文本_名字').text = name;
    row.tm('文本_描述').text = desc;
    row.tmc('选中').isOn = target === this.chosen;
  }

  private tapTarget(_row: unknown, _index: number, target: number): void {
    this.chosen = target;
    this.com.tm('list').refreshVirtualList();
  }

  private confirm(): void {
    const { chosen, hasLuck } = this.choice;
    if (!hasLuck || !chosen || chosen === this.chosen) return void this.finish();
    void Game.CtrlMgr.CtrlTip.showPanelTip({
      tip: FW.G_W('更换祈福目标将会清空当前幸运值，是否继续？'),
      isDouble: true,
      rightCallback: () => this.finish(),
    });
  }

  private async finish(): Promise<void> {
    await this.closePanel();
    this.choice.choose(this.chosen);
  }
}
