import { FW } from '../../../../framework/FW';
import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { Game } from '../../../Game';
import type { ChatExchangeInfo } from '../../../model/chat/records';

/** Whether the map has such a cell. Players can write anything into their cards. */
export function isCell(x: number, y: number): boolean {
  if (![x, y].every((each) => Number.isInteger(each) && each >= 0)) return false;
  const { RefWorldConfig, RefWorldZone } = Game.RefMgr;
  const column = Math.floor(x / RefWorldConfig.setting('worldZoneX')!) + 1;
  const row = Math.floor(y / RefWorldConfig.setting('worldZoneY')!) + 1;
  return column < 1000 && !!RefWorldZone.getData(1000 * row + column, false);
}

/** Shows a cell of the map that somebody has named, if there is one and the map is open to the player. */
export async function goToPlace(x: number, y: number): Promise<void> {
  if (!isCell(x, y)) return Game.showTip(FW.G_W('它不在地图上'));
  if (!Game.ModelMgr.ModelFunctionLimit.isFunctionLimitByKey('world', true)) return;
  await FW.GamePanelMgr.removeAllGamePanel();
  const ctrl = await Game.CtrlMgr.getCtrlWorld();
  await ctrl?.checkLoadScene(x, y, (isThere) => isThere && ctrl.world?.cameraAtGridPos(x, y, true));
}

/** The report of another player. */
export async function readMail(playerId: bigint, tab: number, id: number): Promise<void> {
  await (await Game.CtrlMgr.getCtrlMail())?.showMailReadElse(playerId, tab, { id });
}

/** Some leagues take everybody, others are asked. */
export async function joinLeague(id: bigint): Promise<void> {
  if (Game.ModelMgr.ModelLeague.isHaveLeague()) return Game.showTip(FW.G_W('您已经拥有联盟'));
  const answer = await Game.AppNetwork.send('CmdLeagueApplyReqMsg', { id });
  if (!answer) return;
  if (!answer.cmdLeagueInfo) return Game.showTip(FW.G_W('申请成功'));
  Game.AppSdk.sendAdjustEvent('Alliance_Join');
  await (await Game.CtrlMgr.getCtrlLeague())?.showPanelLeague();
  await Game.CtrlMgr.CtrlTip.showPanelShowReward(answer.cmdGoodsList?.tlCmdGoods);
}

/** Gives the item that somebody wants for the one that he offers. */
export async function trade({ beExchangeRef, exchangeId, playerId }: ChatExchangeInfo): Promise<void> {
  if (!GameCacheMgr.instance.get('CmdItem', beExchangeRef)?.number) return Game.showTip(FW.G_W('道具不足'));
  if (await Game.AppNetwork.send('CmdExchangeFinishReqMsg', { playerId, exchangeId })) Game.showTip(FW.G_W('交换成功'));
}
