/*
 * Puts the two recruiting pages into the main hub. One depends on the day and the other on the
 * host, and both conditions are functions, so they are judged whenever the hub asks. The page for
 * friends also names the type of its activity, while the one for tasks has only its button and
 * badge.
 */
import { EngineUtil } from '../../framework/EngineUtil';
import { FW } from '../../framework/FW';
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import { isRecruitDay } from '../../script/controller/redDot/openPages';
import { RedDotType } from '../../script/controller/redDot/RedDotType';
import type { Tabs } from '../activity/hubs';
import { TabInviteLevel } from './TabInviteLevel';
import { TabZhaoMu } from './TabZhaoMu';

export const tabs: Tabs = {
  main: [
    {
      _class: TabZhaoMu,
      btnKey: 'zhaomuyingxiong',
      badge: RedDotType.RDDrawcardTask,
      isShown: isRecruitDay,
    },
    {
      _class: TabInviteLevel,
      btnKey: 'zhaoxinren',
      cmdActivityTypeEnum: CmdActivityTypeEnum.invite_new_player,
      // Other hosts have no friends to invite
      isShown: () => EngineUtil.onQQOrWxGame || FW.SdkConfig.isTestQuDao(),
    },
  ],
};
