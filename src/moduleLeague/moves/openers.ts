import { only } from '../../framework/base/only';
import { GameCacheMgr } from '../../framework/cache/GameCacheMgr';
import { FW } from '../../framework/FW';
import type { CmdFlowMessage } from '../../netProto/messages';
import { Game } from '../../script/Game';
import { watchDeparture } from '../../script/stay/leaving';
import { invitationOf, PanelLeagueMoveCtiyTips } from './PanelLeagueMoveCtiyTips';

/** The last invitation to move that was to be shown, until the player leaves the game. */
class LastInvitation {
  message: CmdFlowMessage | undefined;
  isLeft = (): boolean => false;
}

const waiting = (): CmdFlowMessage | undefined => {
  const type = Game.RefMgr.RefFlowMessageTypeByKey.getData('league_move_invite')?.type;
  return type === undefined ? undefined : (GameCacheMgr.instance.get('CmdFlowMessage', type) ?? undefined);
};

export const openers = {
  /** Shows an invitation to move, or the one that waits, as soon as the screen is free and nobody leads the player. */
  async showPanelLeagueMoveCtiyTips(given?: CmdFlowMessage): Promise<void> {
    const isLeft = watchDeparture();
    if (Game.CtrlMgr.CtrlGuide.isForced) await FW.Task.waitUntil(() => !Game.CtrlMgr.CtrlGuide.isGuideRunning);
    const message = given ?? waiting();
    if (!message || isLeft()) return;
    if (invitationOf(message)?.isFree) Game.ModelMgr.ModelLeague.needShowMoveTips = false;
    Object.assign(only(LastInvitation), { message, isLeft });
    FW.GamePanelMgr.addGamePanelAwaitList(PanelLeagueMoveCtiyTips, message);
  },

  /** Gets it out of the way of a lesson, after which it comes again. */
  async hidePanelLeagueMoveCtiyTipsDelayShow(): Promise<void> {
    const { isLeft, message } = only(LastInvitation);
    if (!message || isLeft()) return;
    const { GamePanelMgr } = FW;
    const { __cname: name } = PanelLeagueMoveCtiyTips;
    if (!GamePanelMgr.removeGamePanelAwaitListByClassName(name)) {
      if (!GamePanelMgr.getGamePanelByClassName(name)) return;
      await GamePanelMgr.removeGamePanelByName(name);
    }
    await openers.showPanelLeagueMoveCtiyTips(message);
  },
};

type Moves = typeof openers;

declare module '../CtrlLeague' {
  interface CtrlLeague extends Moves {}
}
