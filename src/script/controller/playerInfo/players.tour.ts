import { Game } from '../../Game';
import type { Screens } from '../../screens';

export const screens: Screens = {
  async card() {
    const found = await Game.AppNetwork.send('CmdFriendRecommendReqMsg', { operType: 1 });
    await Game.CtrlMgr.CtrlPlayerInfo.showPanel(found!.tlCmdFriendRecommendInfo[0]!.basePlayer.id);
  },
};
