/*
 * Shows the soldiers in training as a list with one of them chosen, and offers to speed up that
 * one or all. `updateList` is the centre: it reads the trainees from the model, settles who is
 * chosen and draws everything, after each change of the caches, a tap on a row or a cancelled
 * training. Between these the countdown only redraws times through `updateTime`. The progress bars
 * and the popup both take their times from `trainingOf`, which works them out at each call.
 */
import { EventType } from '../../../../framework/cache/GameCache';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import type { ShowRows, ViewAt } from '../../../../uikit';
import { AppGamePanelUsePool } from '../../../base/AppGamePanelUsePool';
import { Game } from '../../../Game';
import type { Trainee } from '../../../model/city/infos';
import { SpeedUpType } from '../../../model/ModelSpeedUp';
import { countdown } from '../../../utils/countdown';
import { serverNow } from '../../../utils/serverCalendar';
import { askCancelTraining } from '../../mainCity/system/building/worker/askCancelTraining';
import { speedUpAll } from './speedUpAll';
import type { Timer } from './speedUpAll';

/** Items that make training shorter. */
const SPEED_UPS = [500_201, 500_202, 500_203, 500_204, 500_205];

/** Rows that are seen without scrolling. */
const IN_VIEW = 4;

/** All soldiers in training: who trains now, and who waits for his turn. */
export class PanelProSpeedUpNew extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelProSpeedUpNew';

  private trainees: readonly Trainee[] = [];
  /**
   * Taken anew from the list by each update, since the model may hand out other objects; what
   * lasts from one update to the next is `chosenId`.
   */
  private chosen: Trainee | undefined;
  /** Of a soldier, or at first of a building with soldiers. */
  private chosenId = 0;
  private hasScrolled = false;
  private showTrainees!: ShowRows<Trainee>;

  getPoolUrl() {
    return 'ui://speedUp/组件_生产加速界面' as const;
  }

  init(id: number): void {
    this.chosenId = id;
    const { com } = this;
    this.showTrainees = com
      .tm('list')
      .initVirtualList(this, this.itemRenderer, this.choose)
      .keyedBy(({ soldierId }) => soldierId);
    com.tm('按钮_全体加速').setClick(this, () => this.speedUp(this.trainees, true));
    com.tm('按钮_加速').setClick(this, () => this.speedUp(this.chosen ? [this.chosen] : [], false));
    for (const name of ['CmdSoldier', 'CmdBaseBuilding'] as const)
      GameCacheMgr.instance.getCache(name).eventProxy.addListener(EventType.onChange, this, this.updateList);
    this.updateList();
    // The end is a function because it moves when training is shortened: with 40 seconds left at
    // 1000 it answers 1040. It follows `updateList`, which fills the trainees that `left` reads.
    countdown(this, { until: () => serverNow() + this.left, tick: this.updateTime });
  }

  /** Until nobody who trains now has anything before him, in seconds. */
  private get left(): number {
    // The leading 0 answers for a list where nobody trains, as `Math.max()` without arguments is
    // -Infinity. The longest counts: 30 and 90 seconds left give 90.
    return Math.max(0, ...this.trainees.filter(({ isProduct }) => isProduct).map((trainee) => trainingOf(trainee).left));
  }

  override becomeTop(opened: boolean): void {
    if (!opened) this.updateList();
  }

  private updateList(): void {
    const { com } = this;
    const all = Game.ModelMgr.ModelBaseBuilding.getProductSodlierIdList();
    // Those who train come first, and both groups keep the order of the model: A waiting, B
    // training, C waiting becomes B, A, C.
    this.trainees = [...all.filter(({ isProduct }) => isProduct), ...all.filter(({ isProduct }) => !isProduct)];
    const { chosenId, trainees } = this;
    // The id is tried as a soldier's, then as a building's, and at last the first row is taken. So
    // the id of a camp chooses its first trainee, and a soldier who has gone is replaced.
    const chosen =
      trainees.find(({ soldierId }) => soldierId === chosenId) ??
      trainees.find(({ buildId }) => Number(buildId) === chosenId) ??
      trainees[0];
    this.chosen = chosen;
    if (!chosen) {
      // Nobody is left to show, for instance once all have been sped up to the end.
      void this.closePanel();
      return;
    }
    // From here on the id is a soldier's, so the next update finds the same one wherever he
    // stands. It must be set before the rows are drawn, because `itemRenderer` marks the chosen
    // row by it.
    this.chosenId = chosen.soldierId;
    com.tmc('加速').isOn = chosen.isProduct;
    this.showTrainees(trainees);
    this.scrollToChosen(trainees.indexOf(chosen));
    this.showChosen(chosen);
  }

  private updateTime(): void {
    this.com.tm('list').updateShowItem();
    if (this.chosen) this.showChosen(this.chosen);
  }

  private showChosen(chosen: Trainee): void {
    const training = trainingOf(chosen);
    showProgress(this.com.tm('进度条_加速进度'), training);
    this.com.tm('文本_倒计时').text = TimeUtil.timeSec2HMSStr(training.left);
  }

  /** Once: later the player scrolls as he likes. */
  private scrollToChosen(index: number): void {
    // Rows 0 to 3 are in view anyway, so row 4 is the first to scroll to. Returning early for them
    // doesn't use up the one scroll.
    if (this.hasScrolled || index < IN_VIEW) return;
    this.hasScrolled = true;
    this.com.tm('list').scrollToView(index, true);
  }

  private itemRenderer(_index: number, row: ViewAt<'ui://speedUp/组件_生产加速_士兵'>, trainee: Trainee): void {
    const soldier = Game.ModelMgr.ModelSoldier.getCmdSoldier(trainee.soldierId);
    if (!soldier) {
      this.log('没有此士兵');
      return;
    }
    row.tmc('选中').isOn = trainee.soldierId === this.chosenId;
    row.tm('组件_通用_物品').updateByRefId(soldier.refId);
    showProgress(row.tm('进度条_修理进度'), trainingOf(trainee));
    row.tm('按钮_取消加速').setClick(this, (event) => {
      // Keeps the tap from going on to the row, which would choose the soldier who is about to be
      // sent away.
      event.stop();
      void askCancelTraining(() => this.cancel(trainee));
    });
  }

  private choose(_row: object, _index: number, { soldierId }: Trainee): void {
    this.chosenId = soldierId;
    this.updateList();
  }

  private async cancel({ buildId, soldierId }: Trainee): Promise<void> {
    const request = { baseBuildingId: Number(buildId), soldierId };
    if (await Game.AppNetwork.send('CmdBaseBuildingCancelProductSoldierReqMsg', request, this)) this.updateList();
  }

  private speedUp(trainees: readonly Trainee[], isSpeedUpAll: boolean): void {
    const [first] = trainees;
    if (!first) {
      Game.showTip(FW.G_W('没有需要加速的士兵'));
      return;
    }
    // Spreading `false` adds nothing, so a request for all carries the flag alone, and a request
    // for one carries his id as well.
    const request = { isSpeedUpAll, ...(!isSpeedUpAll && { soldierId: first.soldierId }) };
    speedUpAll({
      // Who is sped up is settled at the tap, but the times are worked out at each call, so the
      // popup follows the clock.
      timers: () => trainees.map(trainingOf),
      type: SpeedUpType.training,
      tlItemId: SPEED_UPS,
      // Without items `undefined` is spread, which adds nothing, and the request names no item.
      send: (items) => Game.AppNetwork.send('CmdBaseBuildingSpeedUpProductSoldierReqMsg', { ...request, ...items }),
    });
  }
}

/** Whoever waits for his turn has all of it before him. */
function trainingOf({ cmdCampInfo, isProduct }: Trainee): Timer {
  const { ModelBaseBuilding } = Game.ModelMgr;
  const total = ModelBaseBuilding.getSoldierProductTime(cmdCampInfo) ?? 0;
  // Of 600 seconds with 150 trained 450 are left, and the bar stands at 150 of 600. Someone who
  // waits keeps all 600 and an empty bar. The lower bound of 0 covers training whose time has
  // already run out.
  return { total, left: isProduct ? Math.max(0, total - ModelBaseBuilding.trained(cmdCampInfo)) : total };
}

function showProgress(bar: { max: number; value: number }, { total, left }: Timer): void {
  bar.max = total;
  bar.value = total - left;
}
