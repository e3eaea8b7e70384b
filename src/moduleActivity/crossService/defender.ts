/*
 * Fills a row of a fort's garrison: the player, his level, his soldiers in a nested list, and a
 * button that leads to his profile.
 */
import type { CmdWorldDefendInfo, CmdWorldDefendInfoSoldier } from '../../netProto/messages';
import { Game } from '../../script/Game';
import type { ViewAt } from '../../uikit';

const renderSoldier = (
  _index: number,
  cell: ViewAt<'ui://common/组件_通用_物品'>,
  { number, soldierRefId }: CmdWorldDefendInfoSoldier,
): void => cell.updateByRefId(soldierRefId, number);

/** Somebody who defends a fort, with his soldiers. */
export function renderDefender(
  _index: number,
  row: ViewAt<'ui://activityCrossService/组件_前线战场_守军'>,
  { cmdBasePlayer: player, tlCmdWorldDefendInfoSoldier: soldiers }: CmdWorldDefendInfo,
): void {
  Game.CtrlMgr.CtrlCommon.loadPlayer(row, player);
  row.tm('文本_等级').fill({ lv: player.level });
  row.tm('列表_兵种信息').initVirtualList(row, renderSoldier)(soldiers);
  // The handler keeps the player of this drawing and uses no `this`, hence the null.
  row.tm('按钮_透明').setClick(null, () => Game.CtrlMgr.CtrlPlayerInfo.showPanel(player.id));
}
