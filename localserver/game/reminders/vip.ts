import { CmdRemindType } from '../../../src/netProto/CmdInterface';
import type { Reminders } from '../reminders';
import { vipPacksLeft } from '../trade/vip';

export const reminders: Reminders = { [CmdRemindType.shop_vip_exclusive]: vipPacksLeft };
