/*
 * Brings the player to the world map and sets the march to be followed there: one of the player's
 * own, or the first in the cache that carries treasure home. Both steps wait for goToWorld,
 * because they take CtrlWorld for granted right after it.
 */
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { CmdMarchStatus } from '../../../../netProto/CmdInterface';
import type { CmdMarch } from '../../../../netProto/messages';
import { myTravellers } from '../../../../script/controller/hud/march/travellers.tour';
import { Game } from '../../../../script/Game';
import { needed } from '../../../../script/press.tour';
import type { Screens } from '../../../../script/screens';

export const screens: Screens = {
  async follow() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    Game.CtrlMgr.CtrlWorld!.setFollowMarchId(myTravellers().id);
  },
  /** Somebody else's, who can be robbed. */
  async treasure() {
    await Game.CtrlMgr.CtrlUI.goToWorld();
    const isCarrier = ({ cmdMarchStatus }: CmdMarch): boolean => cmdMarchStatus === CmdMarchStatus.treasure_back_major_city;
    // Without cached marches find is not called, and needed gets undefined just as when no march
    // matches.
    const carrier = needed(GameCacheMgr.instance.getValues('CmdMarch')?.find(isCarrier), 'treasure on its way');
    Game.CtrlMgr.CtrlWorld!.setFollowMarchId(carrier.id);
  },
};
