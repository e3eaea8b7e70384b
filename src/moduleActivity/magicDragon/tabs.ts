/*
 * Lists the dragon and the beast among the limited tabs, each with its button key and the activity
 * type it belongs to.
 */
import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabActivityBeast } from './TabActivityBeast';
import { TabMagicDragon } from './TabMagicDragon';

export const tabs: Tabs = {
  limited: [
    { _class: TabMagicDragon, btnKey: 'molongruqin', cmdActivityTypeEnum: CmdActivityTypeEnum.magic_dragon },
    { _class: TabActivityBeast, btnKey: 'ruishoulinmen', cmdActivityTypeEnum: CmdActivityTypeEnum.olbitherium },
  ],
};
