import { only } from '../../../../framework/base/only';
import { FW } from '../../../../framework/FW';
import { NetSocket } from '../../../../framework/net/NetSocket';
import { opens } from '../../../../framework/gsm/opens';
import type { CmdScrollNoticeBroMsg } from '../../../../netProto/messages';
import { Game } from '../../../Game';
import type { ScrollNotice } from '../../../model/ModelScrollNotice';
import { EventCenterEventType } from '../../EventCenter';
import type { TipHooks } from '../CtrlTip';
import { openNotice } from '../notices/openNotice';
import { PanelLeagueGuide } from '../notices/PanelLeagueGuide';
import { PanelNetTip } from '../notices/PanelNetTip';
import { ViewScrollNotice } from '../notices/ViewScrollNotice';
import { PanelBeforeLoginTip } from '../PanelBeforeLoginTip';

/** `type` of the push that tells of texts which run over the screen. */
const SCROLLING = 1;

/** What the operator tells, and what keeps players out. */
export const openers = {
  showPanelBeforeLoginTip: opens(PanelBeforeLoginTip),

  showPanelNetTip: opens(PanelNetTip),

  /** The operator's newest notice; without one, a toast may say so. Answers whether there was one. */
  async showPanelNotice(
    playSound: boolean,
    tipIfNone?: string,
    afterLogin = false,
    options?: { type: number },
  ): Promise<boolean> {
    const isFound = await openNotice(playSound, afterLogin, options?.type);
    if (!isFound) void Game.CtrlMgr.CtrlTip.showTip(tipIfNone);
    return isFound;
  },

  /** Has a text run over the screen, after those that wait already. */
  showScrollNotice(notice: Pick<ScrollNotice, 'id' | 'content'>): void {
    only(ViewScrollNotice).playNotice(notice);
  },

  clearScrollNotice(): void {
    only(ViewScrollNotice).clearNotice();
  },

  async showPanelLeagueGuide(): Promise<void> {
    await FW.GameUIMgr.getOrAddGameUI(PanelLeagueGuide);
  },

  async hidePanelLeagueGuide(): Promise<void> {
    await FW.GameUIMgr.removeGameUI(PanelLeagueGuide);
  },
};

function onCmdScrollNoticeBroMsg({ type }: CmdScrollNoticeBroMsg): void {
  const { ModelNotice, ModelScrollNotice } = Game.ModelMgr;
  void (type === SCROLLING ? ModelScrollNotice.requerstScrollNotice() : ModelNotice.requestNotice());
}

export const hooks: TipHooks = {
  onInitGame() {
    const { CtrlTip } = Game.CtrlMgr;
    Game.addListener(EventCenterEventType.showScrollNotice, CtrlTip, CtrlTip.showScrollNotice);
    Game.addListener(EventCenterEventType.clearScrollNotice, CtrlTip, CtrlTip.clearScrollNotice);
    NetSocket.msgEventProxy.addFunctionListener('CmdScrollNoticeBroMsg', onCmdScrollNoticeBroMsg);
  },
};

type Notices = typeof openers;

declare module '../CtrlTip' {
  interface CtrlTip extends Notices {}
}
