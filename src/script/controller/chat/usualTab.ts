import { FW } from '../../../framework/FW';
import { Game } from '../../Game';

const WORLD = 'TabChatWorld';
/** By the numbers that the server has for them. */
export const TABS: Readonly<Record<number, string>> = { 1: WORLD, 2: 'TabChatLeague', 3: 'TabChatCrossService' };

/** Where the chat opens by itself: where something waits for the player, or in the room that he has chosen. */
export async function usualTab(): Promise<string> {
  const { ModelChat } = Game.ModelMgr;
  if (ModelChat.getFlowMsgFirst(1)) return (ModelChat.selectTabName = WORLD);
  const answer = await Game.AppNetwork.send('CmdChatSetingInfoReqMsg', {});
  if (!answer) return WORLD;
  const tab = TABS[answer.type] ?? WORLD;
  if (isOpen(tab)) return (ModelChat.selectTabName = tab);
  void Game.AppNetwork.sendQuiet('CmdChatSetingAlterReqMsg', { type: 1 });
  return (ModelChat.selectTabName = WORLD);
}

/** Rooms close with what they are for. */
function isOpen(tab: string): boolean {
  const { ModelCrossService, ModelFunctionLimit, ModelLeague } = Game.ModelMgr;
  if (tab === TABS[3]) return ModelCrossService.checkIsOpen();
  if (tab !== TABS[2] || ModelLeague.isHaveLeague()) return true;
  if (!ModelFunctionLimit.isFunctionLimitByKey('league', true)) return false;
  Game.showTip(FW.G_W('还没加入联盟!'));
  void Game.CtrlMgr.getCtrlLeague().then((ctrl) => ctrl?.showPanelEnterLeague());
  return false;
}
