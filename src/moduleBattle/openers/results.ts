import { FW } from '../../framework/FW';
import type { PanelClass } from '../../framework/gsm/GamePanelMgr';
import { opens } from '../../framework/gsm/opens';
import { BattleType } from '../../script/model/ModelBattle';
import type { Battle } from '../battle/Battle';
import { PanelBattleFinishExercise } from '../results/PanelBattleFinishExercise';
import { PanelBattleFinishFail } from '../results/PanelBattleFinishFail';
import { PanelBattleFinishFailExpedition } from '../results/PanelBattleFinishFailExpedition';
import { PanelBattleFinishWin } from '../results/PanelBattleFinishWin';
import { PanelBattleFinishWinExpedition } from '../results/PanelBattleFinishWinExpedition';
import { PanelBattleFinishWinMass } from '../results/PanelBattleFinishWinMass';
import { PanelBattleGetSoldier } from '../results/PanelBattleGetSoldier';
import type { ResultPanel } from '../results/ResultPanel';

/** How battles went. */
export const openers = {
  showPanelBattleFinishWin(battle: Battle): void {
    if (battle.battleType === BattleType.mass) void showResult(PanelBattleFinishWinMass, battle);
    else void showResult(isExpedition(battle) ? PanelBattleFinishWinExpedition : PanelBattleFinishWin, battle);
  },

  showPanelBattleFinishFail(battle: Battle): void {
    void showResult(isExpedition(battle) ? PanelBattleFinishFailExpedition : PanelBattleFinishFail, battle);
  },

  /** It looks the same whoever has won. */
  showPanelBattleFinishExercise(battle: Battle, _isWin: boolean): void {
    void showResult(PanelBattleFinishExercise, battle);
  },

  /** The captives of a plot. */
  showPanelBattleGetSoldier: opens(PanelBattleGetSoldier),
};

const isExpedition = ({ otherParam }: Battle): boolean => otherParam?.battleType === 'expedition';

/** Without the panel nothing would lead out of the fight. */
async function showResult(panel: PanelClass<ResultPanel>, battle: Battle): Promise<void> {
  if (!(await FW.GamePanelMgr.addGamePanel(panel, battle))) battle.isNeedExit = true;
}

type Results = typeof openers;

declare module '../CtrlBattle' {
  interface CtrlBattle extends Results {}
}
