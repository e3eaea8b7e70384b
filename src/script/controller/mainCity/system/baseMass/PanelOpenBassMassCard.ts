import { FW } from '../../../../../framework/FW';
import type { Component, UIObject } from '../../../../../uikit';
import { AppGamePanelUsePool } from '../../../../base/AppGamePanelUsePool';
import { Game } from '../../../../Game';
import type { GoodsList } from '../../../../ref/rows/goods';
import type { BassOpenChapter } from '../../../../ref/rows/town';
import { fight } from './plotBattle';

const STAGES = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9] as const;
const BOSS = 2;
/** From one dot of the path to the next, in pixels. */
const GAP = 20;

/** The battles for a plot, as a path. */
export class PanelOpenBassMassCard extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelOpenBassMassCard';

  private massId = 0;
  private dots: Component[] = [];

  getPoolUrl() {
    return 'ui://mainMassCard/组件_地块_开启关卡' as const;
  }

  init(massId: number): void {
    this.massId = massId;
    this.isSetButtom = true;
    this.com.tm('按钮_发起进攻').setClick(this, this.clickFight);
    this.updateView();
  }

  override release(): void {
    this.clearDots();
  }

  override becomeTop(isNew: boolean): void {
    if (!isNew) this.updateView();
  }

  private updateView(): void {
    const { ModelBaseMass } = Game.ModelMgr;
    const battle = ModelBaseMass.getCmdBattlingMass(this.massId);
    if (!battle) {
      void this.closePanel();
      return;
    }
    const { com } = this;
    const chapters = ModelBaseMass.getTlRefBassOpenChapter(this.massId, battle.index);
    this.setTitle(chapters[0]?.chapterName ?? '');
    for (const stage of STAGES) this.showStage(stage, chapters[stage], stage + 1 - battle.progress);
    this.clearDots();
    for (let stage = 1; stage < Math.min(chapters.length, STAGES.length); stage++)
      this.drawLine(com.getChild(`关卡${stage - 1}`)!, com.getChild(`关卡${stage}`)!, stage < battle.progress);
  }

  /** `ahead` is 0 for the one to be fought now. */
  private showStage(stage: (typeof STAGES)[number], chapter: BassOpenChapter | undefined, ahead: number): void {
    const node = this.com.tm(`关卡${stage}`);
    node.visible = !!chapter;
    if (!chapter) return;
    const { armyType, chapterName, dropGoods } = chapter;
    const isBoss = armyType === BOSS;
    node.tmc('当前关卡').isOn = !ahead;
    node.tmc('状态').selectedPage = `${isBoss ? 'boss' : '普关'}${ahead > 0 ? '灰' : '红'}`;
    node.tmc('宝箱').isOn = isBoss;
    node.tm('文本_名字').text = chapterName;
    node.tm('按钮_宝箱').setClick(this, this.onClickBox, [dropGoods]);
    const button = node.tm('按钮_关卡');
    const pulse = node.getTransition('t0');
    if (ahead) {
      button.removeClick();
      pulse.stop();
    } else {
      button.setClick(this, this.clickFight);
      pulse.play();
    }
  }

  // ---- The path ----

  private clearDots(): void {
    for (const dot of this.dots) FW.PackageMgr.returnToPool2(dot);
    this.dots = [];
  }

  private drawLine(from: UIObject, to: UIObject, isPassed: boolean): void {
    const container = this.com.tm('连线容器');
    const x = from.x + from.width / 2 - container.x;
    const y = from.y + from.height / 2 - container.y;
    const dx = to.x + to.width / 2 - container.x - x;
    const dy = to.y + to.height / 2 - container.y - y;
    const length = Math.hypot(dx, dy);
    for (let way = 0; way <= length - GAP; way += GAP) {
      const dot = FW.PackageMgr.getOrCreateCom2('ui://mainMassCard/组件_地块_关卡点')!;
      dot.tmc('走过').isOn = isPassed;
      dot.setXY(x + (dx * way) / length, y + (dy * way) / length);
      container.addChild(dot);
      this.dots.push(dot);
    }
  }

  // ---- Taps ----

  private onClickBox(goods: GoodsList): void {
    void Game.CtrlMgr.CtrlTip.showPanelGoodsReward(goods, FW.G_W('奖励预览'));
  }

  private async clickFight(): Promise<void> {
    const battle = Game.ModelMgr.ModelBaseMass.getCmdBattlingMass(this.massId);
    if (!battle) return;
    if (Game.CtrlMgr.CtrlCondition.checkArmy() && (await fight(battle, this)) && !this.destroying) await this.closePanel();
  }
}
