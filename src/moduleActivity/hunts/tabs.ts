import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import { Game } from '../../script/Game';
import type { Tabs } from '../activity/hubs';
import { TabFight24K } from './TabFight24K';
import { TabPrimitiveLeague } from './TabPrimitiveLeague';

const HUNT = CmdActivityTypeEnum.primitive_monster_battle;

/** Behemoths are for rallies. */
const canJoin = (): boolean => Game.ModelMgr.ModelLeague.isHaveLeague();

export const tabs: Tabs = {
  main: [
    {
      _class: TabFight24K,
      btnKey: 'weijiaojushou',
      badge: RedDotType.RDFight24,
      canJoin,
      isDot: true,
      // The hunt tells the same and more
      isShown: () => !Game.ModelMgr.ModelActivity.isActivityOpenByType(HUNT),
    },
    { _class: TabPrimitiveLeague, btnKey: 'lianmengweijiao', cmdActivityTypeEnum: HUNT, canJoin },
  ],
};
