import { FW } from '../../../../../framework/FW';
import type { Component, UIObject } from '../../../../../uikit';
import { AppGamePanelUsePool } from '../../../../base/AppGamePanelUsePool';
import { Game } from '../../../../Game';
import { later } from '../../../../later';
import type { GoodsList } from '../../../../ref/rows/goods';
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
    for (const stage of STAGES) {
      const node = com.tm(`关卡${stage}`);
      const chapter = chapters[stage];
      node.visible = !!chapter;
      if (!chapter) continue;
      const isBoss = chapter.armyType === BOSS;
      const isCurrent = stage === battle.progress - 1;
      node.tmc('当前关卡').selectedPage = isCurrent ? '是' : '否';
      node.tmc('状态').selectedPage = `${isBoss ? 'boss' : '普关'}${stage < battle.progress ? '红' : '灰'}`;
      node.tmc('宝箱').selectedPage = isBoss ? '有' : '无';
      node.tm('文本_名字').text = chapter.chapterName;
      node.tm('按钮_宝箱').setClick(this, this.onClickBox, [chapter.dropGoods]);
      const button = node.tm('按钮_关卡');
      button.removeClick();
      if (isCurrent) button.setClick(this, this.clickFight);
      const pulse = node.getTransition('t0');
      if (isCurrent) pulse.play();
      else pulse.stop();
    }
    this.clearDots();
    for (let stage = 1; stage < Math.min(chapters.length, STAGES.length); stage++)
      this.drawLine(com.getChild(`关卡${stage - 1}`)!, com.getChild(`关卡${stage}`)!, stage < battle.progress);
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
      dot.tmc('走过').selectedPage = isPassed ? '是' : '否';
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
    if (!Game.ModelMgr.ModelSoldier.isHaveSoldierCanBattle()) later.guide.stopForced();
    else if ((await fight(battle, this)) && !this.destroying) await this.closePanel();
  }
}
