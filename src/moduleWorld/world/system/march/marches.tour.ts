import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';
import type { Screens } from '../../../../script/screens';

export const screens: Screens = {
  async follow() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    Game.CtrlMgr.CtrlWorld!.setFollowMarchId(Game.ModelMgr.ModelMarch.getMyCmdMarch()!.values[0]!.id);
  },
  /** Somebody else's, who can be robbed. */
  async treasure() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const isCarrier = ({ cmdMarchStatus }: CmdMarch): boolean => cmdMarchStatus === CmdMarchStatus.treasure_back_major_city;
    Game.CtrlMgr.CtrlWorld!.setFollowMarchId(GameCacheMgr.instance.getValues('CmdMarch')!.find(isCarrier)!.id);
  },
};
