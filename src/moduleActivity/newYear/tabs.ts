import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabNewYerLimit } from './TabNewYerLimit';

export const tabs: Tabs = {
  main: [{ _class: TabNewYerLimit, btnKey: 'yuandan', cmdActivityTypeEnum: CmdActivityTypeEnum.new_year }],
};
