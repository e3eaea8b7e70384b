import { CmdShareType } from '../../netProto/CmdInterface';

/** What players share from. */
export enum ShareType {
  dragon,
  box,
  newBuild,
  friend,
  friend_help,
  invite_new,
  daily_task,
  convene,
}

/** How the server counts each of them, and where its words and picture stand in the table. */
export const SHARES: Readonly<Record<ShareType, readonly [counted: CmdShareType, key: string]>> = {
  [ShareType.dragon]: [CmdShareType.save_dragon, 'shoushangdejulong'],
  [ShareType.box]: [CmdShareType.daily_treasure, 'tianjiangbaoxiang'],
  [ShareType.newBuild]: [CmdShareType.normal_invite, 'jiesuojianzhu'],
  [ShareType.friend]: [CmdShareType.normal_invite, 'yaoqinghaoyou'],
  [ShareType.friend_help]: [CmdShareType.friend_help, 'haoyouzhuli'],
  [ShareType.invite_new]: [CmdShareType.invite_new, 'zhaoxinren'],
  [ShareType.daily_task]: [CmdShareType.normal_invite, 'meirirenwu'],
  [ShareType.convene]: [CmdShareType.invite_new, 'yongzhezhaojiling'],
};
