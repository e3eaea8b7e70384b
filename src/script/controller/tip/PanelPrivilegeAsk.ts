/*
 * Puts a yes-or-no question to the player and reports the outcome through the panel's close
 * callback. That callback starts out as the refusal, and agreeing swaps it for the success before
 * closing. On mini-game hosts a native button covers the agree button, and is shown, hidden and
 * destroyed along with the panel.
 */
import { isGone } from '../../../framework/base/destroyable';
import type { HostButton, HostUser, UserAnswer } from '../../../framework/hostApi';
import { miniGame } from '../../../framework/sdk/miniGame';
import { AppGamePanel } from '../../base/AppGamePanel';
import { Game } from '../../Game';
import { ResMgr } from '../../utils/ResMgr';

export interface PrivilegeQuestion {
  readonly tips: string;
  /** Once it is destroyed it isn't told. */
  readonly caller?: object;
  /** Mini-game hosts bring the profile with it. */
  succeed?(profile?: HostUser, data?: UserAnswer): unknown;
  fail?(): unknown;
}

/** Asks whether the game may know who the player is. Mini-game hosts ask by a button of their own, which lies over ours. */
export class PanelPrivilegeAsk extends AppGamePanel {
  static override readonly __cname: string = 'PanelPrivilegeAsk';
  private hostButton: HostButton | undefined;

  getComUrl() {
    return 'ui://common/组件_通用授权提示' as const;
  }

  init(question: PrivilegeQuestion): void {
    const com = this.com.toFullCenterParent(this.container);
    const agree = com.tm('按钮_确定');
    com.tm('文本_提示').text = question.tips;
    com.tm('按钮_取消').setClick(this, this.clickBack);
    // Agreeing here calls `succeed` without arguments, so it must cope without a profile.
    agree.setClick(this, () => this.closeWith(question, question.succeed));
    this.setCloseCallback(() => answer(question, question.fail));
    // The host's button isn't a child of this view, so it needs global coordinates.
    const { x, y } = agree.localToGlobal(0, 0);
    const { width, height } = agree;
    const ask = { image: ResMgr.getImgLucencyPath(), withCredentials: true };
    this.hostButton = miniGame()?.createUserInfoButton({ x, y, width, height }, ask, (profile, data) => {
      Game.CtrlMgr.CtrlMusic.playLastMusic();
      // Without a profile the panel stays open, and the player can still choose.
      if (this.isDestroyed() || !profile) return;
      // A plain function, since `answer` hands the question's caller over as `this`.
      this.closeWith(question, function succeed(this: unknown) {
        Game.AppSdk.sdkGetUserInfo(data);
        question.succeed?.call(this, profile, data);
      });
    });
    this.hostButton?.show();
  }

  override becomeTop(): void {
    this.hostButton?.show();
  }

  override resignTop(): void {
    this.hostButton?.hide();
  }

  override release(): void {
    this.hostButton?.destroy();
    this.hostButton = undefined;
  }

  private closeWith(question: PrivilegeQuestion, callback: (() => unknown) | undefined): void {
    // Must come before closing, or the refusal would be reported.
    this.setCloseCallback(() => answer(question, callback));
    void this.closePanel();
  }
}

/**
 * The caller is checked on closing, as it may have been destroyed while the question was open.
 */
function answer({ caller }: PrivilegeQuestion, callback: (() => unknown) | undefined): void {
  if (!isGone(caller)) callback?.call(caller);
}
