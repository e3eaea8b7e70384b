import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabCapital } from './TabCapital';

const isAtWar = (): boolean => Game.ModelMgr.ModelCrossService.checkIsOpen();

/** Whether the siege runs now. */
async function isLive(): Promise<boolean> {
  const told = await Game.AppNetwork.sendQuiet('CmdActivityCapitalInfoReqMsg', {});
  return !!told && !told.startTime;
}

export const tabs: Tabs = {
  main: [
    {
      _class: TabCapital,
      btnKey: 'huangchengzhengduozhan',
      badge: RedDotType.RDActivityWicketCapital,
      isDot: true,
      isShown: () => !isAtWar(),
      isLive,
      // Leagues fight for it
      canJoin: () => Game.ModelMgr.ModelLeague.isHaveLeague(),
    },
  ],
};
