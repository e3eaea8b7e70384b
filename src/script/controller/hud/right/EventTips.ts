/*
 * Turns one server event into a scrolling notice, a rally bubble or a battle report. `show`
 * decodes the event and chooses by its type and content: rallies go to `CtrlUIMainRightLeagueTip`,
 * battles to the report, which may add a large mark of victory or defeat. Report and mark belong
 * to the view and are reused, so each new battle resets what the last one left.
 */
import { stopTweens, tween } from '../../../../engine';
import type { CmdEvent } from '../../../../netProto/messages';
import type { ViewAt } from '../../../../uikit';
import { Game } from '../../../Game';
import { MAIL_TYPE } from '../../CtrlUtil';
import { CtrlUIMainRightLeagueTip } from './CtrlUIMainRightLeagueTip';

/** `type` of events. Those without one are of battles, too. */
const BATTLE = 11;
const NOTICE = 12;

/** Milliseconds. */
const APPEAR = 500;
const SEEN = 1500;

/** Tells what the server reports: battles of the player, and rallies of his league. */
export class EventTips {
  private readonly rallies: CtrlUIMainRightLeagueTip;

  constructor(private readonly com: ViewAt<'ui://main/组件_主UI_右UI'>) {
    this.rallies = new CtrlUIMainRightLeagueTip(com.tm('btn_lianmeng'));
    // The view may have been in use before
    com.tm('组件_邮件提示').visible = false;
    com.tm('组件_胜败提示').alpha = 0;
  }

  show(event: CmdEvent): void {
    const { ModelMultiLanguage } = Game.ModelMgr;
    const { isShowResult, isWin, mailId, massId, msg, type } = ModelMultiLanguage.getCmdEvent(event);
    if (type === NOTICE)
      Game.CtrlMgr.CtrlTip.showScrollNotice({ id: 0, content: ModelMultiLanguage.getLanguageMarkup(event.msg ?? '') });
    // Type 11, 0 or none goes on from here. A notice, 12, ends here after its scrolling text, and
    // so does an unknown type such as 5.
    if (type && type !== BATTLE) return;
    if (massId) void this.rallies.play(massId, msg);
    else if (isWin !== undefined) this.showFightTips(isWin, msg, isShowResult, mailId);
  }

  destroy(): void {
    this.rallies.destroy();
    stopTweens(this.com.tm('组件_胜败提示'));
  }

  private showFightTips(isWin: boolean, msg: string, isShowResult: boolean, mailId: number | undefined): void {
    const report = this.com.tm('组件_邮件提示');
    report.tmc('胜败').select(isWin ? '胜' : '败');
    report.tm('文本').text = msg;
    // Without a mail id the tap does nothing.
    report.setClick(null, () => mailId && readReport(mailId));
    report.getTransition('t0').play();
    if (isShowResult) this.showOutcome(isWin);
  }

  private showOutcome(isWin: boolean): void {
    Game.CtrlMgr.CtrlMusic.playSound(isWin ? 'zhandoushengli' : 'zhandoushibai');
    const mark = this.com.tm('组件_胜败提示');
    mark.tmc('胜败').select(isWin ? '胜' : '败');
    // Tweens of a battle just before would otherwise go on changing the same mark.
    stopTweens(mark);
    mark.alpha = 0;
    mark.setScale(1.5);
    tween(mark, { alpha: 1 }, APPEAR, { ease: 'circIn' });
    tween(mark, { scaleX: 1, scaleY: 1 }, APPEAR, { ease: 'backIn', delay: APPEAR });
    // Delays count from now: visible at 500, shrunk from 1.5 to 1 by 1000, fading from 1500 to
    // 2000.
    tween(mark, { alpha: 0 }, APPEAR, { ease: 'circOut', delay: SEEN });
  }
}

async function readReport(id: number): Promise<void> {
  await (await Game.CtrlMgr.getCtrlMail())?.requestRead(MAIL_TYPE.MAIL_BATTLE, { id });
}
