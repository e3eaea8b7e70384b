import { FW } from '../../../../framework/FW';
import { TimeUtil } from '../../../../framework/utils/TimeUtil';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../../script/Game';
import { cellText } from '../../../../script/utils/cellText';
import { intercept } from './intercept';

/** Milliseconds for which it is told where a treasure is, and for which it isn't. */
const GLIMPSE = 5000;

const { march_back, march_mass, treasure_back_major_city } = CmdMarchStatus;

type Label = ViewAt<'ui://march/组件_行军_信息提示'>;

/** Tells of the march that the camera follows, with what the player can do about it. */
export class MarchLabel {
  private readonly com: Label;
  private seconds = -1;

  constructor(
    private readonly march: CmdMarch,
    private readonly end: () => void,
  ) {
    const com = (this.com = FW.PackageMgr.getOrCreateCom2('ui://march/组件_行军_信息提示')!);
    const card = this.card;
    card.tm('按钮_关闭').setClick(null, end);
    card.tm('按钮_确定').setClick(null, end);
    card.tm('按钮_加速').setClick(this, this.speedUp);
    card.tm('按钮_召回').setClick(this, this.midwayReturn);
    card.tm('按钮_阻击').setClick(null, () => intercept(march));
    com.toFullCenterParent(FW.GamePanelMgr.gcomponent);
    this.fill();
  }

  private get card() {
    return this.com.tm('组件_行军_信息', '组件_行军_信息');
  }

  remove(): void {
    if (!this.com.destroyed) FW.PackageMgr.returnToPool2(this.com);
  }

  update(): void {
    const left = Math.max(0, this.march.endTime - Game.ModelMgr.ModelTime.serverTime!);
    if (left === this.seconds) return;
    this.seconds = left;
    this.card.tm('time').text = this.card.tm('time2').text = TimeUtil.timeSec2HMSStr(left);
  }

  private fill(): void {
    const { card, march } = this;
    const { gender, img } = Game.ModelMgr.ModelPlayer.getCmdPlayer()!;
    const isBack = march.cmdMarchStatus === march_back;
    this.com.stopLoop();
    card.tmc('倒计时').selectedPage = '显示';
    card.tmc('状态').selectedPage = this.page;
    card.tm('name').text = '';
    card.tm('组件_通用_头像').updateHead(img, gender, true);
    card.tm('x').text = `X:${isBack ? march.fromX : march.toX}`;
    card.tm('y').text = `Y:${isBack ? march.fromY : march.toY}`;
    if (this.page === '阻击') void this.askCarrier();
  }

  private get page() {
    const { cmdMarchStatus: status, targetMarchId } = this.march;
    if (targetMarchId) return '抢夺宝藏';
    if (status === march_back) return '返回';
    if (status !== treasure_back_major_city) return '出征';
    return Game.ModelMgr.ModelMarch.isMarchIsMy(this.march) ? '宝藏护送' : '阻击';
  }

  // ---- Another player's treasure ----

  private async askCarrier(): Promise<void> {
    const { card, com, march } = this;
    const use = com.getObjUseTime();
    const answer = await Game.AppNetwork.sendQuiet('CmdWorldMarchInfoReqMsg', { marchId: march.id });
    if (!answer || com.destroyed || use !== com.getObjUseTime() || !com.parent) return;
    const { cmdBasePlayer: owner, number } = answer;
    card.tm('组件_通用_头像').updateHead(owner?.img, owner?.gender, !!owner?.headFrameRefId, owner?.headFrameRefId);
    card.tm('name').text = owner?.name ?? '';
    card.tm('文本_数量').text = number;
    card.tmc('倒计时').selectedPage = '宝藏倒计时';
    this.treasureInfoCheck();
    com.loop(GLIMPSE, this, this.treasureInfoCheck);
  }

  /** Where it is, is told now and then. */
  private treasureInfoCheck(): void {
    const { card, march } = this;
    const countdown = card.tmc('倒计时');
    if (countdown.selectedPage === '宝藏倒计时') {
      countdown.selectedPage = '隐藏';
      return;
    }
    countdown.selectedPage = '宝藏倒计时';
    const cell = Game.ModelMgr.ModelMarch.getMarchCurPos(march);
    if (cell) card.tm('文本_实时坐标').text = cellText(cell.x, cell.y);
  }

  // ---- Buttons ----

  private speedUp(): void {
    const { march } = this;
    if (march.cmdMarchStatus === march_mass && !Game.ModelMgr.ModelMarch.isMarchIsMy(march)) {
      Game.showTip(FW.G_W('队长才可以加速'));
      return;
    }
    void Game.CtrlMgr.CtrlUI.showPanelMarchSpeedUp(march.id);
    this.end();
  }

  private midwayReturn(): void {
    Game.ModelMgr.ModelMarch.doMarchReturn2(this.march);
    this.end();
  }
}
