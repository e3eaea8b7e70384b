import { CmdActivityTypeEnum } from '../../netProto/CmdInterface';
import type { Tabs } from '../activity/hubs';
import { TabCharm } from './TabCharm';

export const tabs: Tabs = {
  limited: [{ _class: TabCharm, btnKey: 'renqizhixing', cmdActivityTypeEnum: CmdActivityTypeEnum.charm }],
};
