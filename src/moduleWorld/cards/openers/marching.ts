import type { CmdFormation } from '../../../netProto/messages';
import type { ChooseArmy } from '../../../script/controller/worldCommon/marching';
import { Game } from '../../../script/Game';

export const openers = {
  /** Lets the player choose who marches to a cell. */
  testCmdMarch: (async (...march) => (await Game.CtrlMgr.getCtrlBattle())?.showPanelWorldMarch(...march)) as ChooseArmy,

  /** Whether one more army may set out; if not, the player may be told. */
  checkMarch: async (showTip = false): Promise<boolean> => !!(await (await Game.CtrlMgr.getCtrlBattle())?.checkMarch(showTip)),

  /** Sends an army without asking the player. */
  async cmdMarch(cmdFormation: CmdFormation, toX: number, toY: number, worldType: number): Promise<boolean> {
    return !!(await Game.AppNetwork.send('CmdMarchReqMsg', { cmdFormation, toX, toY, worldType }));
  },
};

type Marching = typeof openers;

declare module '../../world/CtrlWorld' {
  interface CtrlWorld extends Marching {}
}
