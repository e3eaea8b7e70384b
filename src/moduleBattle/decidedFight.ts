import { FW } from '../framework/FW';
import { BigNumberUtil } from '../framework/utils/BigNumberUtil';
import type { CmdBattleWrap } from '../netProto/messages';
import { Game } from '../script/Game';
import { BattleType } from '../script/model/ModelBattle';
import type { Goods } from '../script/ref/rows/goods';
import { watchDeparture } from '../script/stay/leaving';
import type { BattleParam } from './battle/Battle';

/** What servers answer once they have decided a fight. */
export interface DecidedFight {
  readonly cmdBattleWrap?: CmdBattleWrap | null;
  readonly cmdGoodsList?: { readonly tlCmdGoods: readonly Goods[] } | null;
  /** None where nobody wins. */
  readonly win?: boolean | null;
}

/** Completes when the player is back. What can't be shown tells its end and its goods at once. */
export async function playDecidedFight(fight: DecidedFight, more?: BattleParam, battleType = BattleType.world): Promise<void> {
  const { cmdBattleWrap, cmdGoodsList, win } = fight;
  const { CtrlScene, CtrlTip, CtrlUI } = Game.CtrlMgr;
  const CtrlBattle = Game.CtrlMgr.CtrlBattle!;
  const tlCmdGoods = cmdGoodsList?.tlCmdGoods ?? [];
  const isLeft = watchDeparture();
  if (cmdBattleWrap) await CtrlUI.showChangeLoadingAni();
  await CtrlBattle.hidePanelWorldMarch();
  if (isLeft()) return;
  if (cmdBattleWrap) {
    const param = { isShowBtnTiaoguo: true, tlCmdGoods, ...more };
    await CtrlBattle.playBattleCmdBattleWrap(cmdBattleWrap, battleType, param);
    if (CtrlScene.onBattle) return FW.Task.waitUntil(() => !CtrlScene.onBattle);
    if (isLeft()) return;
  } else Game.playMusicBg();
  // The choice of the army closes silently, since a battle follows as a rule
  FW.GamePanelMgr.getRunningGamePanel()?.becomeTopWrap(false);
  if (typeof win === 'boolean') Game.showTip(FW.G_W(win ? '胜利' : '失败'));
  if (more?.curDamage) Game.showTip(`${FW.G_W('造成伤害')} ${BigNumberUtil.shotNumber(more.curDamage)}`);
  if (tlCmdGoods.length) await CtrlTip.showPanelShowReward(tlCmdGoods);
}
