import { GameCacheMgr } from '../../../../framework/cache/GameCacheMgr';
import { FW } from '../../../../framework/FW';
import type { CmdMarch } from '../../../../netProto/messages';
import { Game } from '../../../../script/Game';

const TREASURE = 1301;

/** Sends an army of the player after somebody who carries a treasure home. */
export function intercept(march: CmdMarch): void {
  if (!canRob(march)) return;
  const tip = FW.G_W('护盾效果将会消失，确定要出征吗？');
  Game.CtrlMgr.CtrlWorld!.checkMyBarrierRelieveShowTip(TREASURE, () => doMarch(march), null, tip);
}

/** The player may have thought about it for a while. */
function doMarch(march: CmdMarch): void {
  const { id: targetMarchId, toX, toY } = march;
  const params = { sendParamsEx: { targetMarchId } };
  if (canRob(march)) void Game.CtrlMgr.CtrlWorld!.testCmdMarch(toX, toY, TREASURE, false, undefined, params);
}

function canRob({ bePlunderTimes, id }: CmdMarch): boolean {
  const isThere = !!GameCacheMgr.instance.get('CmdMarch', id);
  const most = Game.RefMgr.RefTreasureConfig.setting('plunderTimes')!;
  if (!isThere) Game.showTip(FW.G_W('行军不存在'));
  else if (bePlunderTimes >= most) Game.showTip(FW.G_W('被掠夺次数已达到上限'));
  else return true;
  return false;
}
