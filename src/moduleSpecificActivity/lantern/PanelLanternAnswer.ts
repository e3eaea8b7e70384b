import { FW } from '../../framework/FW';
import type { CmdActivityLanternFestivalAnswerRspMsg } from '../../netProto/messages';
import { AppGamePanelUsePool } from '../../script/base/AppGamePanelUsePool';
import { Game } from '../../script/Game';
import type { LanternQuestion } from '../../script/model/ModelLantern';
import type { Goods } from '../../script/ref/rows/goods';
import { countdown } from '../../script/utils/countdown';
import { played } from '../../script/utils/played';
import type { ViewAt } from '../../uikit';
import type { Riddle } from './tables';
import { withEnergy } from './withEnergy';

/** Stands for an answer that didn't come in time. */
const NONE = 0;

type Option = ViewAt<'ui://activityLantern/组件_元宵答题_选项'>;

/** Asks a riddle, which costs a ticket. The server knows the answer, and ends it when the time is over. */
export class PanelLanternAnswer extends AppGamePanelUsePool {
  static override readonly __cname: string = 'PanelLanternAnswer';

  override isAddBackTouch = false;

  private activityId = 0;
  private tickets = 0;
  private question: LanternQuestion | undefined;
  /** An answer is on its way, or its outcome is being shown. */
  private isAnswering = false;

  getPoolUrl() {
    return 'ui://activityLantern/组件_元宵活动_答题' as const;
  }

  init(question?: LanternQuestion): void {
    const { com } = this;
    const { ModelItem, ModelLantern } = Game.ModelMgr;
    const activity = ModelLantern.getCmdActivity();
    this.tickets = ModelItem.getItemCountById(ModelLantern.getItemRefId());
    com.tm('按钮_下一题').setClick(this, this.next);
    com.tm('组件_通用_弹窗', '组件_通用_弹窗', '按钮_关闭').setClick(this, this.clickBack);
    this.showBlank();
    if (!activity) {
      Game.showTip(FW.G_W('活动已结束'));
      return void this.closePanel();
    }
    this.activityId = activity.id;
    if (question) this.ask(question);
    else void this.request();
  }

  private showBlank(): void {
    this.com.tmc('状态').selectedPage = '空';
    this.com.tmc('表现中').isOn = true;
  }

  private async request(): Promise<void> {
    const { activityId } = this;
    const answer = await Game.AppNetwork.send('CmdActivityLanternFestivalQuestionReqMsg', { activityId });
    if (this.isDestroyed()) return;
    if (!answer) return void this.closePanel();
    this.tickets--;
    this.ask({ id: answer.questionId, endTime: answer.endTime });
  }

  private ask(question: LanternQuestion): void {
    const { com } = this;
    const { ModelLantern } = Game.ModelMgr;
    const riddle = ModelLantern.getRefData<Riddle>('lanternProblem', 'id')?.get(question.id);
    if (!riddle) return void this.closePanel();
    this.question = question;
    this.isAnswering = false;
    ModelLantern.setAnswerData(question);
    com.tmc('状态').selectedPage = '选题';
    com.tmc('表现中').isOn = false;
    com.tm('文本_题目').text = FW.G_W(riddle.question);
    com.tm('list').initVirtualList(this, this.renderOption)(riddle.option);
    countdown(this, {
      until: () => this.question?.endTime,
      tick: (num) => com.tm('文本_倒计时').fill({ num }),
      end: () => Game.CtrlMgr.CtrlTip.hidePanelTip(),
      // Again if the server hasn't heard of it
      ask: () => this.answer(NONE),
    });
  }

  private renderOption(index: number, view: Option, words: string): void {
    view.tm('文本_内容').text = FW.G_W(words);
    view.tmc('选中').isOn = false;
    view.tmc('答案').selectedPage = '无';
    view.setClick(this, this.answer, [index + 1]);
  }

  private async answer(answerId: number): Promise<void> {
    if (this.isAnswering || !this.question) return;
    this.isAnswering = true;
    this.com.tmc('表现中').isOn = true;
    const answer = await Game.AppNetwork.send('CmdActivityLanternFestivalAnswerReqMsg', {
      activityId: this.activityId,
      answerId,
    });
    if (this.isDestroyed()) return;
    if (answer) return this.showOutcome(answer.isOverTime ? NONE : answerId, answer);
    this.isAnswering = false;
    this.com.tmc('表现中').isOn = false;
  }

  private async showOutcome(chosen: number, answer: CmdActivityLanternFestivalAnswerRspMsg): Promise<void> {
    const { com } = this;
    const { cmdGoodsList, rightAnswerId, visitLifeReward } = answer;
    const isRight = chosen === rightAnswerId;
    this.question = undefined;
    Game.ModelMgr.ModelLantern.setAnswerData(undefined);
    com.tm('list1').initVirtualList(this, this.renderReward)(withEnergy(cmdGoodsList.tlCmdGoods, visitLifeReward ?? 0));
    if (chosen !== NONE && !isRight) await this.mark(chosen, 't1');
    if (!this.isDestroyed()) await this.mark(rightAnswerId, 't0');
    if (this.isDestroyed()) return;
    Game.CtrlMgr.CtrlMusic.playSound(isRight ? 'huodejiangli' : 'caozuoshibai');
    com.tmc('状态').selectedPage = '结果';
    com.tmc('结果').selectedPage = isRight ? '对' : chosen === NONE ? '超时' : '错';
    com.tm('文本_数量').text = Math.max(0, this.tickets);
    if (isRight) com.getTransition('t0').play();
  }

  private async mark(option: number, move: 't0' | 't1'): Promise<void> {
    const view = this.com.tm('list').children[option - 1] as Option | undefined;
    if (!view) return;
    view.tmc('选中').isOn = true;
    await played(view.getTransition(move));
  }

  private renderReward(_index: number, cell: ViewAt<'ui://common/组件_通用_物品'>, { number, refId }: Goods): void {
    cell.updateByRefId(refId, number);
  }

  private next(): void {
    if (this.tickets <= 0) {
      Game.showTip(FW.G_W('没有答题道具了'));
      return void this.closePanel();
    }
    this.showBlank();
    void this.request();
  }

  override async clickBack(): Promise<void> {
    if (!this.question) return this.closePanel();
    await Game.CtrlMgr.CtrlTip.showPanelTip({
      isDouble: true,
      btn1Text: FW.G_W('否'),
      btn2Text: FW.G_W('是'),
      tip: FW.G_W('退出答题将浪费一个答题卷，是否退出'),
      rightCallbackCaller: this,
      rightCallback: this.giveUp,
    });
  }

  private giveUp(): void {
    Game.ModelMgr.ModelLantern.setAnswerData(undefined);
    this.question = undefined;
    void this.closePanel();
  }
}
